// Everything that goes between JSON text, the Json tree and C++ values passes through the library's own tree, so that
// there is one set of rules for reading and one for writing.
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstring>
#include <set>
#include <unordered_map>

#ifdef __SSE2__
#define RAPIDJSON_SSE2
#endif
// The library's stack does arithmetic on a null pointer before its first allocation.
#pragma clang attribute push(__attribute__((no_sanitize("pointer-overflow"))), apply_to = function)
#include <rapidjson/document.h>
#include <rapidjson/error/en.h>
#include <rapidjson/prettywriter.h>
#pragma clang attribute pop

namespace Engine {

namespace {

using Kind = ValueType::Kind;
using Node = rapidjson::Value;
using rapidjson::SizeType;

// Parsing, reading and destroying all recurse.
constexpr int MaxDepth = 128;
// The library looks at so many bytes at once.
constexpr int ReadAhead = 16;

// Uses the stored length, so a text with an escaped zero character inside is not cut short. The
// view lives only as long as the node's text.
std::string_view TextOf(const Node& node) { return {node.GetString(), node.GetStringLength()}; }

std::string RealText(double value) {
    auto text = Format("{}", value);
    // 3.0 may print as "3", which would be read back as an integer; it becomes "3.0". The value
    // must be finite, which EmitReal ensures.
    return text.find_first_of(".e") == text.npos ? text + ".0" : text;
}

// The double with the float's shortest digits: 0.1 rather than 0.10000000149011612.
double Widen(float value) { return std::isfinite(value) ? ParseDouble(Format("{}", value)).value_or(value) : value; }

// Builds the library's tree, bounding its depth and converting numbers exactly.
class TreeBuilder : public rapidjson::BaseReaderHandler<> {
public:
    explicit TreeBuilder(rapidjson::Document& tree) : _tree(tree) {}
    // A refused bracket leaves _depth at 129, which tells this case from a number that RawNumber
    // turned down.
    const char* Refusal() const { return _depth > MaxDepth ? "Nested too deeply." : "The number is out of range."; }

    bool Null() { return _tree.Null(); }
    bool Bool(bool value) { return _tree.Bool(value); }
    bool String(const char* text, SizeType size, bool copy) { return _tree.String(text, size, copy); }
    bool Key(const char* text, SizeType size, bool copy) { return _tree.Key(text, size, copy); }
    // Level 128 is accepted and level 129 returns false, which makes the parser stop with its
    // termination error.
    bool StartObject() { return ++_depth <= MaxDepth && _tree.StartObject(); }
    bool StartArray() { return ++_depth <= MaxDepth && _tree.StartArray(); }
    bool EndObject(SizeType count) { return --_depth, _tree.EndObject(count); }
    bool EndArray(SizeType count) { return --_depth, _tree.EndArray(count); }

