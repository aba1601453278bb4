#pragma once
#include "GameLauncher/Common/View/PopupMotion.h"
#include "TestGame/Gallery/GalleryScreen.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/text/Text.h"

namespace TestGame {

class PicturesView : public BaseView {
public:
    struct Tile {
        // Whose portrait it shows: the first person whose name or address ends so.
        std::string Ending;
        Ref<RawImage> Picture;
        Ref<Text> Outcome;
        FIELDS(Ending, Picture, Outcome)
    };

    std::vector<Tile> Tiles;
    Ref<PopupMotion> Motion;
    Ref<Button> Mask, Leave, Reload;
    FIELDS(Tiles, Motion, Mask, Leave, Reload)
};

// Pictures of each kind by their address, the slow and the broken ones too, and what came of each.
class PicturesMediator : public GalleryScreen<PicturesView> {
    void OnLoaded() override;
    void Leave() override;
    Task<> LoadAll(CancellationToken token);
    Task<> Load(PicturesView::Tile tile, std::string url, CancellationToken token);
    Task<bool> ShowPicture(Ref<RawImage> image, std::string url, CancellationToken token);

    CancellationSource _loading;
};

} // namespace TestGame
