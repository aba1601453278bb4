#pragma once
#include <cstdint>
#include <string>

// A few small values that outlast the program, in one file of the data folder that only its owner can read.
// A value read as another kind than it was set gives the fallback. Main thread only.
namespace Engine::Preferences {

int64_t GetInt(const std::string& key, int64_t fallback = 0);
std::string GetText(const std::string& key, std::string fallback = {});

void SetInt(const std::string& key, int64_t value);
void SetText(const std::string& key, std::string value);

// Writes what has changed; also done when the application ends. A failure is logged and gives false.
bool Save();

// For tokens and the like: encrypted under a random key of this installation, which is kept in a file of its own.
// Empty when there is none or it cannot be opened.
std::string GetSecret(const std::string& key);
void SetSecret(const std::string& key, const std::string& value);

} // namespace Engine::Preferences
