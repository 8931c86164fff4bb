#include <benchmark/benchmark.h>

#include "WindowsBench.h"

int main(int count, char** arguments) {
    RegisterWindowBenchmarks();
    benchmark::Initialize(&count, arguments);
    if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 1;
    benchmark::RunSpecifiedBenchmarks();
    benchmark::Shutdown();
}
