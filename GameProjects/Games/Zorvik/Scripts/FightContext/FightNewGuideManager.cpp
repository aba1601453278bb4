/*
 * Starts, advances and ends the scripted guide fight, whose steps are defined in
 * FightNewGuideScript.cpp. InitNewGuide has to come first, since it sets up the cancellation
 * token, the records and the overlay that the rest relies on. StartStep then runs the first step
 * and NextStep the following ones, until CloseNewGuide reports and cancels the script. Played and
 * Pause hand the script's token to the waits inside the steps, so a closed guide does not go on in
 * the background.
 */
#include "Zorvik/Scripts/FightContext/FightNewGuideManager.h"
#include "GameLauncher/Command/CommonBridgeCommand/ReportCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/Scene/SceneMediators.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/FightNewGuideMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/NewGuideCommands.h"
#include "engine/tasks/Wait.h"
#include "foundation/TimeHelper.h"
#include "framework/view/ViewHelper.h"
#include <array>

namespace Zorvik {

Held<FightNewGuideManager> FightNewGuideManager::Ins() {
    auto fight = ZorvikFightContext::Ins();
    return fight ? fight->NewGuideManager() : nullptr;
}

void FightNewGuideManager::InitNewGuide(NewGuideGameResponseData guideData) {
    // Renewed for each guide, because NextStep and CloseNewGuide return at once on a cancelled
    // script and an earlier guide leaves it cancelled.
    auto token = _script.Renew({Fight::Token()});
    FightManager::Ins()->RecordCancellationToken(token);
    _startTime = TimeHelper::TimestampMs();
    _records.emplace(std::move(guideData));

    auto start = _records->GetGameStartInfo();
    // The recorded player wears the user's own catId. The list of players must not be empty, and
    // the change has to come before the start info goes to the model.
    start.players.front().outfits.catId = Game::Model<ZorvHomeModel>()->UserInfoData().catId;
    ZorvikFightModel::Ins()->SetGameStartInfo(start);
    ZorvikFightModel::Ins()->UpdateGameDataInfo(start.baseInfo);

    // The model is filled by now, because Open initialises and refreshes the screens straight
    // away.
    FightScreens::Open(token);
    // Beside the fight's screens and after them, so that it lies over all and gets the back key first.
    _overlay = ViewHelper::LoadSubView<FightSceneViewMediator, FightNewGuideMediator>();
}

void FightNewGuideManager::StartStep() {
    _nextStep = 0;
    NextStep();
}

void FightNewGuideManager::NextStep() {
    using Script = FightNewGuideManager;
    static constexpr std::array steps{&Script::GuideGameStart,
                                      &Script::GuideFirstPlayerPickCard,
                                      &Script::GuideSecondPlayerPickCard,
                                      &Script::GuideFirstPlayerPlayCard,
                                      &Script::GuideFirstPlayerChallenge,
                                      &Script::GuideFirstSelectSnippet,
                                      &Script::GuideBossAction,
                                      &Script::GuideToEnd};
    if (_script.IsCancelled()) return;
    // The eight steps use the indices 0 to 7, so a call that finds 8 closes the guide instead of
    // reading past the array.
    if (_nextStep == steps.size()) return CloseNewGuide();
    _overlay->EndCurrentGuide();
    // The index moves on before the step runs, because a step may call NextStep itself. While
    // GuideSecondPlayerPickCard (index 2) runs, _nextStep is already 3, and the call at its end
    // starts GuideFirstPlayerPlayCard.
    Forget((this->*steps[_nextStep++])());
}

void FightNewGuideManager::CloseNewGuide() {
    if (_script.IsCancelled()) return;
    _overlay->EndCurrentGuide();
    Report();
    // Cancelling makes later calls of NextStep and CloseNewGuide return early, so the report goes
    // out once for each guide.
    _script.Cancel();
    Forget(Game::Command<CloseFightNewGuideCommand>()->Execute(_isFinishNewGuide));
}

void FightNewGuideManager::Report() const {
    Json::Object report{{"userId", std::to_string(Game::UserId())},
                        {"action", _isFinishNewGuide ? "marrowbeckPve_teachEnd" : "marrowbeckPve_teachRun_click"}};
    if (!_isFinishNewGuide) {
        report["turn"] = ZorvikFightModel::Ins()->Round();
        // Stays a JSON null if the player leaves before the first step that sets a stage.
        report["stage"] = _trackerGameStage ? Json(*_trackerGameStage) : Json();
    }
    report["stayTime"] = GetStayTimeMs();
    Game::Command<ReportBusinessCommand>()->Execute(Json(report).Write());
}

int64_t FightNewGuideManager::GetStayTimeMs() const { return TimeHelper::TimestampMs() - _startTime; }

bool FightNewGuideManager::IsAt(FightNewGuideStep step) const { return _overlay->IsAt(step); }

// The step started here is what IsAt compares with, so it also decides which of the OnClick
// handlers will react next.
void FightNewGuideManager::Tell(ELocalAudioName voice, FightNewGuideStep step) {
    PlaySound(voice);
    _overlay->StartGuide(step);
}

Task<> FightNewGuideManager::Played(Task<> animation) { return Shown(std::move(animation), _script.Token()); }

Task<> FightNewGuideManager::Pause(double seconds) { return Wait::Seconds(seconds, _script.Token()); }

} // namespace Zorvik
