/*
 * Sets up the two corners and the clock, and passes each player's data to the corner that CornerOf
 * picks. Identity is shown whenever the list of players changes; live values are followed once the
 * data is ready.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/TopPanel/TopPanel.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"

namespace Tovrin {

void TopPanel::Init(std::function<void(int64_t)> onPortraitClickCallBack, Ref<OtherPanel> otherPanel) {
    // Both corners come before the subscriptions, because SetData uses the mediators bound here.
    LeftPlayerInfoUi->Init(onPortraitClickCallBack, otherPanel);
    RightPlayerInfoUi->Init(onPortraitClickCallBack, otherPanel);
    TimeCountDownUi->Init(otherPanel);

    auto data = FightManager::ViewModel()->TopPanelData;
    Keep(data->PlayerInfoUIData.Subscribe([this](auto& players) {
        for (auto& player : players) CornerOf(*player)->SetData(*player);
    }));
    Keep(data->IsReady.Subscribe([this, data](bool isReady) {
        if (!isReady) return;
        for (auto& player : data->PlayerInfoUIData.Value()) CornerOf(*player)->OnReady(*player);
    }));
}

} // namespace Tovrin
