#pragma once
#include <exception>
#include <functional>
#include <string>

namespace Engine {

// Leaves a file behind when the process dies. One at a time; the handlers that were there before still run.
class LastWords {
public:
    // `describe` gives the file's text for an exception that nobody has caught, on the thread that raised it.
    LastWords(const std::string& path, std::function<std::string(const std::exception_ptr&)> describe);
    LastWords(const LastWords&) = delete;
    ~LastWords();

    // The file's text after a fatal signal, when nothing can be worked out any more.
    void Prepare(std::string text);
};

} // namespace Engine
