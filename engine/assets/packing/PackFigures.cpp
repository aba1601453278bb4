/*
 * Turns rigs in JSON into assets by three routes: an atlas with a JSON of rig and skins, an SVGA
 * movie with its atlas, or a sheet of 16 frames. Each route parses the source, takes out the keys
 * meant for packing alone, builds a FigureDrawing and gives the package a recipe with a closure.
 * The closures run later, in MakeFiles, so they hold copies of what they need. Atlas and movie, or
 * atlas and JSON, share one drawing through a shared future. PackEach runs each file inside Try,
 * so a bad one does not stop the rest.
 */
#include "engine/assets/packing/PackFigures.h"
#include "engine/assets/packing/FigureDrawing.h"
#include "engine/core/Format.h"
#include "engine/io/Compression.h"
#include "engine/media/Pictures.h"
#include "engine/media/SvgaMovie.h"
#include "engine/motion/DataReading.h"
#include "engine/motion/skeleton/Skeleton.h"
#include <future>

namespace Engine {

namespace {

// Part of every recipe: raise it when the same source should give other files.
constexpr int FigureRevision = 2, SheetRevision = 1;
// The frames across a sheet, and down.
constexpr int SheetSide = 4;

// A rig whose atlas has been added to the package. It is drawn once, and only when some file has to be made.
struct Figure {
    // Film replaces the skins of this rig with those of the atlas, which are known only once it is
    // drawn.
    Held<Rig> rig;
    Rect viewBox;
    // The recipe of the atlas with the whole source text after it, for the files that are made
    // from rig and atlas together.
    std::string recipe;
    std::shared_future<FigureDrawing::Atlas> atlas;
};

// The picture's own recipe covers only the drawing, so a change to an animation alone does not
// rename the atlas. The returned recipe is wider, because a movie or a figure's JSON also depends
// on the rest of the source.
Figure AddAtlas(const std::string& address, const SourceFile& file, const Json& source, const SvgSprites& symbols,
                PackageWriter& package) {
    auto rig = std::make_shared<Rig>(source);
    FigureDrawing drawing(source["drawing"], rig->AttachmentNames(), symbols);
    std::string recipe = Format("figure {} {}", FigureRevision, drawing.Recipe());
    // Deferred, so nothing is drawn here. The first job that calls get() draws on its own thread;
    // a second one waits for it and receives the same atlas. The drawing is copied, as the local
    // one is gone by then.
    auto atlas = std::async(std::launch::deferred, [drawing] { return drawing.Draw(); }).share();
    auto made = package.Make(file.name, recipe, ".png", [atlas] { return EncodePng(atlas.get().pixels); });
    package.Add({address, "texture", made, file.name});
    return {rig, drawing.ViewBox(), recipe + file.Read(), atlas};
}

// Turns a piece into the affine matrix that SVGA wants, from pixels of the atlas to points of the
// movie. Three corners are enough for that, so the one at index 2 is not read.
Svga::FrameEntity FrameOf(const Skeleton::Piece& piece, Vec2 origin) {
    auto& [slot, corners, pixels, color] = piece;
    // Each edge is divided by its length in pixels. An edge from (10, 20) to (50, 20) that shows
    // 80 pixels gives a right axis of (0.5, 0).
    Vec2 right = (corners[1] - corners[0]) / pixels.width, down = (corners[3] - corners[0]) / pixels.height;
    Vec2 at = corners[0] - origin;
    return {color.a, Svga::FrameLayout{pixels.x, pixels.y, pixels.width, pixels.height},
            Svga::FrameTransform{right.x, right.y, down.x, down.y, at.x, at.y}};
}

// Poses the skeleton once for each frame and records where each slot's piece lies. It runs as a
// job and writes to the figure's rig, which is allowed because each movie gets a rig of its own
// from AddAtlas.
std::string Film(const Figure& figure, int fps, const std::string& imageKey) {
    figure.rig->skins = figure.atlas.get().skins;
    Skeleton skeleton;
    skeleton.SetData(figure.rig);
    const RigAnimation& animation = figure.rig->animations.front();
    // Rounded to whole frames: 1.01 seconds at 30 fps are 30 frames. An animation without duration
    // still gives one.
    int frames = std::max(1, int(std::lround(animation.duration * fps)));

    Svga::MovieEntity movie{Svga::MovieParams{figure.viewBox.width, figure.viewBox.height, fps, frames}};
    // One sprite for each slot, in slot order, so that piece.slot can serve as the index. All
    // share the atlas as their image. A slot that shows no piece in some frame keeps the default
    // entity there.
    movie.sprites.assign(figure.rig->slots.size(), {imageKey, std::vector<Svga::FrameEntity>(frames)});
    for (int index = 0; index < frames; ++index) {
        // The end of the animation is not filmed: 30 frames at 30 fps stop at 29/30 of a second,
        // so a loop does not show its first pose twice.
        skeleton.Show(animation, double(index) / fps);
        skeleton.EachPiece([&](const Skeleton::Piece& piece) {
            movie.sprites[piece.slot].frames[index] = FrameOf(piece, figure.viewBox.Min());
        });
    }
    return Deflate(Svga::WriteMessage(movie));
}

// The source once for each of its skins, with only that skin.
std::vector<std::pair<std::string, Json>> SkinBySkin(const Json& source) {
    std::vector<std::pair<std::string, Json>> singles;
    Json drawing = source["drawing"], single = source;
    // A value apart from the drawing, because the loop replaces the drawing's skins while it walks
    // through these.
    const Json skins = drawing["skins"];
    DataReading::EachMember(skins, "skin", [&](const std::string& name, const Json& symbol) {
        // Overwrites the skin of the step before, so drawing and single can be used again and each
        // copy in the list has one skin.
        drawing.Set("skins", Json::Object{{name, symbol}});
        single.Set("drawing", drawing);
        singles.emplace_back(name, single);
    });
    return singles;
}

// The atlas gets the address with "#figure" behind it, and the figure's own entry names that
// address.
void AddFigure(const std::string& address, const SourceFile& file, const Json& source, const SvgSprites& symbols,
               PackageWriter& package) {
    std::string atlasAddress = address + "#figure";
    Figure figure = AddAtlas(atlasAddress, file, source, symbols, package);
    // The skins can be written only after the drawing, so this job calls get() on the same atlas
    // as the picture's job. If neither file is new, nothing is drawn.
    auto made = package.Make(file.name, figure.recipe, ".json", [source, atlas = figure.atlas] {
        return Json(Json::Object{{"rig", source}, {"skins", Json::From(atlas.get().skins)}}).Write();
    });
    package.Add({address, file.kind, made, file.name, {}, {atlasAddress}});
}

// With 'apart', each skin becomes a figure with its own atlas: a file "hero" with the skins "red"
// and "blue" gives "hero_red" and "hero_blue".
void PackFigure(const SourceFile& file, const SvgSprites& symbols, PackageWriter& package) {
    Json source = Json::Parse(file.Read());
    bool apart = DataReading::ValueOr(source["apart"], false);
    // The source is written whole into the figure's JSON, so the key has to go before that.
    source.Remove("apart");
    if (!apart) return AddFigure(file.address, file, source, symbols, package);
    for (auto& [skin, single] : SkinBySkin(source))
        AddFigure(file.address + "_" + skin, file, single, symbols, package);
}

// Checks the settings before anything is added, so a refused movie leaves no atlas behind.
void AddMovie(const std::string& name, const SourceFile& file, Json source, const SvgSprites& symbols,
              PackageWriter& package) {
    int fps = DataReading::ValueOr(source["fps"], 30);
    source.Remove("fps");
    if (fps < 1 || fps > 120) throw Error("'fps' is 1 to 120");
    // Film takes the first animation without asking, so a second one would be dropped silently.
    if (!source["animations"].IsObject() || source["animations"].Members().size() != 1)
        throw Error("a movie has exactly one animation");
    // A movie in several languages, "ja_label", is loaded under its bare name, and so is its atlas.
    std::string imageKey = DataReading::ValueOr(source["imageKey"], name + ".svga_0");
    source.Remove("imageKey");

    Figure figure = AddAtlas(name + ".svga_0", file, source, symbols, package);
    // The default key is built from the address, which the source text does not contain, so the
    // recipe must name it. The copied figure keeps rig and atlas alive until the job runs.
    auto made = package.Make(file.name, figure.recipe + imageKey, ".svga", [=] { return Film(figure, fps, imageKey); });
    package.Add({name + ".svga", file.kind, made, file.name});
}

// Two skins or more give one movie each, under the bare name of the skin and not, as with figures,
// behind the file's address. With fewer, the movie keeps the file's address.
void PackMovie(const SourceFile& file, const SvgSprites& symbols, PackageWriter& package) {
    const Json source = Json::Parse(file.Read());
    const Json skins = source["drawing"]["skins"];
    if (!skins.IsObject() || skins.Members().size() < 2) return AddMovie(file.address, file, source, symbols, package);
    for (auto& [name, single] : SkinBySkin(source)) AddMovie(name, file, single, symbols, package);
}

// Draws the 16 poses straight from the vector pictures, without an atlas. All sheets of a file
// share the bare rig across threads, so it is only read, and bones and slots are copied into a new
// rig that takes this skin.
std::string FilmSheet(const Rig& bare, const std::string& skin, const FigureDrawing& drawing, Vec2 cell) {
    // An animation with the skin's name wins over the first one, so a skin can have a dance of its
    // own.
    auto* own = bare.FindAnimation(skin);
    const RigAnimation& animation = own ? *own : bare.animations.front();
    auto rig = std::make_shared<Rig>();
    rig->bones = bare.bones;
    rig->slots = bare.slots;
    rig->skins = drawing.UncutSkins();
    Skeleton skeleton;
    skeleton.SetData(rig);
    Rect view = drawing.ViewBox();
    // Width and height scale separately, so the view fills the cell even if it is stretched: a
    // view of 64 x 64 in a cell of 128 x 256 scales by 2 and by 4.
    Vec2 toPixels{cell.x / view.width, cell.y / view.height};
    // The stamps point at these pictures until the sheet is rasterised. A map does not move its
    // values, and the names that the keys view stay in the rig's skin.
    std::map<std::string_view, SvgSprite> pictures;
    for (auto& [name, attachment] : rig->skins[0].attachments) pictures[name] = drawing.CutOut(0, name);
    std::vector<SvgStamp> stamps;
    for (int index = 0; index < SheetSide * SheetSide; ++index) {
        // Frames run along the rows: with cells of 128 x 128, frame 6 is in column 2 of row 1 and
        // starts at (256, 128).
        Vec2 corner = cell * Vec2{float(index % SheetSide), float(index / SheetSide)};
        // A clear rim, so that no frame shows the edge of its neighbour.
        Rect clip = Rect::Between(corner + Vec2{1, 1}, corner + cell - Vec2{1, 1});
        auto place = [&](Vec2 point) { return corner + (point - view.Min()) * toPixels; };
        // Steps of a sixteenth of the duration. The last frame is at 15/16, so the loop has no
        // doubled pose.
        skeleton.Show(animation, animation.duration * index / (SheetSide * SheetSide));
        skeleton.EachPiece([&](const Skeleton::Piece& piece) {
            // The pose tells which attachment the slot shows at this time. One that the skin lacks
            // makes at() throw, which fails the job of this sheet.
            auto& picture = pictures.at(skeleton.CurrentPose().slots[piece.slot].attachment);
            auto& corners = piece.corners;
            stamps.push_back({&picture, place(corners[0]), place(corners[1]), place(corners[3]), clip, piece.color.a});
        });
    }
    return EncodePng(RasteriseStamps(int(cell.x) * SheetSide, int(cell.y) * SheetSide, stamps));
}

void PackSheet(const SourceFile& file, const SvgSprites& symbols, PackageWriter& package) {
    Json source = Json::Parse(file.Read());
    auto [width, height] = DataReading::ValueOr(source["cell"], std::array<int, 2>{});
    source.Remove("cell");
    // At 1024 the sheet is 4096 pixels wide. At 4 the rim leaves 2 x 2 pixels of a frame. A file
    // without 'cell' gets 0 x 0 and is refused here too.
    if (std::min(width, height) < 4 || std::max(width, height) > 1024)
        throw Error("'cell' is a frame's width and height, of 4 to 1024 pixels");
    Vec2 cell{float(width), float(height)};
    auto rig = std::make_shared<const Rig>(source);
    if (rig->animations.empty()) throw Error("a sheet needs an animation");

    auto attachments = rig->AttachmentNames();
    // The whole text is in the recipe of each sheet, which covers bones, animations and cell size.
    // Any edit of the file therefore makes all its sheets anew.
    std::string rigText = file.Read();
    for (auto& [skin, single] : SkinBySkin(source)) {
        FigureDrawing drawing(single["drawing"], attachments, symbols);
        auto recipe = Format("sheet {} {} {} {}", SheetRevision, skin, rigText, drawing.Recipe());
        auto made = package.Make(file.name, recipe, ".png", [=] { return FilmSheet(*rig, skin, drawing, cell); });
        // Sheets are large and shown near their size, so mipmaps would only take memory.
        package.Add({skin, "texture", made, file.name, {}, {}, Json::Object{{"sharp", true}}});
    }
}

// The symbols are shared by all the files but end with this call, before the jobs run. A closure
// for Make must therefore not capture them.
void PackEach(const std::vector<SourceFile>& files, PackageWriter& package, decltype(PackFigure) pack) {
    if (files.empty()) return;
    SvgSprites symbols(package);
    for (auto& file : files) package.Try(file.name, [&] { pack(file, symbols, package); });
}

} // namespace

void PackFigures(const std::vector<SourceFile>& files, PackageWriter& package) { PackEach(files, package, PackFigure); }

void PackMovies(const std::vector<SourceFile>& files, PackageWriter& package) { PackEach(files, package, PackMovie); }

void PackSheets(const std::vector<SourceFile>& files, PackageWriter& package) { PackEach(files, package, PackSheet); }

} // namespace Engine
