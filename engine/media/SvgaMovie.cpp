/*
 * Turns SVGA messages, which are Protocol Buffers, into entities and back. ReadMessage walks the
 * outermost fields with a Reader and hands the bytes of nested ones to ReadSprite, ReadFrame and
 * ReadNumbers, which use Readers of their own; fields nobody asks for are skipped. The writers
 * build nested messages from the inside out, since a length goes before its content.
 */
#include "engine/media/SvgaMovie.h"
#include "engine/core/Error.h"
#include <cstring>

namespace Engine::Svga {

namespace {

// Two bytes of a message make a whole frame in memory, or a sprite, which becomes an object on the screen. The richest
// movies have some fifty sprites of some hundred frames.
constexpr int MaxEntities = 1 << 17, MaxSprites = 500;

// Of Protocol Buffers.
enum class Wire { Varint = 0, Fixed64 = 1, Bytes = 2, Fixed32 = 5 };

// Walks the fields of one message.
class Reader {
public:
    // Copies nothing: the message must outlive the reader and the views that Bytes returns.
    explicit Reader(std::string_view message) : _rest(message) {}

    bool Next() {
        if (_rest.empty()) return false;
        uint64_t tag = Varint();
        _field = tag >> 3;
        switch (_wire = Wire(tag & 7)) {
        case Wire::Varint: _number = Varint(); return true;
        case Wire::Fixed64: return Take(8);
        case Wire::Bytes: return Take(Varint());
        case Wire::Fixed32: return Take(4);
        }
        throw Error("The movie has a field of an unknown kind");
    }

    bool Has(uint64_t field) const { return _field == field && _wire == Wire::Bytes; }
    std::string_view Bytes() const { return _bytes; }
    // Leaves the value alone unless both number and kind match, so an absent field keeps its
    // default and the last of several wins.
    void Read(uint64_t field, int& value) const {
        if (_field == field && _wire == Wire::Varint) value = int(_number);
    }
    void Read(uint64_t field, float& value) const {
        if (_field == field && _wire == Wire::Fixed32) std::memcpy(&value, _bytes.data(), 4);
    }

private:
    bool Take(uint64_t count) {
        // Compared in 64 bits before anything is cut off, so a huge declared length is refused
        // rather than wrapped.
        if (count > _rest.size()) throw Error("The movie ends in the middle of a field");
        _bytes = _rest.substr(0, count);
        _rest.remove_prefix(count);
        return true;
    }
    // Seven bits a byte, lowest first, with the top bit set while more follow: AC 02 gives 0x2C +
    // (2 << 7) = 300. It reads through Take and so overwrites _bytes.
    uint64_t Varint() {
        uint64_t value = 0;
        for (int shift = 0; shift < 64; shift += 7) {
            Take(1);
            value |= uint64_t(_bytes[0] & 0x7F) << shift;
            if (!(_bytes[0] & 0x80)) return value;
        }
        throw Error("The movie has a number without an end");
    }

    std::string_view _rest, _bytes;
    uint64_t _field = 0, _number = 0;
    Wire _wire = Wire::Varint;
};

std::string Varint(uint64_t value) {
    std::string bytes;
    for (; value > 0x7F; value >>= 7) bytes += char(value | 0x80);
    return bytes + char(value);
}

std::string Tag(int field, Wire wire) { return Varint(field << 3 | int(wire)); }
// A negative number is widened to 64 bits and takes ten bytes; Read cuts it back to the same int.
std::string Write(int field, int value) { return Tag(field, Wire::Varint) + Varint(value); }
// A zero is left out, as the record's default of 0 restores it on reading.
std::string Write(int field, float value) {
    return value == 0 ? "" : Tag(field, Wire::Fixed32) + std::string(reinterpret_cast<const char*>(&value), 4);
}
std::string Write(int field, const std::string& bytes) {
    return Tag(field, Wire::Bytes) + Varint(bytes.size()) + bytes;
}

// For the records whose fields are all numbers, and are numbered in their order.
template <class Record> Record ReadNumbers(std::string_view message) {
    Record record;
    for (Reader reader(message); reader.Next();) {
        int field = 0;
        // The place in FIELDS is the field number, so reordering that list changes the format.
        Record::EachField([&](FieldName, auto& value) { reader.Read(++field, value); }, record);
    }
    return record;
}

template <class Record> std::string WriteNumbers(int outerField, const std::optional<Record>& record) {
    // An absent record writes nothing, while a transform of all zeros still writes a tag and a
    // length of 0, so reading can tell them apart.
    if (!record) return "";
    std::string message;
    int field = 0;
    Record::EachField([&](FieldName, auto value) { message += Write(++field, value); }, *record);
    return Write(outerField, message);
}

FrameEntity ReadFrame(std::string_view message) {
    FrameEntity frame;
    for (Reader reader(message); reader.Next();) {
        reader.Read(1, frame.alpha);
        if (reader.Has(2)) frame.layout = ReadNumbers<FrameLayout>(reader.Bytes());
        if (reader.Has(3)) frame.transform = ReadNumbers<FrameTransform>(reader.Bytes());
    }
    return frame;
}

SpriteEntity ReadSprite(std::string_view message, int& entities) {
    SpriteEntity sprite;
    // The count runs on across all sprites and takes in each field, plus one per sprite for the
    // closing check. It is tested before the next field is read, so a flood of tiny frames stops
    // at the limit.
    for (Reader reader(message); ++entities <= MaxEntities && reader.Next();) {
        if (reader.Has(1)) sprite.imageKey = reader.Bytes();
        if (reader.Has(2)) sprite.frames.push_back(ReadFrame(reader.Bytes()));
    }
    if (entities > MaxEntities) throw Error("The movie is too large");
    return sprite;
}

} // namespace

MovieEntity ReadMessage(std::string_view message) {
    MovieEntity movie;
    int entities = 0;
    for (Reader reader(message); reader.Next();) {
        if (reader.Has(2)) movie.params = ReadNumbers<MovieParams>(reader.Bytes());
        if (reader.Has(4)) movie.sprites.push_back(ReadSprite(reader.Bytes(), entities));
        if (movie.sprites.size() > MaxSprites) throw Error("The movie has too many sprites");
    }
    return movie;
}

std::string WriteMessage(const MovieEntity& movie) {
    std::string message = Write(1, "2.0") + WriteNumbers(2, movie.params);
    for (auto& sprite : movie.sprites) {
        std::string fields = Write(1, sprite.imageKey);
        for (auto& frame : sprite.frames)
            fields +=
                Write(2, Write(1, frame.alpha) + WriteNumbers(2, frame.layout) + WriteNumbers(3, frame.transform));
        message += Write(4, fields);
    }
    return message;
}

} // namespace Engine::Svga