    // Receives the digits as text because of the flag set in Parse. An integer is tried first,
    // then the upper half of uint64_t, then a double: "7" stays an integer, "1e3" becomes a real,
    // and "18446744073709551616" is one too large for uint64_t and becomes a real as well. "1e999"
    // fits nothing and is refused.
    bool RawNumber(const char* text, SizeType size, bool) {
        auto fits = [&](auto& number) {
            auto [end, error] = std::from_chars(text, text + size, number);
            // The whole text must be used up; otherwise "1.5" would pass as the integer 1.
            return error == std::errc() && end == text + size;
        };
        if (int64_t integer; fits(integer)) return _tree.Int64(integer);
        if (uint64_t large; fits(large)) return _tree.Uint64(large);
        double real;
        return fits(real) && _tree.Double(real);
    }

private:
    rapidjson::Document& _tree;
    int _depth = 0;
};

[[noreturn]] void ThrowSyntaxError(std::string_view text, size_t offset, const char* reason) {
    auto before = text.substr(0, offset);
    size_t line = std::ranges::count(before, '\n') + 1;
    size_t column = before.size() - before.rfind('\n');
    throw JsonSyntaxError(Format("Malformed JSON at line {}, column {}: {}", line, column, reason));
}

// The UTF-16 unit of the \u escape that begins at `at`; 0 for anything else.
unsigned EscapedUnit(std::string_view text, size_t at) {
    // The length test also keeps the four digits read below inside the text.
    if (at + 6 > text.size() || !text.substr(at).starts_with("\\u")) return 0;
    const char* end = text.data() + at + 6;
    unsigned unit = 0;
    // All four characters must be hex digits. A broken escape gives 0 and is left for the parser
    // to report.
    return std::from_chars(end - 4, end, unit, 16).ptr == end ? unit : 0;
}

// A server that shortens a name may cut an emoji in two. The half becomes U+FFFD, and the rest can be read.
void ReplaceLoneSurrogates(std::string& text) {
    // High halves are D800 to DBFF, low halves DC00 to DFFF; the mask keeps the six bits that tell
    // them apart.
    auto isHigh = [](unsigned unit) { return (unit & 0xFC00) == 0xD800; };
    auto isLow = [](unsigned unit) { return (unit & 0xFC00) == 0xDC00; };
    // A step of 2 passes the backslash and the character it escapes. So in an escaped backslash
    // followed by "uD83D", the second backslash is not taken for the start of an escape.
    for (size_t at = 0; (at = text.find('\\', at)) != text.npos; at += 2) {
        unsigned unit = EscapedUnit(text, at);
        // A high half directly followed by a low one is a whole character, and both escapes are
        // skipped. The replacement below puts four digits for four, so the length and every later
        // offset stay the same.
        if (isHigh(unit) && isLow(EscapedUnit(text, at + 6)))
            at += 6;
        else if (isHigh(unit) || isLow(unit))
            text.replace(at + 2, 4, "FFFD");
    }
}

// The tree's texts point into `buffer`.
void Parse(std::string_view text, std::string& buffer, rapidjson::Document& tree) {
    // Drops the UTF-8 byte order mark. Offsets in error messages count from behind it.
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
    buffer = text;
    ReplaceLoneSurrogates(buffer);
    // The zeros end the input for the parser and keep its wide reads inside the buffer. The buffer
    // must not change from here on, as the tree will point into it.
    buffer.append(ReadAhead, '\0');
    auto generate = [&](rapidjson::Document&) {
        rapidjson::InsituStringStream input(buffer.data());
        TreeBuilder builder(tree);
        // Texts are unescaped in place within the buffer instead of being copied, and numbers
        // arrive at RawNumber as digits.
        constexpr unsigned flags = rapidjson::kParseInsituFlag | rapidjson::kParseNumbersAsStringsFlag;
        auto result = rapidjson::Reader().Parse<flags>(input, builder);
        // Tested before the general case, because the library's own message for a stop by the
        // handler would not give the reason.
        if (result.Code() == rapidjson::kParseErrorTermination)
            ThrowSyntaxError(text, result.Offset(), builder.Refusal());
        // `text` and the buffer have equal offsets, so the place found in one holds for the other.
        // Anything but whitespace after the value also ends up here.
        if (result.IsError()) ThrowSyntaxError(text, result.Offset(), GetParseError_En(result.Code()));
        // The parser takes a zero byte for the end of the input. If one stands within the text, it
        // stops early without an error, and only the position shows that something was left
        // unread.
        if (input.Tell() != text.size()) ThrowSyntaxError(text, input.Tell(), "A zero byte after the value.");
        return true;
    };
    // Populate moves the finished root from the document's stack into the document; the builder
    // has sent its events to that same document.
    tree.Populate(generate);
}

// The way from the root to a value, kept on the stack; it becomes a text only for an error.
struct Path {
    // Null only for the root. Parents are the callers' own Path objects, so a Path must not
    // outlive the call it is passed to.
    const Path* parent = nullptr;
    std::string_view key;
    std::optional<size_t> index;

    // Builds the text from the root down: "" for the root, then "tasks", "tasks[2]" and
    // "tasks[2].id". The dot is left out directly below the root.
    std::string Text() const {
        if (!parent) return {};
        auto above = parent->Text();
        if (index) return Format("{}[{}]", above, *index);
        return Format("{}{}{}", above, above.empty() ? "" : ".", key);
    }

    [[noreturn]] void Fail(std::string_view reason) const {
        throw JsonMismatchError(parent ? Format("JSON at {}: {}", Text(), reason) : Format("JSON: {}", reason));
    }

    // The value itself is left out: it may be a secret.
    [[noreturn]] void Expected(std::string_view wanted, const Node& found) const {
        // Indexed by rapidjson's Type, so the order must follow that enum: null, false, true,
        // object, array, string, number.
        static constexpr const char* kinds[] = {"null", "false", "true", "an object", "an array", "a text", "a number"};
        Fail(Format("expected {}, found {}", wanted, kinds[found.GetType()]));
    }
};

// Reads a node of the library's tree into the C++ value that a ValueType describes. Read picks a
// method by kind, and the ones for records, lists and maps call Read again for their parts, each
// with a Path that is one step longer. An error leaves the target partly filled, so the ReadJson
// and As templates read into a local value that is lost with the exception.
class ValueReader {
public:
    explicit ValueReader(JsonRules rules) : _strict(rules == JsonRules::Strict) {}

