#pragma once
#include <string>
#include <vector>

// What the textures that are alive take on the graphics device, with their mipmaps, once they have been drawn.
namespace Engine::TextureMemory {

struct Entry {
    std::string name;
    size_t bytes;
};

// The largest first.
std::vector<Entry> List();
size_t Bytes();

// For a test that draws little or nothing: until its end, a picture is decoded only when its pixels are asked for.
void DecodeWhenDrawn();

} // namespace Engine::TextureMemory
