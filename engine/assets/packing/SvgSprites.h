#pragma once
#include "engine/assets/XmlFile.h"
#include "engine/assets/packing/PackageWriter.h"
#include "engine/core/Geometry.h"
#include "engine/media/Bitmap.h"

namespace Engine {

// One picture of an SVG file, as a document of its own that holds all it refers to.
struct SvgSprite {
    std::string name, source, document;
    // In pixels.
    int width = 0, height = 0;
    float density = 1;
    Margins border;
    Vec2 pivot{0.5, 0.5};
    bool repeats = false;

    // On any thread. Raises an Error when it cannot be drawn.
    Bitmap Rasterise() const;
};

// A sprite that is drawn into a larger picture.
struct SvgStamp {
    const SvgSprite* sprite;
    // Where its top left, top right and bottom left corners land.
    Vec2 topLeft, topRight, bottomLeft;
    Rect clip;
    float alpha = 1;
};

// Back to front, and as sharp at any angle as a sprite alone. On any thread. Raises an Error as Rasterise does.
Bitmap RasteriseStamps(int width, int height, const std::vector<SvgStamp>& stamps);

// Cuts the SVG files of a package into sprites. An id that a file does not have is looked for in art/symbols/, first
// the package's own and then the common one's. content/README.md describes the attributes.
class SvgSprites {
public:
    static constexpr std::string_view SymbolsFolder = "symbols/";

    explicit SvgSprites(PackageWriter& package);

    // Errors are reported to the package, and the sprites that they concern are left out.
    std::vector<SvgSprite> Read(const SourceFile& file) const;
    // What a symbol shows inside the box. Raises an Error when there is no such symbol.
    SvgSprite Symbol(const std::string& id, const std::string& viewBox, float density) const;

private:
    using Ids = std::map<std::string, pugi::xml_node>;

    std::vector<pugi::xml_node> VersionsOf(pugi::xml_node element) const;
    SvgSprite Cut(pugi::xml_node root, pugi::xml_node element, const Ids& ids) const;
    void AddDefinitions(pugi::xml_node sprite, const Ids& ids) const;

    PackageWriter& _package;
    std::vector<std::unique_ptr<XmlFile>> _symbolFiles;
    Ids _symbols;
};

} // namespace Engine
