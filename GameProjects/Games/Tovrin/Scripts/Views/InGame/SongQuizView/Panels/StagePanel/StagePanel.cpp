/*
 * Sets up both places on the stage and the large sprites, and fades the waiting line. Init hands
 * the places their callbacks and then waits for the stage data to be ready before the places and
 * the large sprites load anything. ResetView brings the panel back to its empty state between
 * rounds.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/StagePanel/StagePanel.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/GameContext/Game.h"

namespace Tovrin {

void StagePanel::Init(StagePlayerUI::PlayCallBack onPlaySpriteAnimationCallBack) {
    auto openDetails = [](int spriteId) { FightController::Instance()->OpenSpriteDetailsViewCommand(spriteId); };
    LeftContent->Init(openDetails, onPlaySpriteAnimationCallBack);
    RightContent->Init(openDetails, onPlaySpriteAnimationCallBack);
    // Read here, before any animation moves the groups, since these positions are handed out later
    // as the home places.
    _leftHome = LeftBigElfControlGroup->GetTransform()->LocalPosition().XY();
    _rightHome = RightBigElfCanvasGroup->GetTransform()->LocalPosition().XY();
    ResetView();

    Keep(FightManager::ViewModel()->StagePanelData->IsReady.Subscribe([this](bool isReady) {
        if (!isReady) return;
        LeftContent->OnDataReady();
        RightContent->OnDataReady();
        InitSkeletonSpriteData(LeftBigElfControl, EnumTeamCamp::LeftSolo);
        InitSkeletonSpriteData(RightBigElfControl, EnumTeamCamp::RightSolo);
    }));
}

void StagePanel::InitSkeletonSpriteData(Ref<ElfControl> bigSprite, EnumTeamCamp camp) {
    using enum EElfAnimationType;
    auto& sprite = Board::Player(camp)->SkeletonSpriteData.Value();
    if (!sprite || !sprite->ConfigTable) return;
    bigSprite->Init(sprite->ConfigTable->Code, std::vector{_idle, _selected_skill, _attack});
}

void StagePanel::ResetView() {
    LeftContent->ResetView();
    RightContent->ResetView();
    WaitingText->SetText("");
    // A fade still running would go on changing the alpha after it is zeroed below.
    Tweens::Kill(WaitingTextGroup);
    for (auto group : {WaitingTextGroup, LeftBigElfControlGroup, RightBigElfCanvasGroup}) group->SetAlpha(0);
}

void StagePanel::ShowWaitText(int languageKey, bool isShow) {
    WaitingText->SetText(Game::Text(languageKey));
    Tweens::Kill(WaitingTextGroup);
    // Until the user has answered, a request to show leaves the line invisible at once; hiding
    // still fades out.
    if (isShow && !Board::HasUserAnswered())
        WaitingTextGroup->SetAlpha(0);
    else
        Tweens::Fade(WaitingTextGroup, isShow ? 1 : 0, 0.25);
}

} // namespace Tovrin
