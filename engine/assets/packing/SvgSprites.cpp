/*
 * Cuts SVG files into sprites, each a document that carries along the definitions its attributes
 * refer to, and draws such documents with librsvg and cairo. The constructor indexes the ids of
 * the symbol files. Read parses a file, picks the elements that are sprites, multiplies those made
 * for several skins and hands them to Cut, which measures them and copies what they need. Drawing
 * works from a sprite's text alone and needs neither the index nor the parsed file. The index
 * holds nodes of the symbol documents, so those have to live as long as it does.
 */
#include "engine/assets/packing/SvgSprites.h"
#include "engine/assets/Assets.h"
#include "engine/assets/layouts/Values.h"
#include "engine/assets/packing/FigureDrawing.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include <cmath>
#include <librsvg/rsvg.h>
#include <sstream>

namespace Engine {

namespace {

// Pixels to the layout unit. A phone that is 1080 wide shows 1.44; large pictures get little more, to spare memory.
constexpr float UsualDensity = 2, LargeDensity = 1.5, LargeSide = 640;

void Walk(pugi::xml_node node, const std::function<void(pugi::xml_node)>& visit) {
    visit(node);
    for (auto child : node.children()) Walk(child, visit);
}

// `emplace` keeps the first node of an id that occurs twice, and a parent is visited before its
// children. The order in which files are collected thus decides which one wins.
void CollectIds(pugi::xml_node root, std::map<std::string, pugi::xml_node>& ids) {
    Walk(root, [&](pugi::xml_node node) {
        if (auto id = node.attribute("id")) ids.emplace(id.value(), node);
    });
}

// Ids may be listed more than once; AddDefinitions skips those it already has.
void CollectReferences(pugi::xml_node root, std::vector<std::string>& references) {
    Walk(root, [&](pugi::xml_node node) {
        for (auto attribute : node.attributes()) {
            std::string_view name = attribute.name(), value = attribute.value();
            // Matches `xlink:href` as well as `href`. A value without a leading # points outside
            // the document or holds data, and is passed over.
            if (name.ends_with("href") && value.starts_with('#')) references.emplace_back(value.substr(1));
            // One value may hold several references: "fill:url(#a);mask:url(#b)" gives a and b.
            // Each turn cuts off at least the five characters of "url(#", so the loop ends.
            for (size_t at; (at = value.find("url(#")) != value.npos;) {
                value.remove_prefix(at + 5);
                references.emplace_back(value.substr(0, value.find(')')));
            }
        }
    });
}

// The result owns the tree. Nodes are mere handles into it and must not outlive it.
std::unique_ptr<XmlFile> Parse(const SourceFile& file) {
    auto xml = std::make_unique<XmlFile>(file.name, file.Read());
    if (!xml->Root()) throw SourceError(xml->SyntaxErrorLine(), xml->SyntaxError());
    return xml;
}

// Removes before it appends, as an element with the same attribute twice is not well-formed XML.
void SetAttribute(pugi::xml_node node, const char* name, const std::string& value) {
    node.remove_attribute(name);
    node.append_attribute(name) = value.c_str();
}

// SVG lets commas or spaces separate the four numbers. Without a viewBox the drawing starts at 0
// 0, and a missing width or height counts as 0.
Rect ViewBox(pugi::xml_node element) {
    if (auto box = element.attribute("viewBox")) {
        auto n = Layouts::ReadNumbers(ReplaceAll(box.value(), ",", " "), {4});
        return {n[0], n[1], n[2], n[3]};
    }
    return {0, 0, element.attribute("width").as_float(), element.attribute("height").as_float()};
}

// Sizes, border and pivot are read in the units of the drawing; only `width` and `height` of the
// sprite are in pixels. 100 x 50 at the usual density becomes 200 x 100, while 800 x 100 has a
// side above 640 and becomes 1200 x 150.
void ReadShape(pugi::xml_node element, pugi::xml_node root, SvgSprite& sprite) {
    auto box = ViewBox(element);
    Vec2 size{element.attribute("width").as_float(box.width), element.attribute("height").as_float(box.height)};
    if (!(size.x > 0 && size.y > 0)) throw Error("a sprite needs a width and a height, or a viewBox");
    float usual = std::max(size.x, size.y) > LargeSide ? LargeDensity : UsualDensity;
    // The element's own density goes before that of the whole file, and both before the usual one.
    sprite.density = element.attribute("data-density").as_float(root.attribute("data-density").as_float(usual));
    auto pixels = size * sprite.density;
    // Checked before the rounding, so that a huge value is never converted to an int. The negation
    // refuses a NaN too.
    if (!(std::min(pixels.x, pixels.y) >= 1 && std::max(pixels.x, pixels.y) <= 4096))
        throw Error("a sprite has 1 to 4096 pixels a side: change its size or its data-density");
    sprite.width = int(std::round(pixels.x));
    sprite.height = int(std::round(pixels.y));

    sprite.border = Layouts::ReadMargins(element.attribute("data-slice").as_string("0"));
    if (sprite.border.left + sprite.border.right > size.x || sprite.border.top + sprite.border.bottom > size.y)
        throw Error("data-slice is larger than the sprite");
    auto pivot = Layouts::ReadNumbers(element.attribute("data-pivot").as_string("0.5 0.5"), {2});
    sprite.pivot = {pivot[0], pivot[1]};
    sprite.repeats = Layouts::ReadBool(element.attribute("data-repeat").as_string("no"));
}

// Cairo stores colours multiplied by their alpha, and the bitmap gets them divided by it again,
// rounded to the nearest: a stored 64 at alpha 128 gives (64 * 255 + 64) / 128 = 128.
Bitmap ToBitmap(cairo_surface_t* surface) {
    // Cairo wants this before its pixels are read directly, as drawing may still be pending.
    cairo_surface_flush(surface);
    Bitmap bitmap(cairo_image_surface_get_width(surface), cairo_image_surface_get_height(surface));
    // One pointer can run through the whole picture because rows of four-byte pixels have no
    // padding between them.
    auto* from = reinterpret_cast<const uint32_t*>(cairo_image_surface_get_data(surface));
    for (auto& pixel : bitmap.Pixels()) {
        uint32_t argb = *from++, alpha = argb >> 24;
        auto plain = [&](int shift) { return uint8_t(((argb >> shift & 255) * 255 + alpha / 2) / alpha); };
        // Skips fully transparent pixels, for which `plain` would divide by zero.
        if (alpha) pixel = {plain(16), plain(8), plain(0), uint8_t(alpha)};
    }
    return bitmap;
}

using ParsedSvg = std::shared_ptr<RsvgHandle>;

[[noreturn]] void FailToDraw(const SvgSprite& sprite, GError* error) {
    // The message is copied first, since clearing the error frees it.
    std::string reason = error ? error->message : "unknown error";
    g_clear_error(&error);
    throw Error(Format("cannot draw '{}': {}", sprite.name, reason));
}

ParsedSvg ParseDocument(const SvgSprite& sprite) {
    GError* error = nullptr;
    auto& text = sprite.document;
    auto* handle = rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), &error);
    if (!handle) FailToDraw(sprite, error);
    return {handle, g_object_unref};
}

