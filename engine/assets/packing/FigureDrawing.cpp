#include "engine/assets/packing/FigureDrawing.h"
#include "engine/assets/layouts/Values.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/motion/DataReading.h"
#include <sstream>

namespace Engine {

namespace {

// Clear pixels: around each part, which keep its edge smooth when it turns, and between parts.
constexpr int Rim = 2, Gap = 4;
constexpr int AtlasWidth = 2048, MaxAtlasHeight = 4096;

bool IsDefinition(std::string_view tag) {
    return tag == "defs" || tag == "clipPath" || tag == "mask" || tag == "style" || tag.ends_with("Gradient");
}

// Removes all shapes but those of one part, and answers how many are left. `owner` is the part that the group is in.
int KeepOnly(pugi::xml_node group, std::string_view wanted, std::string_view owner,
             const std::vector<std::string>& parts) {
    int kept = 0;
    for (auto node : std::vector(group.begin(), group.end())) {
        if (node.type() != pugi::node_element || IsDefinition(node.name())) continue;
        auto classes = SplitWords(node.attribute("class").value());
        auto named = std::ranges::find_first_of(parts, classes);
        std::string_view part = named == parts.end() ? owner : *named;
        if (node.name() == std::string_view("g"))
            kept += KeepOnly(node, wanted, part, parts);
        else if (part == wanted)
            ++kept;
        else
            group.remove_child(node);
    }
    return kept;
}

std::optional<SvgSprite> CutOut(SvgSprite whole, const std::string& part, const std::vector<std::string>& parts) {
    pugi::xml_document document;
    document.load_string(whole.document.c_str());
    auto figure = document.find_node([&](pugi::xml_node node) { return whole.name == node.attribute("id").value(); });
    if (!KeepOnly(figure, part, FigureDrawing::Remainder, parts)) return std::nullopt;
    std::ostringstream text;
    document.save(text, "", pugi::format_raw);
    whole.document = text.str();
    return whole;
}

// Around all that is not clear, with a rim.
Rect InkedArea(const Bitmap& bitmap) {
    int left = bitmap.Width(), top = bitmap.Height(), right = 0, bottom = 0;
    for (int y = 0; y < bitmap.Height(); ++y) {
        for (int x = 0; x < bitmap.Width(); ++x) {
            if (!bitmap.At(x, y).a) continue;
            std::tie(left, right) = std::pair(std::min(left, x), std::max(right, x + 1));
            std::tie(top, bottom) = std::pair(std::min(top, y), y + 1);
        }
    }
    if (right == 0) return {0, 0, 1, 1};
    return Rect::Between({float(left - Rim), float(top - Rim)}, {float(right + Rim), float(bottom + Rim)});
}

} // namespace

FigureDrawing::FigureDrawing(const Json& source, const std::vector<std::string>& attachments,
                             const SvgSprites& symbols) {
    if (!source.Has("viewBox") || !source.Has("skins")) throw Error("'drawing' needs a 'viewBox' and 'skins'");
    DataReading::AllowOnly(source, {"viewBox", "density", "skins", "optional"});
    std::string viewBox = source["viewBox"].AsText();
    auto box = Layouts::ReadNumbers(viewBox, {4});
    _viewBox = {box[0], box[1], box[2], box[3]};

    DataReading::EachMember(source["skins"], "skin", [&](const std::string& skin, const Json& id) {
        SvgSprite whole = symbols.Symbol(id.AsText(), viewBox, DataReading::ValueOr(source["density"], 2.f));
        for (auto& name : attachments)
            if (auto picture = CutOut(whole, name, attachments)) _parts.push_back({_skins.size(), name, *picture});
        _skins.push_back({skin});
    });
    auto optional = DataReading::ValueOr(source["optional"], std::vector<std::string>());
    for (auto& name : attachments)
        if (DataReading::IndexOf(_parts, name) < 0 && !std::ranges::count(optional, name))
            throw Error(Format("no skin has a part of the class '{}'", name));
}

std::string FigureDrawing::Recipe() const {
    std::string recipe;
    for (auto& [skin, name, picture] : _parts)
        recipe += Format("{} {} {} {} {}\n", skin, name, picture.width, picture.height, picture.document);
    return recipe;
}

std::vector<Rig::Skin> FigureDrawing::UncutSkins() const {
    auto skins = _skins;
    for (auto& part : _parts) skins[part.skin].attachments[part.name] = {_viewBox};
    return skins;
}

const SvgSprite& FigureDrawing::Picture(std::string_view part) const {
    return _parts[DataReading::Require(_parts, std::string(part), "part")].picture;
}

FigureDrawing::Atlas FigureDrawing::Draw() const {
    Atlas atlas{.skins = _skins};
    std::vector<std::pair<Bitmap, Vec2>> pieces;
    Vec2 next, size{1, 1};
    for (auto& [skin, name, picture] : _parts) {
        Bitmap whole = picture.Rasterise();
        Rect inked = InkedArea(whole);
        if (next.x + inked.width > AtlasWidth) next = {0, size.y};
        Vec2 unit{_viewBox.width / float(picture.width), _viewBox.height / float(picture.height)};
        atlas.skins[skin].attachments[name] = {
            Rect::Between(_viewBox.Min() + inked.Min() * unit, _viewBox.Min() + inked.Max() * unit),
            Rect::Between(next, next + inked.Size())};
        pieces.emplace_back(whole.Cropped(int(inked.x), int(inked.y), int(inked.width), int(inked.height)), next);
        next.x += inked.width + Gap;
        size = {std::max(size.x, next.x), std::max(size.y, next.y + inked.height + Gap)};
    }
    if (size.y > MaxAtlasHeight)
        throw Error("the parts do not fit into one atlas: lower 'density', or have fewer skins");
    atlas.pixels = Bitmap(int(size.x), int(size.y));
    for (auto& [piece, at] : pieces) atlas.pixels.Paste(piece, int(at.x), int(at.y));
    return atlas;
}

} // namespace Engine