    void Read(const Node& node, const ValueType& type, void* value, const Path& path) const {
        // Under the lenient rules null leaves the value as it is. Optional and Json are exempt
        // since null means something to them; under the strict rules null goes on to the switch,
        // where the other kinds reject it.
        if (node.IsNull() && !_strict && type.kind != Kind::Optional && type.kind != Kind::Json) return;
        switch (type.kind) {
        case Kind::Bool: *static_cast<bool*>(value) = ToBool(node, path); break;
        case Kind::Integer:
        case Kind::Enum: ReadWhole(node, type, value, path); break;
        case Kind::Real: ReadReal(node, type, value, path); break;
        case Kind::Text: ReadText(node, *static_cast<std::string*>(value), path); break;
        case Kind::Json: *static_cast<Json*>(value) = ToTree(node, path); break;
        case Kind::Record: ReadRecord(node, type, value, path); break;
        case Kind::List: ReadList(node, type, value, path); break;
        case Kind::Map: ReadMap(node, type, value, path); break;
        case Kind::Optional:
            node.IsNull() ? type.clear(value) : Read(node, type.element(), type.at(value, 0), path);
            break;
        case Kind::Asset:
        case Kind::Reference: path.Fail("assets and scene objects cannot be read from JSON");
        }
    }

private:
    bool ToBool(const Node& node, const Path& path) const {
        if (node.IsBool()) return node.GetBool();
        // Any number but zero is true. A text must be one of the two words; "1" is not accepted.
        if (!_strict && node.IsNumber()) return node.GetDouble() != 0;
        if (!_strict && node.IsString()) {
            if (EqualsIgnoringCase(TextOf(node), "true")) return true;
            if (EqualsIgnoringCase(TextOf(node), "false")) return false;
        }
        path.Expected("true or false", node);
    }

    // Gives no number when the node does not fit, and leaves the error to ReadWhole, as ReadMap
    // also calls it just to compare keys.
    std::optional<int64_t> ToWhole(const Node& node, const ValueType& type) const {
        if (node.IsInt64()) return node.GetInt64();
        // Stands before the strict test because names are allowed under both rules; only the case
        // is treated differently.
        if (node.IsString() && type.names) return type.names->Parse(TextOf(node), _strict ? Case::Exact : Case::Ignore);
        if (_strict) return std::nullopt;
        if (node.IsString()) return ParseInt64(TextOf(node));
        if (!node.IsNumber()) return std::nullopt;
        double real = node.GetDouble();
        // 3.0 is taken as 3 and 2.5 is refused. The bound is 2 to the 63rd, the first double
        // beyond int64_t; casting one that large would be undefined.
        return real == std::trunc(real) && std::abs(real) < 0x1p63 ? std::optional(int64_t(real)) : std::nullopt;
    }

    std::optional<uint64_t> ToUnsigned(const Node& node) const {
        if (node.IsUint64()) return node.GetUint64();
        return node.IsString() && !_strict ? ParseUint64(TextOf(node)) : std::nullopt;
    }

    void ReadWhole(const Node& node, const ValueType& type, void* value, const Path& path) const {
        // Must come first: values above the int64_t range, such as 18446744073709551615, do not
        // get through ToWhole. What ToUnsigned turns down, for instance 3.0, still gets its chance
        // below.
        if (auto large = type.IsUnsigned64() ? ToUnsigned(node) : std::nullopt) {
            std::memcpy(value, &*large, sizeof *large);
            return;
        }
        auto number = ToWhole(node, type);
        if (!number) path.Expected(type.names ? "an integer or a known name" : "an integer", node);
        // ToWhole knows only 64 bits; whether the number suits the field's own type shows here.
        if (!WriteInteger(type, value, *number)) path.Fail(Format("{} is out of range", *number));
    }

    void ReadReal(const Node& node, const ValueType& type, void* value, const Path& path) const {
        std::optional<double> number;
        if (node.IsNumber()) number = node.GetDouble();
        if (node.IsString() && !_strict) number = ParseDouble(TextOf(node));
        if (!number) path.Expected("a number", node);
        // The size is what tells float from double; both are of kind Real.
        if (type.size == sizeof(float))
            *static_cast<float*>(value) = float(*number);
        else
            *static_cast<double*>(value) = *number;
    }

