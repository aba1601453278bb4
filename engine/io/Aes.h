#pragma once
#include <string>
#include <string_view>

// Keys have 16, 24 or 32 bytes. Another key, or bytes that do not decrypt, raise an Error that shows neither.
namespace Engine::Aes {

// ECB with PKCS#7 padding, for the formats that prescribe it. It hides little and proves nothing.
std::string EncryptEcb(std::string_view plain, std::string_view key);
std::string DecryptEcb(std::string_view cipher, std::string_view key);

// GCM under a fresh nonce, for real secrets: Open notices every change.
std::string Seal(std::string_view plain, std::string_view key);
std::string Open(std::string_view sealed, std::string_view key);

} // namespace Engine::Aes