// `right` and `down` are the steps in the picture for one pixel of the sprite. With a sprite 100
// wide and corners at x = 10 and x = 60, `right` is (0.5, 0), so it is drawn at half its width.
// Together with the top left corner they form the matrix.
void DrawStamp(cairo_t* context, RsvgHandle* handle, const SvgStamp& stamp) {
    auto& [sprite, topLeft, topRight, bottomLeft, clip, alpha] = stamp;
    Vec2 right = (topRight - topLeft) / float(sprite->width), down = (bottomLeft - topLeft) / float(sprite->height);
    // Squashed to a line it shows nothing, and cairo would refuse all that follows.
    if (right.x * down.y == right.y * down.x) return;
    cairo_save(context);
    // Set before the transformation, so the clip is measured in the picture and doesn't turn with
    // the sprite.
    cairo_rectangle(context, clip.x, clip.y, clip.width, clip.height);
    cairo_clip(context);
    // The sprite is first drawn opaque on a layer of its own and then laid down as a whole. Fading
    // its shapes singly would let them show through where they overlap.
    if (alpha < 1) cairo_push_group(context);
    cairo_matrix_t placement{right.x, right.y, down.x, down.y, topLeft.x, topLeft.y};
    cairo_transform(context, &placement);
    GError* error = nullptr;
    RsvgRectangle viewport{0, 0, double(sprite->width), double(sprite->height)};
    if (!rsvg_handle_render_document(handle, context, &viewport, &error)) FailToDraw(*sprite, error);
    if (alpha < 1) {
        cairo_pop_group_to_source(context);
        cairo_paint_with_alpha(context, alpha);
    }
    // Takes back the clip and the matrix, which would otherwise hold for the next stamp too.
    cairo_restore(context);
}

} // namespace

