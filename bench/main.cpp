#include <SDL.h>
#include <benchmark/benchmark.h>

#include "WindowsBench.h"

int main(int count, char** arguments) {
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // else Ctrl-C waits in a queue that nobody reads
    RegisterWindowBenchmarks();
    benchmark::Initialize(&count, arguments);
    if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 1;
    benchmark::RunSpecifiedBenchmarks();
    benchmark::Shutdown();
}