    void ReadText(const Node& node, std::string& text, const Path& path) const {
        if (node.IsString())
            text = TextOf(node);
        else if (!_strict && (node.IsNumber() || node.IsBool()))
            text = ToTree(node, path).AsText();
        else
            path.Expected("a text", node);
    }

    Json ToTree(const Node& node, const Path& path) const {
        if (node.IsNull()) return {};
        if (node.IsBool()) return node.GetBool();
        // Copies the text, so the Json does not depend on the parse buffer.
        if (node.IsString()) return std::string(TextOf(node));
        // Must precede the test for numbers in general, or integers would turn into doubles and
        // lose digits beyond 2 to the 53rd.
        if (node.IsInt64()) return node.GetInt64();
        if (node.IsNumber()) return node.IsUint64() ? Json(node.GetUint64()) : Json(node.GetDouble());
        if (node.IsArray()) {
            Json::Array items;
            // The items are of kind Json, so Read leads back here for each of them.
            ReadList(node, ValueTypeOf<Json::Array>(), &items, path);
            return items;
        }
        return ToMembers(node, path);
    }

    Json::Object ToMembers(const Node& node, const Path& path) const {
        CheckObject(node, path);
        Json::Object members;
        // Under the strict rules CheckObject has refused repeated keys already; under the lenient
        // ones Distinct merges them before Append.
        for (auto* member : Distinct(node, TextOf)) {
            auto key = TextOf(member->name);
            members.Append(std::string(key), ToTree(member->value, {&path, key}));
        }
        return members;
    }

    // A repeated key keeps its first place and its last value. Searching a map for each key would stall the frame on an
    // object with very many.
    template <class KeyOf> static std::vector<const Node::Member*> Distinct(const Node& node, KeyOf keyOf) {
        std::vector<const Node::Member*> members;
        std::unordered_map<std::invoke_result_t<KeyOf, const Node&>, size_t> places;
        for (auto& member : node.GetObject()) {
            // members.size() is the slot that a new key will get. For the keys a, b, a the third
            // finds slot 0 and overwrites its pointer, which leaves the last a, then b.
            auto [place, isNew] = places.emplace(keyOf(member.name), members.size());
            if (isNew) members.emplace_back();
            members[place->second] = &member;
        }
        return members;
    }

    void CheckObject(const Node& node, const Path& path) const {
        if (!node.IsObject()) path.Expected("an object", node);
        if (!_strict) return;
        // Compares the keys as they are written, before any conversion.
        std::set<std::string_view> seen;
        for (auto& member : node.GetObject()) {
            if (!seen.insert(TextOf(member.name)).second) Path{&path, TextOf(member.name)}.Fail("the key is repeated");
        }
    }

    // Members mostly come in the order of the fields, so the search begins at `from` and wraps round.
    const Field* FindField(std::span<const Field> fields, std::string_view key, size_t from) const {
        // `from` is at most the number of fields, where subspan is empty. When members come in
        // field order, the first comparison hits each time.
        for (auto& field : fields.subspan(from))
            if (key == field.key) return &field;
        for (auto& field : fields.first(from))
            if (key == field.key) return &field;
        // Case is ignored only after the exact search has failed for all fields, so an exact match
        // wins over an earlier field that differs in case.
        if (_strict) return nullptr;
        for (auto& field : fields)
            if (EqualsIgnoringCase(key, field.key)) return &field;
        return nullptr;
    }

    void ReadRecord(const Node& node, const ValueType& type, void* record, const Path& path) const {
        CheckObject(node, path);
        auto fields = type.fields(record);
        // The index behind the field found last, where the next member is expected.
        size_t next = 0;
        for (auto& member : node.GetObject()) {
            auto* field = FindField(fields, TextOf(member.name), next);
            // Unknown keys are skipped under both rules, and so are write-only fields, even if the
            // text has them.
            if (!field || field->name.use == FieldUse::WriteOnly) continue;
            Read(member.value, *field->type, field->In(record), {&path, TextOf(member.name)});
            next = field - fields.data() + 1;
        }
        if (!_strict) return;
        for (auto& field : fields) {
            // Optional and write-only fields may be missing even under the strict rules.
            bool required = field.type->kind != Kind::Optional && field.name.use == FieldUse::ReadWrite;
            if (required && !node.HasMember(field.name.key)) Path{&path, field.name.key}.Fail("the key is missing");
        }
    }

