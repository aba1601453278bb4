/*
 * Finds the orientation in an EXIF block and rearranges a picture by it. Orientation walks the
 * first directory of the block; TurnUpright copies the pixels into a new bitmap.
 */
#include "engine/media/Exif.h"

namespace Engine::Exif {

std::optional<int> Orientation(std::string_view block) {
    constexpr std::string_view Signature("Exif\0\0", 6);
    constexpr size_t OrientationTag = 0x112, EntrySize = 12, ValueInEntry = 8;
    if (!block.starts_with(Signature)) return std::nullopt;
    // Offsets in the block count from here, the byte order mark, not from the signature.
    block.remove_prefix(Signature.size());

    // What lies outside the block reads as 0.
    auto number = [&, bigEndian = block.starts_with("MM")](size_t at, size_t size) {
        size_t value = 0;
        for (size_t i = 0; i < size && at + size <= block.size(); ++i)
            value = value << 8 | uint8_t(block[at + (bigEndian ? i : size - 1 - i)]);
        return value;
    };
    size_t directory = number(4, 4), entry = directory + 2;
    // The count has two bytes, so even a damaged one ends after 65535 entries.
    for (size_t count = number(directory, 2); count > 0; --count, entry += EntrySize) {
        size_t value = number(entry + ValueInEntry, 2);
        if (number(entry, 2) == OrientationTag && value >= 1 && value <= 8) return int(value);
    }
    return std::nullopt;
}

Bitmap TurnUpright(Bitmap stored, int orientation) {
    if (orientation == Upright) return stored;
    // From 5 on, rows become columns. For 6, a picture of 3 by 2 comes out 2 by 3, and its bottom
    // left pixel (0, 1) lands on (0, 0).
    bool sideways = orientation >= 5;
    bool fromRight = orientation == 2 || orientation == 3 || orientation == 7 || orientation == 8;
    bool fromBottom = orientation == 3 || orientation == 4 || orientation == 6 || orientation == 7;
    int width = stored.Width(), height = stored.Height();
    Bitmap upright = sideways ? Bitmap(height, width) : Bitmap(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            Pixel pixel = stored.At(fromRight ? width - 1 - x : x, fromBottom ? height - 1 - y : y);
            (sideways ? upright.At(y, x) : upright.At(x, y)) = pixel;
        }
    }
    return upright;
}

} // namespace Engine::Exif
