#pragma once
#include "GameProjects/Games/TestGame/Gallery/PageMediator.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/text/Text.h"

namespace TestGame {

class PicturesView : public PageView {
public:
    struct Tile {
        // Whose portrait it shows: the first person whose name or address ends so.
        std::string Ending;
        Ref<RawImage> Picture;
        Ref<Text> Outcome;
        FIELDS(Ending, Picture, Outcome)
    };

    std::vector<Tile> Tiles;
    Ref<Button> Reload;
    FIELDS_OF(PageView, Tiles, Reload)
};

// Pictures of each kind by their address, the slow and the broken ones too, and what came of each.
class PicturesMediator : public PageMediator<PicturesView> {
    void OnLoaded() override;
    Task<> LoadAll(CancellationToken token);
    Task<> Load(PicturesView::Tile tile, std::string url, CancellationToken token);
    Task<bool> ShowPicture(Ref<RawImage> image, std::string url, CancellationToken token);

    CancellationSource _loading;
};

} // namespace TestGame