    void ReadList(const Node& node, const ValueType& type, void* list, const Path& path) const {
        if (!node.IsArray()) path.Expected("an array", node);
        // A nonzero size is the fixed number of items; lists with size 0 may have any length.
        if (_strict && type.size && node.Size() != type.size)
            path.Fail(Format("expected {} items, found {}", type.size, node.Size()));
        // Items from before must not remain behind the new ones.
        type.clear(list);
        if (type.reserve) type.reserve(list, node.Size());
        auto& element = type.element();
        for (SizeType index = 0; index < node.Size(); ++index) {
            void* item = type.at(list, index);
            // No place is left for this item, so it and the rest are dropped. The strict rules
            // have refused a wrong count above.
            if (!item) break;
            Read(node[index], element, item, {&path, {}, index});
        }
    }

    void ReadMap(const Node& node, const ValueType& type, void* map, const Path& path) const {
        CheckObject(node, path);
        type.clear(map);
        auto& keyType = type.key();
        // A key is always a text, whatever it stands for.
        ValueReader keys(JsonRules::Lenient);
        // "1" and "01" are one number.
        auto plainKey = [&](const Node& name) {
            // Gives the key's number in plain digits, so that different spellings of it meet in
            // Distinct. A key that is no number keeps its text, and keys.Read reports it later.
            auto number = keyType.kind == Kind::Text ? std::nullopt : keys.ToWhole(name, keyType);
            return number ? std::to_string(*number) : std::string(TextOf(name));
        };
        for (auto* member : Distinct(node, plainKey)) {
            Path here{&path, TextOf(member->name)};
            // The callback fills the key while append adds the entry. Keys are read leniently, but
            // the value below follows this reader's own rules.
            auto fillKey = [&](void* key) { keys.Read(member->name, keyType, key, here); };
            Read(member->value, type.element(), type.append(map, fillKey), here);
        }
    }

    bool _strict;
};

std::string KeyText(const ValueType& type, const void* key) {
    if (type.kind == Kind::Text) return *static_cast<const std::string*>(key);
    // Names come before the general case, since WriteJson would give an enum as its number. A text
    // key is returned above without quotes, because Key adds them.
    if (type.names) return type.names->Name(int(ReadInteger(type, key)));
    return WriteJson(type, key, JsonStyle::Compact);
}

// The library's own text of a double is not always the shortest.
template <class Base> struct TextWriter : Base {
    using Base::Base;
    // Hides the base's Double, which is not virtual. It takes effect because JsonEmitter is a
    // template on the writer's exact type; through a reference to the base it would not be called.
    void Double(double value) {
        auto text = RealText(value);
        this->RawValue(text.data(), text.size(), rapidjson::kNumberType);
    }
};

} // namespace

// Walks a value and tells one of the library's handlers, a writer or a tree, what it meets.
struct JsonEmitter {
    template <class Out> static void Emit(Out& out, const ValueType& type, const void* value) {
        switch (type.kind) {
        case Kind::Bool: out.Bool(*static_cast<const bool*>(value)); break;
        case Kind::Integer:
        case Kind::Enum: EmitWhole(out, type, value); break;
        case Kind::Real: EmitReal(out, type, value); break;
        case Kind::Text: {
            auto& text = *static_cast<const std::string*>(value);
            // `true` makes a tree copy the text, so it does not depend on the value it came from.
            out.String(text.data(), SizeType(text.size()), true);
            break;
        }
        case Kind::Json: EmitTree(out, *static_cast<const Json*>(value)); break;
        case Kind::Record: EmitRecord(out, type, value); break;
        case Kind::List: EmitList(out, type, value); break;
        case Kind::Map: EmitMap(out, type, value); break;
        case Kind::Optional:
            // The cast is needed because at() takes a plain pointer; the value is only read here.
            type.count(value) ? Emit(out, type.element(), type.at(const_cast<void*>(value), 0)) : void(out.Null());
            break;
        case Kind::Asset:
        case Kind::Reference: throw JsonMismatchError("Assets and scene objects cannot be written as JSON");
        }
    }

    template <class Out> static void EmitWhole(Out& out, const ValueType& type, const void* value) {
        int64_t number = ReadInteger(type, value);
        // ReadInteger returns a signed number, and the cast brings back the upper half: -1 becomes
        // 18446744073709551615.
        type.IsUnsigned64() ? out.Uint64(uint64_t(number)) : out.Int64(number);
    }

