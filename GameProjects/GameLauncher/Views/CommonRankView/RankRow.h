#pragma once
#include "GameLauncher/Views/CommonRankView/RankListData.h"
#include "engine/tasks/Task.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/text/Text.h"

namespace GameLauncher {

// What the entries of a board and the player's own row have in common.
class RankRow : public Component {
public:
    // The tint of a portrait that is not there yet.
    static constexpr Color PORTRAIT_DEFAULT_COLOR = Color::Rgb(0xE3E3E3);

    Ref<Image> Image_Order;
    Ref<RawImage> Image_portrait;
    Ref<Text> Text_RankNum, Text_Name, Text_Num, Text_Desc;
    Held<Sprite> Sprite_RankNo1, Sprite_RankNo2, Sprite_RankNo3;
    FIELDS(Image_Order, Image_portrait, Text_RankNum, Text_Name, Text_Num, Text_Desc, Sprite_RankNo1, Sprite_RankNo2,
           Sprite_RankNo3)

    const RankData& Data() const { return _data; }
    // Has the host app open the panel of the user who is shown.
    void SendUserDataToApp();

protected:
    // A medal for the places 1 to 3, the number for the later ones, and neither without a place.
    void Show(const RankData& data, std::optional<int> place);

private:
    void OnDestroy() override { _download.Cancel(); }

    void ShowPlace(std::optional<int> place);
    Task<> LoadPortrait(std::string url, CancellationToken token);

    RankData _data;
    std::optional<std::string> _portraitUrl;
    CancellationSource _download;
};

// An entry of a board; the board's list reuses it for one place after another.
class RankItem : public RankRow {
public:
    // Its place is that in the list, whatever the entry's own ranking says.
    void SetData(const RankData& data, int index);
};

// The player's own row below the boards.
class RankItemSelf : public RankRow {
public:
    Ref<Text> Text_NoInRank;
    FIELDS_OF(RankRow, Text_NoInRank)

    void SetData(const RankData& data);
};

} // namespace GameLauncher
