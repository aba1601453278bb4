#pragma once
#include "engine/assets/layouts/Scope.h"

namespace Engine::Layouts {

// An attribute, or an element that stands for a record or an item of a list.
struct Setting {
    std::string name, value;
    Place place;
    bool isElement = false;
    std::vector<Setting> members;
};

// A word of a `with` or `field` attribute.
struct Mention {
    std::string name;
    Place place;
    // Written on a <Use>: what is inside the reused layout does not count.
    bool fromOutside = false;
};

// One object of a layout, after parameters, repetitions and reused layouts have been written out.
struct Node {
    std::string name;
    Place place;
    std::vector<Mention> classes, bindings;
    // Later ones override earlier ones.
    std::vector<Setting> settings;
    std::vector<Node> children;
    // Stands for the children that a <Use> of its layout brings.
    bool isSlot = false;

    // The stated name, else that of its first field, else that of its first class.
    std::string Name() const;
};

// Leaves out what has an error; none when that is the root.
std::optional<Node> ReadLayout(const Source& source, Scope& scope);

} // namespace Engine::Layouts