Bitmap SvgSprite::Rasterise() const {
    Rect all{0, 0, float(width), float(height)};
    // Corners at the sprite's full size make steps of exactly one pixel, so nothing is scaled.
    return RasteriseStamps(width, height, {{this, {}, {all.width, 0}, {0, all.height}, all}});
}

Bitmap RasteriseStamps(int width, int height, const std::vector<SvgStamp>& stamps) {
    auto* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height);
    auto* context = cairo_create(surface);
    Subscription freeing([&] {
        cairo_destroy(context);
        cairo_surface_destroy(surface);
    });
    // A sprite is parsed once per call, however many stamps show it. The handles stay within the
    // call, so two threads don't share one.
    std::map<const SvgSprite*, ParsedSvg> parsed;
    for (auto& stamp : stamps) {
        auto& handle = parsed[stamp.sprite];
        if (!handle) handle = ParseDocument(*stamp.sprite);
        DrawStamp(context, handle.get(), stamp);
    }
    return ToBitmap(surface);
}

SvgSprites::SvgSprites(PackageWriter& package) : _package(package) {
    // The package's own symbols come first and CollectIds keeps the first of an id, so a package
    // can replace a common symbol.
    for (auto& owner : {package.Package(), Assets::CommonPackage}) {
        for (auto& file : package.Sources(owner, "art")) {
            if (!file.subpath.starts_with(SymbolsFolder)) continue;
            package.Try(file.name, [&] { CollectIds(_symbolFiles.emplace_back(Parse(file))->Root(), _symbols); });
        }
    }
}

std::vector<SvgSprite> SvgSprites::Read(const SourceFile& file) const {
    std::vector<SvgSprite> sprites;
    _package.Try(file.name, [&] {
        auto xml = Parse(file);
        Ids ids;
        std::vector<pugi::xml_node> elements;
        for (auto element : xml->Root().children()) {
            // Only a direct child of the root counts as a sprite, and only with an id; any other
            // child is a source of definitions.
            bool isSprite = element.name() == std::string_view("svg") && element.attribute("id");
            if (isSprite) elements.push_back(element);
            // A sprite's id is only its address, so that it may be named like the symbol that it shows.
            if (!isSprite) CollectIds(element, ids);
            for (auto child : element.children()) CollectIds(child, ids);
        }
        // A file without such children is one sprite as a whole, and takes its name from the
        // file's address.
        if (elements.empty()) elements.push_back(xml->Root());

        for (auto element : elements) {
            auto place = Format("{}:{}", file.name, xml->Line(element));
            // Nested in the outer Try, so an error in one element is reported at its own line and
            // the others are still read.
            _package.Try(place, [&] {
                // The versions are appended to the document that is being read. That is harmless
                // here because `elements` and `ids` were gathered before.
                for (auto version : VersionsOf(element)) {
                    auto& sprite = sprites.emplace_back(Cut(xml->Root(), version, ids));
                    sprite.name = element == xml->Root() ? file.address : version.attribute("id").value();
                    sprite.source = place;
                }
            });
        }
    });
    return sprites;
}

