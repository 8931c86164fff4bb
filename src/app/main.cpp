#include "runtime/base/Log.h"

int main() { runtime::Log::Information("solitaire"); }
