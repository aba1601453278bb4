#include "engine/assets/XmlFile.h"
#include <algorithm>

namespace Engine {

XmlFile::XmlFile(std::string name, const std::string& text) : _name(std::move(name)), _buffer(text) {
    for (size_t at = text.find('\n'); at != text.npos; at = text.find('\n', at + 1)) _lineStarts.push_back(at + 1);
    // In place, so that the address of an attribute's name tells its line.
    _parsed = _document.load_buffer_inplace(_buffer.data(), _buffer.size(), pugi::parse_default, pugi::encoding_utf8);
}

int XmlFile::LineAt(ptrdiff_t offset) const {
    return int(std::ranges::upper_bound(_lineStarts, offset) - _lineStarts.begin());
}

} // namespace Engine
