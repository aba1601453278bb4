#pragma once
#include <string>
#include <string_view>

namespace Engine {

// What surrounds the deflated bytes.
enum class Wrapping { Zlib, Gzip, Raw };

std::string Deflate(std::string_view bytes, Wrapping wrapping = Wrapping::Zlib);
// Raises an Error for damaged or incomplete input, and when the result would pass the limit.
std::string Inflate(std::string_view bytes, Wrapping wrapping = Wrapping::Zlib, size_t limit = 1 << 30);

} // namespace Engine
