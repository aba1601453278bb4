#include "engine/io/LastWords.h"
#include <array>
#include <atomic>
#include <csignal>
#include <fcntl.h>
#include <unistd.h>

namespace Engine {

namespace {

constexpr std::array FatalSignals{SIGSEGV, SIGBUS, SIGILL, SIGFPE, SIGABRT};

struct State {
    std::string path;
    std::function<std::string(const std::exception_ptr&)> describe;
    // Two, so that a signal never finds the text half written.
    std::array<std::string, 2> prepared;
    std::atomic<int> current = 0;
    std::atomic<bool> spoken = false;
    std::array<struct sigaction, NSIG> earlierActions{};
    std::terminate_handler earlierTerminate = nullptr;
};

State* state = nullptr;

// Only with calls that a signal handler may make.
void Write(const std::string& text) {
    if (state->spoken.exchange(true)) return;
    int file = open(state->path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0) return;
    [[maybe_unused]] auto written = write(file, text.data(), text.size());
    close(file);
}

void OnSignal(int number, siginfo_t* info, void*) {
    Write(state->prepared[state->current]);
    sigaction(number, &state->earlierActions[number], nullptr);
    // A fault happens again on return, with its own address; a signal that was sent does not.
    if (info->si_code <= 0) raise(number);
}

// A thread whose stack is full has nowhere else to run the handler.
void GiveOwnStack() {
    static std::array<char, 1 << 17> room;
    stack_t earlier{};
    if (sigaltstack(nullptr, &earlier) || !(earlier.ss_flags & SS_DISABLE)) return;
    stack_t own{};
    own.ss_sp = room.data();
    own.ss_size = room.size();
    sigaltstack(&own, nullptr);
}

void OnTerminate() {
    try {
        if (auto error = std::current_exception()) Write(state->describe(error));
    } catch (...) {
        // The abort that follows leaves the prepared text.
    }
    state->earlierTerminate();
}

} // namespace

LastWords::LastWords(const std::string& path, std::function<std::string(const std::exception_ptr&)> describe) {
    state = new State{path, std::move(describe)};
    GiveOwnStack();
    struct sigaction action{};
    action.sa_sigaction = OnSignal;
    action.sa_flags = SA_SIGINFO | SA_ONSTACK;
    for (int number : FatalSignals) sigaction(number, &action, &state->earlierActions[number]);
    state->earlierTerminate = std::set_terminate(OnTerminate);
}

LastWords::~LastWords() {
    std::set_terminate(state->earlierTerminate);
    for (int number : FatalSignals) sigaction(number, &state->earlierActions[number], nullptr);
    delete state;
}

void LastWords::Prepare(std::string text) {
    int spare = 1 - state->current;
    state->prepared[spare] = std::move(text);
    state->current = spare;
}

} // namespace Engine
