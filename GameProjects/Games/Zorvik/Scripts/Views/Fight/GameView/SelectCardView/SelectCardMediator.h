#pragma once
#include "GameProjects/GameLauncher/Common/Emotion/EmoteData.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class SelectCardMediator : public MediatorOf<SelectCardView> {
public:
    void Show(bool isShow, bool /*isResetShow*/) { SetVisible(isShow); }
    void RefreshView(CancellationToken /*token*/) {}
    void ShowEmote(const IM_EMOTE& /*emote*/) {}
    void ShowShortcut(const std::string& /*tip*/, int64_t /*userId*/) {}
};

} // namespace Zorvik
