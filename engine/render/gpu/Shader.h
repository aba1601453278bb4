#pragma once
#include "engine/core/Geometry.h"
#include <optional>
#include <string_view>
#include <vector>

namespace Engine {

// The source of a way to colour pixels. Each property is a vec4 in it.
struct Shader {
    // What it colours: the triangles of a draw list, a mesh in space, or a whole picture.
    enum class Kind { Flat, Mesh, Picture };
    struct Property {
        const char* name;
        Vec4 initial;
    };

    // Of those that materials can be made of; null for another name.
    static const Shader* Find(std::string_view name);
    static const Shader& Default();
    // Shaders that go over a whole picture. Between two of one size, unfiltered gives the same for half the work.
    // Gauss blurs along its uniform `stride`.
    static const Shader& Copy();
    static const Shader& CopyUnfiltered();
    static const Shader& Gauss();

    std::optional<size_t> IndexOf(std::string_view property) const;
    std::string_view VertexSource() const;
    // What the function can use.
    std::string_view FragmentInputs() const;

    std::string_view name;
    Kind kind;
    std::vector<Property> properties;
    // The body of a function that answers the pixel's colour, multiplied by its alpha.
    std::string_view body;
};

} // namespace Engine
