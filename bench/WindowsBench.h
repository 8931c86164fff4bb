#pragma once

// One benchmark for each scene and screen. The scenes can't be listed before main() begins.
void RegisterWindowBenchmarks();