    // JSON has no words for infinity and not-a-number.
    template <class Out> static void EmitReal(Out& out, const ValueType& type, const void* value) {
        bool single = type.size == sizeof(float);
        double number = single ? Widen(*static_cast<const float*>(value)) : *static_cast<const double*>(value);
        // Null is written instead, and a lenient read of it into a number keeps that number's
        // default.
        std::isfinite(number) ? void(out.Double(number)) : void(out.Null());
    }

    template <class Out> static void EmitTree(Out& out, const Json& json) {
        // Each alternative is emitted by its own ValueType. Arrays and objects hold values of kind
        // Json, which come back to EmitTree one level deeper.
        auto emit = [&]<class T>(const T& held) {
            if constexpr (std::is_same_v<T, std::monostate>)
                out.Null();
            else
                Emit(out, ValueTypeOf<T>(), &held);
        };
        std::visit(emit, json._value);
    }

    template <class Out> static void EmitRecord(Out& out, const ValueType& type, const void* record) {
        auto fields = type.fields(record);
        out.StartObject();
        for (auto& field : fields) {
            // `false` lets a tree refer to the key without copying it, so the field's key text
            // must outlive the tree. Write-only fields are written like the others.
            out.Key(field.key.data(), SizeType(field.key.size()), false);
            Emit(out, *field.type, field.In(record));
        }
        // A tree takes this many members off its stack, so the count must equal the number of
        // members emitted.
        out.EndObject(SizeType(fields.size()));
    }

    template <class Out> static void EmitList(Out& out, const ValueType& type, const void* list) {
        size_t count = type.count(list);
        out.StartArray();
        for (size_t index = 0; index < count; ++index)
            Emit(out, type.element(), type.at(const_cast<void*>(list), index));
        out.EndArray(SizeType(count));
    }

    template <class Out> static void EmitMap(Out& out, const ValueType& type, const void* map) {
        SizeType count = 0;
        out.StartObject();
        type.each(map, [&](const void* key, const void* value) {
            auto name = KeyText(type.key(), key);
            // The name is gone after this call, so unlike a record's key it has to be copied.
            out.Key(name.data(), SizeType(name.size()), true);
            Emit(out, type.element(), value);
            ++count;
        });
        out.EndObject(count);
    }
};

// Carries a value from one type to another by emitting it into a tree and reading that tree. No
// JSON text is made on the way, but the reading rules are the same as for text.
static void Convert(const ValueType& fromType, const void* from, const ValueType& toType, void* to, JsonRules rules) {
    rapidjson::Document tree;
    auto generate = [&](rapidjson::Document& out) {
        JsonEmitter::Emit(out, fromType, from);
        return true;
    };
    tree.Populate(generate);
    ValueReader(rules).Read(tree, toType, to, {});
}

void Json::ReadInto(const ValueType& type, void* value, JsonRules rules) const {
    Convert(ValueTypeOf<Json>(), this, type, value, rules);
}

Json Json::From(const ValueType& type, const void* value) {
    Json json;
    Convert(type, value, ValueTypeOf<Json>(), &json, JsonRules::Lenient);
    return json;
}

void ReadJson(std::string_view text, const ValueType& type, void* value, JsonRules rules) {
    // The parser would reject a blank text as empty, so for an optional it is handled before
    // parsing.
    if (type.kind == Kind::Optional && Trim(text).empty()) return type.clear(value);
    // Has to live until Read is done, because the tree's texts point into it. The values read are
    // copies and need neither afterwards.
    std::string buffer;
    rapidjson::Document tree;
    Parse(text, buffer, tree);
    ValueReader(rules).Read(tree, type, value, {});
}

std::string WriteJson(const ValueType& type, const void* value, JsonStyle style) {
    rapidjson::StringBuffer text;
    if (style == JsonStyle::Indented) {
        // PrettyWriter and Writer are separate types, and Emit is compiled for each, hence the two
        // branches.
        TextWriter<rapidjson::PrettyWriter<rapidjson::StringBuffer>> writer(text);
        writer.SetIndent(' ', 2);
        JsonEmitter::Emit(writer, type, value);
    } else {
        TextWriter<rapidjson::Writer<rapidjson::StringBuffer>> writer(text);
        JsonEmitter::Emit(writer, type, value);
    }
    return {text.GetString(), text.GetSize()};
}

} // namespace Engine
