/*
 * Carries an offer to move a running search to another level from the question to its outcome.
 * OnSwitchMatchLevel checks that an offer makes sense now, waits for AskToSwitch to bring the
 * player's answer, then asks the server, and changes the model only after the server has agreed.
 * Offer, room and start time are copied before the first wait, so the closing report describes the
 * moment of the question even if the model has moved on.
 */
#include "GameLauncher/Command/CommonBridgeCommand/ReportCommands.h"
#include "GameLauncher/Common/BasePanel/Seen.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/MatchPanel/MatchPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"
#include "framework/view/ViewHelper.h"
#include <cmath>

namespace Zorvik {

namespace {

// Why an offer's pop-up has closed, as the report says it.
namespace ERecommendCloseReason {
constexpr auto Joined = "加入其他队伍", KeptSearching = "继续匹配", TooLate = "等待用户完成选择期间完成匹配";
}

// levelId is the level searched so far, targetLevelId the one offered. stayTime is in
// milliseconds.
void ReportRecommendClose(const PostMatchResponseData& room, const IM_MatchChangeInvite& offer, const char* reason,
                          int64_t stayTime) {
    Json report = Json::Object{
        {"userId", Game::UserId()},
        {"action", "marrowbeckPve_matchRecommendClose"},
        {"closeReason", reason},
        {"matchId", room.matchId},
        {"levelId", room.levelId},
        {"targetLevelId", offer.levelId},
        {"matchuserId", offer.inviteUserId},
        {"targetMatchId", offer.inviteMatchId},
        {"stayTime", stayTime},
    };
    Game::Command<ReportBusinessCommand>()->Execute(report.Write());
}

// A difficulty's colour is made for the night, and needs a deeper shade on paper.
std::string OfferedLevelText(const LevelConfigData& level) {
    // One factor for all three channels keeps the hue: 1.0 becomes 0.62 and 0.5 becomes 0.31.
    constexpr float Shade = 0.62f;
    auto color = level.GetGetDifficultyColor();
    return Format("<b><color=#{}>{}-{}</color></b>", Color{color.r * Shade, color.g * Shade, color.b * Shade}.Hex(),
                  Game::Text(level.LevelName), level.GetDifficultyLanguageText());
}

// With 8 left the text is followed directly by "8s", so a space between them has to come from the
// text itself. At 0 the text stands alone.
std::string KeepSearchingCaption(int secondsLeft) {
    auto caption = Game::Text(LanguageKey::KeepSearching);
    return secondsLeft > 0 ? Format("{}{}s", caption, secondsLeft) : caption;
}

} // namespace

Task<> MatchPanel::OnSwitchMatchLevel() {
    // It holds for seconds, and lapses where the player is busy elsewhere.
    if (_isOfferOpen || !IsSeen(_screen)) co_return;
    if (!IsMatch() || MatchSuccessBg->Owner()->ActiveSelf())
        co_return Log::Warning(_LOG_TAG, "onMatchStatusChanged SwitchMatchLevel failed:status(",
                               Game::Model<SelectGameModel>()->Status(), ") is not matching!");
    auto offer = Model()->SwitchMatchLevelData();
    // An unknown level must end here, because AskToSwitch dereferences the pointer.
    auto* level = Game::Model<Tables>()->TbLevelConfig.GetOrDefault(offer.levelId);
    if (!level) co_return Log::Error(_LOG_TAG, "onSwitchMatchLevel levelId:", offer.levelId, "not find in tables!");

    _isOfferOpen = true;
    // Clears the flag on whichever path the coroutine ends, or no later offer would be shown.
    Subscription closing([this] { _isOfferOpen = false; });
    auto token = _screen->RoomToken();
    auto report = [&offer, room = Model()->MatchData(), start = TimeHelper::TimestampMs()](const char* reason) {
        if (!Game::Token().IsCancelled()) ReportRecommendClose(room, offer, reason, TimeHelper::TimestampMs() - start);
    };
    // A tap on the left button and a countdown that runs out both end here, as the countdown
    // presses that same button.
    if (!(co_await Quiet(AskToSwitch(level, token))).Value) co_return report(ERecommendCloseReason::KeptSearching);

    // Until the reply nobody knows on which level the search would be stopped.
    LoadingHold loading(this);
    auto [isCancelled, result] =
        co_await Quiet(Game::Command<PostChangeAcceptCommand>(token)->Execute(offer.inviteMatchId));
    if (isCancelled) co_return report(ERecommendCloseReason::KeptSearching);
    if (result.IsSuccess()) {
        report(ERecommendCloseReason::Joined);
        // The model gets its level before the seats hear of news, so whoever reads it then finds
        // the new one.
        Model()->SetSelectLevelData(level);
        Game::Model<SeatModel>()->OnRoomNews();
    } else if (result.ErrorCode() == HttpErrorCode::PlayerAlreadyStartGame) {
        Game::Toast(LanguageKey::TheyHaveStarted);
        report(ERecommendCloseReason::TooLate);
    } else {
        Game::ToastText(result.Error());
    }
}

Task<bool> MatchPanel::AskToSwitch(const LevelConfigData* level, CancellationToken token) {
    // A missing row gives 0, which means no countdown: the pop-up then waits for a tap.
    int secondsLeft = int(std::nearbyint(Game::Model<Tables>()->TbGlobalConfig.ValueOr("G_035", 0)));
    auto message = Format("{}\n{}{}\n{}", Game::Text(LanguageKey::SomebodyWaitsAt), OfferedLevelText(*level),
                          Game::Text(LanguageKey::ForPartner), Game::Text(LanguageKey::JoinThemThere));
    auto question =
        PopupOptionsData::TwoButtons("", message, KeepSearchingCaption(secondsLeft), Game::Text(LanguageKey::JoinThem));
    auto [choice, popup] = ZorvLobbyController::ExecutePopupOptionsViewCommand(true, question, _screen);
    // The message carries the bold and colour tags of OfferedLevelText.
    popup->View()->MessageText->SetRichTextEnabled(true);

    // Declared outside the branch to last until the answer, and after secondsLeft, which the timer
    // refers to.
    Subscription countdown;
    if (secondsLeft > 0)
        countdown = Timer::Every(1, [&secondsLeft, popup] {
            if (!popup->View() || secondsLeft == 0) return;
            // From 8, the first tick shows 7s. The eighth shows no number and presses the left
            // button.
            popup->SetLeftButtonText(KeepSearchingCaption(--secondsLeft));
            if (secondsLeft == 0) popup->ExecuteButtonClick(EnumPopupOptionType::Left);
        });
    co_return co_await Attach(choice, token) == EnumPopupOptionType::Right;
}

} // namespace Zorvik
