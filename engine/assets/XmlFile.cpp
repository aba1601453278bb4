/*
 * Parses an XML text in its own buffer and notes where lines start, so that offsets can be turned
 * into line numbers. A text that is malformed or too deep leaves an error and its line.
 */
#include "engine/assets/XmlFile.h"
#include <algorithm>

namespace Engine {

namespace {

struct DepthCheck : pugi::xml_tree_walker {
    static constexpr int MaxDepth = 64;

    pugi::xml_node tooDeep;

    bool for_each(pugi::xml_node& node) override {
        // The document element has depth 0, so a node at depth 65 is the first that is refused.
        // Returning false ends the walk there.
        if (depth() > MaxDepth) tooDeep = node;
        return !tooDeep;
    }
};

} // namespace

XmlFile::XmlFile(std::string name, const std::string& text) : _name(std::move(name)), _buffer(text) {
    // "a\nb\n" gives the starts 0, 2 and 4.
    for (size_t at = text.find('\n'); at != text.npos; at = text.find('\n', at + 1)) _lineStarts.push_back(at + 1);
    // In place, so that the address of an attribute's name tells its line.
    auto parsed =
        _document.load_buffer_inplace(_buffer.data(), _buffer.size(), pugi::parse_default, pugi::encoding_utf8);
    if (!parsed) {
        _error = parsed.description();
        _errorLine = LineAt(parsed.offset);
    } else if (DepthCheck check; !_document.traverse(check)) {
        _error = "the elements are nested too deeply";
        _errorLine = Line(check.tooDeep);
    }
}

int XmlFile::LineAt(ptrdiff_t offset) const {
    return int(std::ranges::upper_bound(_lineStarts, offset) - _lineStarts.begin());
}

} // namespace Engine
