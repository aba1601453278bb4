#pragma once
#include <cstdint>
#include <string>
#include <string_view>

// Digests are raw bytes: ToHex(Hash::Md5(text)) gives the usual text.
namespace Engine::Hash {

std::string Md5(std::string_view bytes);
std::string Sha256(std::string_view bytes);
// Pass the last result to go on with more bytes.
uint32_t Crc32(std::string_view bytes, uint32_t soFar = 0);

// Read piece by piece; they raise FileError.
std::string Md5OfFile(const std::string& path);
std::string Sha256OfFile(const std::string& path);

} // namespace Engine::Hash
