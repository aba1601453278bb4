/*
 * Turns drawings and pictures into the sprite, texture and atlas entries of a package. PackArt
 * groups the sprites of SVG files by atlas name, and PackAtlas has Arrange spread each group over
 * pages that AddPage enters in the package. AddPage hands over the drawing as a function, along
 * with a recipe that holds the positions and documents of the page's sprites. PackTextures goes
 * round the atlases: each SVG sprite gets a page to itself, and other pictures are stored from
 * their own file.
 */
#include "engine/assets/packing/PackArt.h"
#include "engine/assets/packing/RectPacking.h"
#include "engine/assets/packing/SvgSprites.h"
#include "engine/core/Format.h"
#include "engine/io/Paths.h"
#include "engine/media/Pictures.h"
#include <algorithm>

namespace Engine {

namespace {

// Part of every recipe: raise it when the same SVG should give other pixels.
constexpr int ArtRevision = 1;
// Counts the padding: a side of 2040 is Padded to 2048 and still fits, one of 2041 comes to 2052.
constexpr int PageSide = 2048;
// A larger sprite gets a texture of its own, and is left out of its atlas: it takes memory only while it is needed.
constexpr int MostSharedPixels = 100'000;
// In layout units. A picture with no shorter side is never drawn much smaller, and needs no mipmaps.
constexpr int ScreenWidth = 750;
// Around each sprite, filled with its edge pixels, so that filtering and mipmaps take nothing from a neighbour.
constexpr int Padding = 4;

struct Page {
    struct Spot {
        SvgSprite sprite;
        int x, y;
    };
    // Each x and y is the corner of the sprite itself, inside its padding. AddPage reads the first
    // spot, so a page must not be empty.
    std::vector<Spot> spots;
    int width = 0, height = 0, padding = Padding;
};

// A multiple of the padding, so that sprites begin on whole pixels of the smaller mipmaps too.
int Padded(int side) { return (side + 3 * Padding - 1) / Padding * Padding; }

Page PageOfItsOwn(SvgSprite sprite) {
    Page page{.width = sprite.width, .height = sprite.height, .padding = 0};
    page.spots.push_back({std::move(sprite), 0, 0});
    return page;
}

bool StandsAlone(const SvgSprite& sprite) {
    return Padded(std::max(sprite.width, sprite.height)) > PageSide || sprite.width * sprite.height > MostSharedPixels;
}

// Takes from `sprites` as many as fit.
Page TakePage(std::vector<SvgSprite>& sprites) {
    std::vector<RectPacking::Size> sizes;
    for (auto& sprite : sprites) sizes.push_back({Padded(sprite.width), Padded(sprite.height)});
    auto packing = RectPacking::Of(sizes, {PageSide, PageSide});
    Page page{.width = packing.width, .height = packing.height};
    // Empties `sprites` first, so that those without a corner can go back into it in their old
    // order. The index keeps step with `sizes`.
    for (size_t index = 0; auto& sprite : std::exchange(sprites, {})) {
        if (auto corner = packing.corners[index++])
            page.spots.push_back({std::move(sprite), corner->x + Padding, corner->y + Padding});
        else
            sprites.push_back(std::move(sprite));
    }
    return page;
}

std::vector<Page> Arrange(std::vector<SvgSprite> sprites) {
    // Sorted by name, the same sprites give the same pages, and so the same recipes, whatever the
    // order of the files.
    std::ranges::sort(sprites, {}, &SvgSprite::name);
    std::vector<SvgSprite> small, large;
    // The loop below ends only if each call of TakePage places something. A sprite with a padded
    // side above PageSide would never fit and would keep it going for ever.
    for (auto& sprite : sprites) (StandsAlone(sprite) ? large : small).push_back(std::move(sprite));
    std::vector<Page> pages;
    while (!small.empty()) pages.push_back(TakePage(small));
    for (auto& sprite : large) pages.push_back(PageOfItsOwn(std::move(sprite)));
    return pages;
}

Bitmap Draw(const Page& page) {
    Bitmap bitmap(page.width, page.height);
    for (auto& [sprite, left, top] : page.spots) {
        auto picture = sprite.Rasterise();
        // With a padding of 4 and a width of 40, x runs from -4 to 43; the clamp turns -4 into
        // column 0 and 43 into column 39.
        for (int y = -page.padding; y < sprite.height + page.padding; ++y)
            for (int x = -page.padding; x < sprite.width + page.padding; ++x)
                bitmap.At(left + x, top + y) =
                    picture.At(std::clamp(x, 0, sprite.width - 1), std::clamp(y, 0, sprite.height - 1));
    }
    return bitmap;
}

// Answers the names of the sprites that could be added.
std::vector<std::string> AddPage(const std::string& address, const Page& page, PackageWriter& package) {
    auto recipe = Format("page {} {} {}", ArtRevision, page.width, page.height);
    std::vector<std::string> names;
    for (auto& [sprite, x, y] : page.spots) {
        // The document stands in the recipe, so a sprite whose SVG or shared symbol changes gets
        // its page drawn again.
        recipe += Format(" {} {} {} {} {}", x, y, sprite.width, sprite.height, sprite.document);
        Rect region{float(x), float(y), float(sprite.width), float(sprite.height)};
        auto details = Json::From(PackedSprite{region, sprite.border, sprite.pivot, sprite.density});
        package.Try(sprite.source, [&] {
            package.Add({sprite.name, "sprite", "", sprite.source, {}, {address}, details});
            names.push_back(sprite.name);
        });
    }
    auto& first = page.spots[0].sprite;
    // The lambda takes a copy of the page, as the caller's may be gone by the time it is drawn.
    auto file = package.Make(first.source, recipe, ".png", [page] { return EncodePng(Draw(page)); });
    Json::Object details;
    if (!page.padding && first.repeats) details["repeat"] = true;
    // At a density of 2 the shorter side must have 1500 pixels.
    if (!page.padding && std::min(first.width, first.height) >= ScreenWidth * first.density) details["sharp"] = true;
    package.Try(first.source, [&] { package.Add({address, "texture", file, first.source, {}, {}, details}); });
    return names;
}

void PackPicture(const SourceFile& file, PackageWriter& package) {
    if (DetectPictureFormat(file.Read()) == PictureFormat::Unknown) throw Error("this is no picture");
    package.Add({file.address, "sprite", "", file.name, {}, {file.address}, Json::From(PackedSprite{})});
    package.Add({file.address, "texture", package.Store(file), file.name});
}

} // namespace

void PackAtlas(const std::string& name, const std::string& source, std::vector<SvgSprite> sprites,
               PackageWriter& package) {
    AssetInfo atlas{.address = name, .kind = "atlas", .source = source};
    int number = 0;
    for (auto& page : Arrange(std::move(sprites))) {
        auto names = AddPage(Format("{}#{}", name, number++), page, package);
        // Arrange never mixes the two sorts on a page, so the first sprite speaks for the whole
        // page.
        if (!StandsAlone(page.spots[0].sprite)) std::ranges::move(names, std::back_inserter(atlas.uses));
    }
    package.Try(source, [&] { package.Add(atlas); });
}

void PackArt(const std::vector<SourceFile>& files, PackageWriter& package) {
    if (files.empty()) return;
    SvgSprites reader(package);
    std::map<std::string, std::vector<SvgSprite>> atlases;
    for (auto& file : files) {
        if (file.subpath.starts_with(SvgSprites::SymbolsFolder)) continue;
        // `Later/dotted.svg` goes to the atlas `Later`, with all else below that folder;
        // `Home.svg` makes one under its own address.
        auto atlas = file.subpath.contains('/') ? file.subpath.substr(0, file.subpath.find('/')) : file.address;
        std::ranges::move(reader.Read(file), std::back_inserter(atlases[atlas]));
    }
    for (auto& [name, sprites] : atlases)
        PackAtlas(name, Format("{}/art/{}", package.Package(), name), std::move(sprites), package);
}

void PackTextures(const std::vector<SourceFile>& files, PackageWriter& package) {
    if (files.empty()) return;
    SvgSprites reader(package);
    for (auto& file : files) {
        if (Paths::Extension(file.path) != ".svg")
            package.Try(file.name, [&] { PackPicture(file, package); });
        else
            for (auto& sprite : reader.Read(file)) AddPage(sprite.name, PageOfItsOwn(sprite), package);
    }
}

} // namespace Engine
