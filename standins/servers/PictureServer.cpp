/*
 * Draws each picture on request from a texture in the content folder. The file name says what to
 * make: the last extension is the format, one before it the shape, and the query may ask for a
 * smaller size. One Darkroom does the work and keeps the results for all three folders, which
 * differ only in how the reply goes wrong.
 */
#include "standins/servers/PictureServer.h"
#include "engine/core/Format.h"
#include "engine/io/Paths.h"
#include "engine/media/Pictures.h"
#include "standins/OwnFiles.h"
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <map>
#include <mutex>
#include <numbers>

namespace StandIns {
namespace {

// Moves a slightly smaller window over the picture along one full sine wave, so the last frame
// leads back to the first. With a width of 400 the margin is 20: frame 0 is cut at (20, 0), frame
// 2 at (40, 40) and frame 6 at (0, 40). The window never leaves the picture.
AnimatedPicture Swaying(const Bitmap& still, int width, int height) {
    constexpr int Frames = 8;
    int margin = still.Width() / 20;
    AnimatedPicture picture;
    for (int index = 0; index < Frames; ++index) {
        double side = std::sin(2 * std::numbers::pi * index / Frames);
        auto window = still.Cropped(margin + std::lround(margin * side), std::lround(2 * margin * side * side),
                                    still.Width() - 2 * margin, still.Height() - 2 * margin);
        picture.frames.push_back({window.Resized(width, height), 100});
    }
    return picture;
}

// Its background goes.
Bitmap Sticker(Bitmap drawn) {
    // The corner's colour is copied first, because the corner is itself the first pixel to be
    // replaced. Pixels of just that colour inside the drawing go too.
    std::ranges::replace(drawn.Pixels(), Pixel(drawn.At(0, 0)), Pixel{});
    return drawn;
}

// In the middle of more background than the other way, as a photo has it.
Bitmap Oblong(const Bitmap& drawn, int width, int height) {
    // The drawing keeps its own scale here; Encode resizes later. A square one of 256 for 1440 x
    // 1080 gets a photo of 341 x 256 and is pasted at (42, 0).
    double side = drawn.Width() / double(std::min(width, height));
    Bitmap photo(std::lround(width * side), std::lround(height * side), drawn.At(0, 0));
    photo.Paste(drawn, (photo.Width() - drawn.Width()) / 2, (photo.Height() - drawn.Height()) / 2);
    return photo;
}

std::string Encode(const Bitmap& drawn, const std::string& shape, const std::string& extension,
                   const std::string& query) {
    int width = drawn.Width(), height = drawn.Height();
    if (shape == ".photo") width = 1440, height = 1080;
    if (shape == ".large") width = 4000, height = 3000;
    if (shape == ".tall") width = 270, height = 480;
    auto still = shape.empty() ? drawn : shape == ".sticker" ? Sticker(drawn) : Oblong(drawn, width, height);
    // Fits the picture into the box and keeps its proportions: 1440 x 1080 in 84x84 becomes 84 x
    // 63. A side has at most three digits; with any other query the size stays.
    if (int most, highest; std::sscanf(query.c_str(), "imageMogr2/thumbnail/%3dx%3d", &most, &highest) == 2) {
        double scale = std::min(most / double(width), highest / double(height));
        width = std::lround(width * scale), height = std::lround(height * scale);
    }
    if (extension == ".png") return EncodePng(still.Resized(width, height));
    if (extension == ".jpg") return EncodeJpeg(still.Resized(width, height));
    if (extension == ".gif") return EncodeGif(Swaying(still, width, height));
    if (extension == ".webp") return EncodeWebP(Swaying(still, width, height));
    throw Error("No pictures end in " + extension);
}

// Makes each picture once, for the server's threads.
class Darkroom {
public:
    explicit Darkroom(std::string contentFolder) : _contentFolder(std::move(contentFolder)) {}

    ServerReply Serve(const ServerRequest& request) {
        // Held while a picture is made, so that two threads asking for the same one do not both
        // make it.
        std::scoped_lock lock(_mutex);
        // The folder is no part of the key, so the slow and damaged folders share these pictures.
        // After a failure the entry stays empty, and the next request tries again.
        auto& bytes = _made[{Paths::Name(request.path), request.query}];
        try {
            if (bytes.empty()) {
                auto name = Paths::Stem(request.path), shape = Paths::Extension(name);
                auto drawn = DecodePicture(ReadOwnFile(_contentFolder, Paths::Stem(name)));
                bytes = Encode(drawn, shape, Paths::Extension(request.path), request.query);
            }
            return {bytes};
        } catch (const Error& error) {
            return {error.what(), 404};
        }
    }

private:
    std::string _contentFolder;
    std::mutex _mutex;
    std::map<std::pair<std::string, std::string>, std::string> _made;
};

} // namespace

PictureServer::PictureServer(const std::string& contentFolder) {
    // The handlers are copies that share one Darkroom, which lives as long as the last of them.
    auto serve = [room = std::make_shared<Darkroom>(contentFolder)](auto& request) { return room->Serve(request); };
    http.On("GET", "/pictures/*", serve);
    http.On("GET", "/slow/*", serve);
    http.Inject("/slow/*", {.lateSeconds = 3});
    // Only the body is taken over, so even a failed picture is answered here without its 404.
    http.On("GET", "/damaged/*",
            [serve](const ServerRequest& request) { return ServerReply{serve(request).body.substr(0, 40)}; });
}

std::string PictureServer::Address(const std::string& name, std::string_view extension) const {
    return http.Address(Format("/pictures/{}.{}", name, extension));
}

std::string PictureServer::Portrait(int number, std::string_view extension) const {
    return Address(Format("portrait_{}", number % PortraitCount), extension);
}

std::string PictureServer::DamagedPortrait(std::string_view extension) const {
    return http.Address(Format("/damaged/portrait_0.{}", extension));
}

} // namespace StandIns
