/*
 * Listens to the singer as a chain of recognition passes, each ended by a timer, by a server
 * verdict or by the microphone opening again, and followed by the next. _recognitionStatus decides
 * whether a pass may start at all, and _isPassRunning keeps two from overlapping. What a pass
 * hears is posted to the server, whose verdict sets the count of failures and may call for a fresh
 * pass. BeginRecognizing opens the chain; EndRecognizing, also reached through OnTimeEnd, closes
 * it.
 */
#include "GameLauncher/Command/TRTCCommand/Acr/AcrCommands.h"
#include "GameLauncher/Model/TRTCModel.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/FightRequestCommands.h"
#include "engine/io/Url.h"
#include "kits/json/JsonExtension.h"

namespace Zorvik {

namespace {
constexpr double MaxSingleRecognitionTime = 20;
// A development server may be told what to answer. It is to judge the singing.
constexpr int NoMockedVerdict = 0;
} // namespace

void SingerCardMediator::BeginRecognizing() {
    _failedCount = 0;
    _recognitionStatus = ERecognitionStatus::Recognizing;
    StartAcrRecognition();
    // A microphone that is closed ends the pass only with its next result.
    _selfVoiceOpenWatch = ZorvikFightModel::Ins()->IsSelfPlayerVoiceOpen.SubscribeChanges([this](bool isOpen) {
        if (isOpen) RestartAcrRecognition();
    });
}

void SingerCardMediator::EndRecognizing(ERecognitionStatus status) {
    // Set before the stop, so that a restart still waiting for its own stop to be answered finds
    // the status changed and starts nothing.
    _recognitionStatus = status;
    _passTimer = {};
    if (!std::exchange(_isPassRunning, false)) return;
    if (auto stop = Game::Command<StopAcrRecognitionCommand>()) stop->Execute({});
}

void SingerCardMediator::StartAcrRecognition() {
    if (_isPassRunning || _recognitionStatus != ERecognitionStatus::Recognizing) return;
    auto model = ZorvikFightModel::Ins();
    // With the microphone closed no pass begins; the watch set in BeginRecognizing starts one when
    // it opens.
    if (!model || !model->IsSelfPlayerVoiceOpen.Value()) return;
    _isPassRunning = true;
    _passTimer = Timer::After(MaxSingleRecognitionTime, [this] { RestartAcrRecognition(); });

    SingingTurn turn{std::to_string(model->RoomId()), model->PlayId(), _data.playedCard.cardId, model->Round()};
    auto settings = Game::Model<TRTCModel>();
    Game::Command<StartAcrRecognitionCommand>()->Execute(
        turn, Orbel::Kit::JsonExtension::ToJsonString(_data.singer), settings->AcrResultSubmitInterval,
        settings->AcrResultSwitch, [this, token = Token()](int64_t costTimeMillis, const std::string& humming) {
            if (!token.IsCancelled()) Forget(OnAcrRecognitionResult(costTimeMillis, humming));
        });
}

void SingerCardMediator::RestartAcrRecognition() {
    // Without a running pass it starts one at once. Otherwise the flag is cleared here, or the
    // start in the callback would be turned away by its own guard.
    if (!std::exchange(_isPassRunning, false)) return StartAcrRecognition();
    Game::Command<StopAcrRecognitionCommand>()->Execute([this, token = Token()](const auto&) {
        if (!token.IsCancelled()) StartAcrRecognition();
    });
}

Task<> SingerCardMediator::OnAcrRecognitionResult(int64_t costTimeMillis, std::string humming) {
    auto model = ZorvikFightModel::Ins();
    if (!model) co_return;
    auto token = Token();
    auto posted = co_await Fight::Command<PostSingCommand>(token)->Execute(
        model->RoomId(), model->PlayId(), model->Round(), _data.singer.singerId, _failedCount, costTimeMillis,
        Url::Encode(humming), NoMockedVerdict);
    if (!posted.IsSuccess() || token.IsCancelled()) co_return;

    const auto& verdict = posted.Value();
    // Counts failures in a row: two failed verdicts give 1 and 2, and one that does not count as
    // failed brings it back to 0.
    _failedCount = verdict.IsCountFailed() ? _failedCount + 1 : 0;
    // With the microphone closed the restart only stops, because StartAcrRecognition then returns
    // early.
    if (verdict.result == ESingerSingResult::success || verdict.IsClear() || !model->IsSelfPlayerVoiceOpen.Value()) {
        _failedCount = 0;
        RestartAcrRecognition();
    }
    if (verdict.result == ESingerSingResult::duplicate) View()->ShowToast(Game::Text(LanguageKey::SongSungAlready));
}

void SingerCardMediator::OnTimeEnd() {
    if (_recognitionStatus != ERecognitionStatus::Recognizing) return;
    EndRecognizing(ERecognitionStatus::TimeEnd);
    FightScreens::Bar()->RecoveryMicOff();
}

} // namespace Zorvik
