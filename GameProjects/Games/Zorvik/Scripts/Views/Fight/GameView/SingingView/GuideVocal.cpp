/*
 * Turns a tap on the key into a chain of steps: fetch the recording, pay for the use, play it. The
 * fetch comes before the payment, so a failed download costs nothing. _run holds the token of the
 * current run, which Stop cancels, and _isPlaying decides whether a tap starts or stops.
 * Recordings are kept by their URL until Clear, so a repeat needs no second download.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/GuideVocal.h"
#include "GameLauncher/Command/TRTCCommand/Audio/AudioControlCommands.h"
#include "GameLauncher/Service/TRTCControlService.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingGuideVocalBtn.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/FightRequestCommands.h"
#include "engine/tasks/Wait.h"
#include "engine/ui/input/Pointers.h"
#include "foundation/Log.h"
#include "kits/downloads/DownloadCommands.h"

namespace Zorvik {

Task<> GuideVocal::Toggle(IM_StartSingInfo turn, Held<BaseMediator> card, CancellationToken token) {
    // Comes before the check of uses, so that a voice playing on the last use can still be
    // stopped.
    if (_isPlaying) co_return Stop();
    if (!_key->IsEnableUse()) co_return Game::Toast(LanguageKey::GuideVocalsUsedUp);
    auto& snippet = turn.singSnippet.snippet;
    if (snippet.original.empty()) {
        Log::Error(LogTag, "singSnippet.snippet.original is null or empty!");
        co_return Game::Toast(LanguageKey::GuideVocalFailed);
    }

    token = _run.Renew({token});
    _key->SetLoading(true);
    // Runs when the task is left, by whatever way, and takes the loading sign off the key. While
    // the voice plays it does nothing, or it would wipe the voice print.
    Subscription loading([this] {
        if (_key && !_isPlaying) _key->RefreshView();
    });
    auto file = co_await Fetch(snippet.original, token);
    token.ThrowIfCancelled();
    if (file.empty()) co_return Game::Toast(LanguageKey::GuideVocalFailed);
    if (!co_await Pay(turn.singUserId, snippet.snippetId, card, token) || token.IsCancelled()) co_return;
    // Not awaited, because the key ignores taps until this task ends, and a tap must be able to
    // stop the voice while it plays.
    Forget(Play(file, turn.originalPlayDuration));
    // The key then stops it, which is not for the second tap of a double tap.
    co_await Wait::RealSeconds(Pointers::DoubleTapSeconds, _run.Token());
}

Task<std::string> GuideVocal::Fetch(std::string url, CancellationToken token) {
    using namespace Orbel::Kit::DownloadCollection;
    if (!_recordings.contains(url)) {
        Downloads downloads{std::make_shared<DownloadData>(url, ResourceType::RawFile)};
        auto recording = co_await Game::Command<DownloadSequenceCommand>(token)->Execute(downloads, {});
        if (!recording || !recording->IsAllSuccess(true)) co_return "";
        // Stored only after full success, so the next tap tries a failed download again.
        _recordings[url] = recording;
    }
    co_return _recordings[url]->DownloadList().at(0)->SavePath;
}

Task<bool> GuideVocal::Pay(int64_t userId, int snippetId, Held<BaseMediator> card, CancellationToken token) {
    auto model = ZorvikFightModel::Ins();
    auto prop = model->SelfPlayerInfo->GetPropData(ZorvikPropType::marrowbeckGuide);
    if (!prop) {
        Log::Error(LogTag, "onClickGuideVocalBtn not find PropData userId:", userId, "ZorvikPropType:marrowbeckGuide");
        co_return false;
    }
    // The new player's guide and a snippet already marked as used cost nothing: a second tap on
    // the same snippet sends no request.
    if (!model->IsNewGuide && !model->GetGuideVocalUsed(userId, snippetId)) {
        // The request outlives the token: a use that the server has counted must not be paid for again.
        auto reply = (co_await Quiet(Fight::Command<UseGuideVocalCommand>()->Execute(prop->PropId()))).Value;
        if (!reply.IsSuccess()) {
            // The pop-up opens only if the run is still wanted when the refusal arrives.
            if (reply.ErrorCode() == HttpErrorCode::PROP_NUM_NOT_ENOUGH && !token.IsCancelled())
                ZorvLobbyController::ExecutePopupPurchaseItemViewCommand(
                    true, {ZorvikItemType::marrowbeckGuide, prop->PropId(), 0, _offer.Renew()}, card);
            co_return false;
        }
        if (!reply.Value().isFree) Game::Toast(LanguageKey::GuideVocalUsed);
    }
    // Saved even if the token was cancelled during the request, so that a use already paid for is
    // free at the next tap.
    model->SaveGuideVocalUsed(userId, snippetId);
    co_return true;
}

Task<> GuideVocal::Play(std::string file, int milliseconds) {
    // A run of its own, not tied to the turn's token: the voice plays on until its end or until
    // Stop.
    auto token = _run.Renew();
    _isPlaying = true;
    _key->SetVoicePrint(true);
    co_await Quiet(Game::Command<PlayTRTCAudioCommand>(token)->Execute(file, TRTCControlService::EType::Net,
                                                                       {.endTime = milliseconds}));
    // A cancelled token means that Stop has already been here, and a newer run may have begun that
    // must not be stopped.
    if (!token.IsCancelled()) Stop();
}

void GuideVocal::Stop() {
    _isPlaying = false;
    _run.Cancel();
    _offer.Cancel();
    if (_key) _key->RefreshView();
}

void GuideVocal::Clear() {
    Stop();
    for (auto& [url, recording] : std::exchange(_recordings, {})) recording->Clear();
}

} // namespace Zorvik
