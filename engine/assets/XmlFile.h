#pragma once
#include <pugixml.hpp>
#include <string>
#include <vector>

namespace Engine {

// An XML text that knows the lines of its elements. For this module's source files only.
class XmlFile {
public:
    XmlFile(std::string name, const std::string& text);

    const std::string& Name() const { return _name; }
    // Null for a text that is not well-formed.
    pugi::xml_node Root() const { return _parsed ? _document.document_element() : pugi::xml_node(); }
    std::string SyntaxError() const { return _parsed.description(); }
    int SyntaxErrorLine() const { return LineAt(_parsed.offset); }

    int Line(pugi::xml_node node) const { return LineAt(node.offset_debug()); }
    int Line(pugi::xml_attribute attribute) const { return LineAt(attribute.name() - _buffer.data()); }

private:
    int LineAt(ptrdiff_t offset) const;

    std::string _name, _buffer;
    std::vector<ptrdiff_t> _lineStarts{0};
    pugi::xml_document _document;
    pugi::xml_parse_result _parsed;
};

} // namespace Engine