// The element itself, or what it gives for each skin of the figure that it names.
std::vector<pugi::xml_node> SvgSprites::VersionsOf(pugi::xml_node element) const {
    std::string figure = element.attribute("data-each").value();
    if (figure.empty()) return {element};
    std::vector<pugi::xml_node> versions;
    for (auto& [skin, symbol] : SkinsOf(figure, _package)) {
        auto version = versions.emplace_back(element.parent().append_copy(element));
        version.remove_attribute("data-each");
        // The id is replaced along with the other attributes: "hero-{skin}" becomes "hero-red" for
        // a skin called Red, which gives each version its own name.
        Walk(version, [&](pugi::xml_node node) {
            for (auto attribute : node.attributes())
                attribute =
                    ReplaceAll(ReplaceAll(attribute.value(), "{skin}", ToLower(skin)), "{symbol}", symbol).c_str();
        });
    }
    return versions;
}

// Writes a tiny sheet around a reference to the symbol and cuts it like any other. The empty ids
// send the search straight to the symbol files.
SvgSprite SvgSprites::Symbol(const std::string& id, const std::string& viewBox, float density) const {
    pugi::xml_document document;
    auto root = document.append_child("svg");
    SetAttribute(root, "viewBox", viewBox);
    SetAttribute(root, "data-density", Format("{}", density));
    SetAttribute(root.append_child("use"), "href", "#" + id);
    auto sprite = Cut(root, root, {});
    sprite.name = id;
    return sprite;
}

// Works on a copy, so the sheet stays whole for the sprites still to come.
SvgSprite SvgSprites::Cut(pugi::xml_node root, pugi::xml_node element, const Ids& ids) const {
    SvgSprite sprite;
    ReadShape(element, root, sprite);

    pugi::xml_document document;
    auto copy = document.append_copy(element);
    if (element != root) {
        // What the sheet says of fonts, strokes and namespaces holds for each of its sprites.
        for (auto attribute : root.attributes())
            if (!copy.attribute(attribute.name())) copy.append_copy(attribute);
        // Placed in front, so that among rules of equal weight the sprite's own, coming later,
        // win.
        for (auto style : root.children("style")) copy.prepend_copy(style);
    }
    // After the sheet's attributes are copied, or its size would remain. The id has to go before
    // AddDefinitions looks at what is present: a sprite called "star" could not find the symbol
    // "star" otherwise.
    for (auto* name : {"x", "y", "width", "height", "id"}) copy.remove_attribute(name);
    // Taken from the original element, as the copy may by now hold the viewBox of the sheet.
    auto box = ViewBox(element);
    SetAttribute(copy, "viewBox", Format("{} {} {} {}", box.x, box.y, box.width, box.height));
    // Lets the drawing fill the rounded size: 33.3 units at density 2 are 66.6 pixels, but the
    // sprite has 67.
    SetAttribute(copy, "preserveAspectRatio", "none");
    SetAttribute(copy, "xmlns", "http://www.w3.org/2000/svg");
    AddDefinitions(copy, ids);

    std::ostringstream text;
    document.save(text, "", pugi::format_raw);
    sprite.document = text.str();
    return sprite;
}

// `wanted` grows while it is worked through, as a copied definition can refer to further ones: a
// shape brings in its gradient, and that the gradient it builds on. `present` stops an id from
// being copied twice, which also ends circles of references.
void SvgSprites::AddDefinitions(pugi::xml_node sprite, const Ids& ids) const {
    Ids present;
    std::vector<std::string> wanted;
    CollectIds(sprite, present);
    CollectReferences(sprite, wanted);
    auto definitions = sprite.append_child("defs");
    for (size_t next = 0; next < wanted.size(); ++next) {
        // A copy of the string, since CollectReferences appends to `wanted` and may move its
        // contents.
        auto id = wanted[next];
        if (present.contains(id)) continue;
        // The file's own definition goes before a symbol of the same id.
        auto& owner = ids.contains(id) ? ids : _symbols;
        if (!owner.contains(id)) throw Error(Format("there is no '#{}'", id));
        auto copy = definitions.append_copy(owner.at(id));
        CollectIds(copy, present);
        CollectReferences(copy, wanted);
    }
}

} // namespace Engine
