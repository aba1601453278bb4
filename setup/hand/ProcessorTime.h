#pragma once
#include <ctime>

// The seconds for which some work keeps the processor busy. Waits do not count.
namespace Setup::ProcessorTime {

double On(clockid_t clock, auto&& work) {
    timespec start, end;
    clock_gettime(clock, &start);
    work();
    clock_gettime(clock, &end);
    return (end.tv_sec - start.tv_sec) + (end.tv_nsec - start.tv_nsec) * 1e-9;
}

double OfThread(auto&& work) { return On(CLOCK_THREAD_CPUTIME_ID, work); }
double OfAllThreads(auto&& work) { return On(CLOCK_PROCESS_CPUTIME_ID, work); }

} // namespace Setup::ProcessorTime
