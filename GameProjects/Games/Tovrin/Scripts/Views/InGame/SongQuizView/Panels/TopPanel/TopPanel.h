#pragma once
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/TopPanel/PlayerInfoUI.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/TopPanel/TimeCountDownUI.h"

namespace Tovrin {

// The two players, the user on the left, and the clock between them.
class TopPanel : public Component {
public:
    Ref<CanvasGroup> Content;
    Ref<PlayerInfoUI> LeftPlayerInfoUi, RightPlayerInfoUi;
    Ref<TimeCountDownUI> TimeCountDownUi;
    FIELDS(Content, LeftPlayerInfoUi, RightPlayerInfoUi, TimeCountDownUi)

    void Init(std::function<void(int64_t userId)> onPortraitClickCallBack, Ref<OtherPanel> otherPanel);

private:
    Ref<PlayerInfoUI> CornerOf(const PlayerInfoUIData& player) const {
        return player.IsSelf() ? LeftPlayerInfoUi : RightPlayerInfoUi;
    }
};

} // namespace Tovrin
