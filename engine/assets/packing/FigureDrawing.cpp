/*
 * Cuts SVG figures into one bitmap for each skin and attachment, and packs these into an atlas.
 * The constructor fetches a whole drawing per skin and notes in `_parts` which attachments it
 * contains; the skin number there indexes both `_wholes` and `_skins`. Draw then isolates,
 * rasterises and crops each part, packs the pieces, and stores where each lies in the figure and
 * in the atlas. UncutSkins gives the same attachments without rasterising anything.
 */
#include "engine/assets/packing/FigureDrawing.h"
#include "engine/assets/layouts/Values.h"
#include "engine/assets/packing/RectPacking.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/motion/DataReading.h"
#include <set>
#include <sstream>

namespace Engine {

namespace {

// Clear pixels: around each part, which keep its edge smooth when it turns, and between parts.
constexpr int Rim = 2, Gap = 4;
// The width gives way to a wider part in Draw; the height is a firm limit.
constexpr int AtlasWidth = 2048, MaxAtlasHeight = 4096;

// These elements are passed over rather than visited, so they stay in a cut document, where the
// remaining shapes may refer to them.
bool IsDefinition(std::string_view tag) {
    return tag == "defs" || tag == "clipPath" || tag == "mask" || tag == "style" || tag.ends_with("Gradient");
}

using ShapeVisitor = std::function<void(pugi::xml_node shape, std::string_view part)>;

// The visitor may remove its shape. `owner` is the part that the group is in.
void EachShape(pugi::xml_node group, std::string_view owner, const std::vector<std::string>& parts,
               const ShapeVisitor& visit) {
    // Walks a copy of the child list, since removing a node from the live list would break the
    // iteration.
    for (auto node : std::vector(group.begin(), group.end())) {
        if (node.type() != pugi::node_element || IsDefinition(node.name())) continue;
        std::string_view part = owner;
        if (auto classes = node.attribute("class")) {
            // The order of `parts` decides, not that of the classes: with parts "arm", "hand", a
            // shape of class "hand arm" belongs to "arm".
            auto named = std::ranges::find_first_of(parts, SplitWords(classes.value()));
            if (named != parts.end()) part = *named;
        }
        // A group hands its part down, and a class further inside overrides it. Groups themselves
        // are not visited.
        node.name() == std::string_view("g") ? EachShape(node, part, parts, visit) : visit(node, part);
    }
}

// Answers the document as the visitor has left it.
pugi::xml_document EachShape(const SvgSprite& whole, const std::vector<std::string>& parts, const ShapeVisitor& visit) {
    // Parsed anew on each call, so removals by the visitor do not touch `whole`.
    pugi::xml_document document;
    document.load_string(whole.document.c_str());
    auto figure = document.find_node([&](pugi::xml_node node) { return whole.name == node.attribute("id").value(); });
    EachShape(figure, FigureDrawing::Remainder, parts, visit);
    return document;
}

// Around all that is not clear, with a rim.
Rect InkedArea(const Bitmap& bitmap) {
    // Starts inside out, so the first inked pixel sets the edges, and a `right` still 0 at the end
    // means that nothing was inked.
    int left = bitmap.Width(), top = bitmap.Height(), right = 0, bottom = 0;
    for (int y = 0; y < bitmap.Height(); ++y) {
        for (int x = 0; x < bitmap.Width(); ++x) {
            if (!bitmap.At(x, y).a) continue;
            // Right and bottom lie one past the last inked pixel: ink in columns 10 to 19 gives 10
            // and 20, and with the rim 8 and 22.
            std::tie(left, right) = std::pair(std::min(left, x), std::max(right, x + 1));
            std::tie(top, bottom) = std::pair(std::min(top, y), y + 1);
        }
    }
    // A clear picture still yields one pixel, so later steps do not meet an empty bitmap.
    if (right == 0) return {0, 0, 1, 1};
    // The rim may reach beyond the bitmap: ink in column 0 puts the left edge at -2.
    return Rect::Between({float(left - Rim), float(top - Rim)}, {float(right + Rim), float(bottom + Rim)});
}

} // namespace

// Reads the figure's JSON alone, so skins can be listed without loading or drawing their symbols.
std::vector<std::pair<std::string, std::string>> SkinsOf(const std::string& figure, const PackageWriter& package) {
    for (auto& file : package.Sources(package.Package(), "figures")) {
        if (file.address != figure) continue;
        std::vector<std::pair<std::string, std::string>> skins;
        const Json source = Json::Parse(file.Read());
        DataReading::EachMember(source["drawing"]["skins"], "skin", [&](const std::string& skin, const Json& symbol) {
            skins.emplace_back(skin, symbol.AsText());
        });
        return skins;
    }
    throw Error(Format("there is no figure '{}'", figure));
}

FigureDrawing::FigureDrawing(const Json& source, const std::vector<std::string>& attachments, const SvgSprites& symbols)
    : _attachments(attachments) {
    if (!source.Has("viewBox") || !source.Has("skins")) throw Error("'drawing' needs a 'viewBox' and 'skins'");
    DataReading::AllowOnly(source, {"viewBox", "density", "skins", "optional"});
    std::string viewBox = source["viewBox"].AsText();
    auto box = Layouts::ReadNumbers(viewBox, {4});
    _viewBox = {box[0], box[1], box[2], box[3]};

    DataReading::EachMember(source["skins"], "skin", [&](const std::string& skin, const Json& id) {
        _wholes.push_back(symbols.Symbol(id.AsText(), viewBox, DataReading::ValueOr(source["density"], 2.f)));
        std::set<std::string_view> drawn;
        EachShape(_wholes.back(), attachments, [&](pugi::xml_node, std::string_view part) { drawn.insert(part); });
        // Goes through `attachments` and not `drawn`, so parts keep the listed order.
        // `_skins.size()` is the number of the current skin only because the skin is added after
        // this loop.
        for (auto& name : attachments)
            if (drawn.contains(name)) _parts.push_back({_skins.size(), name});
        _skins.push_back({skin});
    });
    // A part may be missing from some skins. It is an error when no skin draws it and it is not
    // listed as optional.
    auto optional = DataReading::ValueOr(source["optional"], std::vector<std::string>());
    for (auto& name : attachments)
        if (DataReading::IndexOf(_parts, name) < 0 && !std::ranges::count(optional, name))
            throw Error(Format("no skin has a part of the class '{}'", name));
}

std::string FigureDrawing::Recipe() const {
    std::string recipe;
    for (auto& whole : _wholes) recipe += Format("{} {} {}\n", whole.width, whole.height, whole.document);
    for (auto& [skin, name] : _parts) recipe += Format("{} {}\n", skin, name);
    return recipe;
}

std::vector<Rig::Skin> FigureDrawing::UncutSkins() const {
    auto skins = _skins;
    // The whole view box serves as the area of each part, as the true outlines are known only
    // after rasterising.
    for (auto& part : _parts) skins[part.skin].attachments[part.name] = {_viewBox};
    return skins;
}

SvgSprite FigureDrawing::CutOut(size_t skin, std::string_view wanted) const {
    // The picture keeps the size of the whole drawing, so a part stays at its place and its pixels
    // convert to figure units in the same way as those of the others.
    SvgSprite picture = _wholes[skin];
    auto dropOthers = [&](pugi::xml_node shape, std::string_view part) {
        if (part != wanted) shape.parent().remove_child(shape);
    };
    std::ostringstream text;
    EachShape(picture, _attachments, dropOthers).save(text, "", pugi::format_raw);
    picture.document = text.str();
    return picture;
}

FigureDrawing::Atlas FigureDrawing::Draw() const {
    Atlas atlas{.skins = _skins};
    std::vector<Bitmap> pieces;
    std::vector<Rect> areas;
    std::vector<RectPacking::Size> sizes;
    for (auto& [skin, name] : _parts) {
        SvgSprite picture = CutOut(skin, name);
        Bitmap whole = picture.Rasterise();
        Rect inked = InkedArea(whole);
        // Figure units per pixel. A view box 100 wide drawn 200 pixels wide gives 0.5, so ink from
        // pixel 20 to 60 covers 10 to 30 units from the box's left edge.
        Vec2 unit{_viewBox.width / float(picture.width), _viewBox.height / float(picture.height)};
        areas.push_back(Rect::Between(_viewBox.Min() + inked.Min() * unit, _viewBox.Min() + inked.Max() * unit));
        pieces.push_back(whole.Cropped(int(inked.x), int(inked.y), int(inked.width), int(inked.height)));
        // The gap is added to the space reserved, not to the piece: one 14 pixels wide takes 18,
        // which leaves 4 clear before its neighbour.
        sizes.push_back({int(inked.width + Gap), int(inked.height + Gap)});
    }
    int width = AtlasWidth;
    for (auto& size : sizes) width = std::max(width, size.width);
    auto packing = RectPacking::Of(sizes, {width, int(MaxAtlasHeight)});
    // Must come before the corners are read, since a part that found no place has none.
    if (!packing.HoldsAll()) throw Error("the parts do not fit into one atlas: lower 'density', or have fewer skins");

    // Without parts the packing may be empty; the atlas then still has one pixel.
    atlas.pixels = Bitmap(std::max(packing.width, 1), std::max(packing.height, 1));
    for (size_t index = 0; auto& [skin, name] : _parts) {
        auto& piece = pieces[index];
        auto [x, y] = *packing.corners[index];
        atlas.pixels.Paste(piece, x, y);
        // `pieces`, `areas` and the corners follow the order of `_parts`, so one index serves
        // them. It moves on here, after its last use in the round.
        atlas.skins[skin].attachments[name] = {areas[index++],
                                               {float(x), float(y), float(piece.Width()), float(piece.Height())}};
    }
    return atlas;
}

} // namespace Engine
