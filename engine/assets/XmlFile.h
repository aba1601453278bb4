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
    // Null for a text that is not well-formed, or nested too deeply to be walked by recursion.
    pugi::xml_node Root() const { return _error.empty() ? _document.document_element() : pugi::xml_node(); }
    const std::string& SyntaxError() const { return _error; }
    int SyntaxErrorLine() const { return _errorLine; }

    int Line(pugi::xml_node node) const { return LineAt(node.offset_debug()); }
    int Line(pugi::xml_attribute attribute) const { return LineAt(attribute.name() - _buffer.data()); }

private:
    int LineAt(ptrdiff_t offset) const;

    std::string _name, _buffer;
    std::vector<ptrdiff_t> _lineStarts{0};
    pugi::xml_document _document;
    std::string _error;
    int _errorLine = 0;
};

} // namespace Engine
