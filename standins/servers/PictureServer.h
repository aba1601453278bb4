#pragma once
#include "engine/server/LoopbackServer.h"
#include "standins/StandInsModule.h"

namespace StandIns {

// Serves the textures of content/StandIns as /pictures/NAME.EXTENSION: png and jpg still, gif and webp swaying to a
// beat. "NAME.photo.jpg" has the shape and size of a photo, "NAME.large.jpg" 12 megapixels, "NAME.tall.gif" is higher
// than wide, and "NAME.sticker.png" has no background. The query "imageMogr2/thumbnail/84x84" asks for one that fits
// there. For a slow, cut or missing picture:
//     pictures.http.Inject("/pictures/portrait_3.gif", {.lateSeconds = 2});
class PictureServer {
public:
    static constexpr int PortraitCount = 16;

    explicit PictureServer(const std::string& contentFolder);

    std::string Address(const std::string& name, std::string_view extension = "png") const;
    // Any number has one: they go round.
    std::string Portrait(int number, std::string_view extension = "png") const;

    // Addresses at which a portrait always goes wrong, for showing how that looks.
    std::string SlowPortrait() const { return http.Address("/slow/portrait_6.png"); }
    std::string DamagedPortrait(std::string_view extension = "png") const;
    std::string GonePortrait() const { return Address("gone"); }

    LoopbackServer http;
};

} // namespace StandIns
