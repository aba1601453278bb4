/*
 * Runs the card pick at the start of a round: it fills the offered cards, tells whose turn it is
 * with a countdown, and passes emotes and shortcuts to the portrait of the player who sent them. A
 * refresh first takes down the old prompt, then reads the pick event and the picker from the fight
 * model, sets the cards, and puts the prompt up again. The prompt hangs on two subscriptions, one
 * for its delayed start and one for the caller's token, which HidePrompt releases together.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardMediator.h"
#include "GameLauncher/Command/CommonBridgeCommand/FileCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/TimerCount.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectHandPlayer.h"
#include "foundation/TimeHelper.h"
#include <algorithm>

namespace Zorvik {

void SelectCardMediator::Show(bool isShow, bool isResetShow) {
    SetVisible(isShow);
    if (isResetShow) View()->ResetShowAll();
    if (isShow) return;
    HidePrompt();
    // Deactivating the portraits also cancels whatever they were saying.
    for (auto& player : {View()->SelectHandPlayerFirst, View()->SelectHandPlayerSecond}) player->StopAnimate();
}

void SelectCardMediator::RefreshView(CancellationToken token) {
    HidePrompt();
    InitHandPlayers();
    auto model = ZorvikFightModel::Ins();
    auto& items = View()->SelectCards;
    // Once the round is past the pick, only the holders are brought up to date; the cards stay as
    // set and no prompt appears.
    if (auto& round = model->BaseInfo.play.round; round && round->progressStage != RoundProgressStage::pickCard) {
        for (auto& item : items) item->RefreshCardIsSelect();
        return;
    }

    auto pick = CurrentPick();
    if (!pick) return SetVisible(false);
    auto player = model->GetPlayerData(pick->userId);
    if (!player) return ZorvikFightLog::UserIdError(pick->userId);
    for (size_t i = 0; i < items.size(); ++i) {
        // CurrentPick has made sure that there is a card for each item. The card goes in before
        // the refresh, which looks up its holder by id and needs the turn.
        items[i]->SetCard(pick->cards[i].card, player->IsSelf());
        items[i]->RefreshCardIsSelect();
    }
    if (!token.IsCancelled()) ShowPrompt(*pick, *player, token);
}

void SelectCardMediator::InitHandPlayers() {
    auto model = ZorvikFightModel::Ins();
    // An absent player gives an empty portrait address.
    auto portrait = [](const Held<PlayerData>& player) { return player ? player->User().portrait : ""; };
    View()->SelectHandPlayerFirst->Init(Self(), portrait(model->FirstPlayerInfo));
    View()->SelectHandPlayerSecond->Init(Self(), portrait(model->SecondPlayerInfo));
}

Held<IM_PickCardStartEvent> SelectCardMediator::CurrentPick() const {
    auto model = ZorvikFightModel::Ins();
    auto pick = model->GetEventInfo<IM_PickCardStartEvent>(IMEventType::pickCardStart);
    // An event with too few cards counts as none, because RefreshView indexes the cards by the
    // items on screen.
    if (!pick || pick->cards.size() < View()->SelectCards.size()) {
        ZorvikFightLog::DataIsNullError("IM_PickCardStartEvent");
        return nullptr;
    }
    // An event can still be there when the process has moved on. That is no error, so nothing is
    // logged, and the empty result makes RefreshView hide the screen.
    bool isPicking =
        model->FightProcess == ZorvikProcess::PickCardStart || model->FightProcess == ZorvikProcess::PickCard;
    return isPicking ? pick : nullptr;
}

void SelectCardMediator::ShowPrompt(const IM_PickCardStartEvent& pick, const PlayerData& player,
                                    CancellationToken token) {
    // Too late to pick: the prompt stays hidden, as RefreshView left it.
    if (int64_t now = TimeHelper::TimestampMs(); now >= pick.endTime)
        return ZorvikFightLog::TimeoutError("选牌阶段", now, pick.endTime);

    bool isOwn = player.IsSelf();
    auto text = View()->TextText_SelectCard;
    text->SetText(Game::Text(isOwn ? (player.IsFirst ? LanguageKey::YouPickFirst : LanguageKey::YouPick)
                                   : (player.IsFirst ? LanguageKey::PartnerPicksFirst : LanguageKey::PartnerPicks)));
    text->SetColor(isOwn ? ZorvikFightDefine::HighlightTextColor : Color{});
    // Covers the time before the start too: a token cancelled while the plate is still waiting
    // also drops the pending start.
    _cancellation = token.Register([this] { HidePrompt(); });
    // The plate appears only at the pick's start time on the server's clock. Times are copied into
    // the callback because the event is only borrowed here.
    _timerStart =
        AtServerTime(pick.startTime, [view = View(), start = pick.startTime, end = pick.endTime, token, isOwn] {
            view->Prompt->SetActive(true);
            view->TimerCount->ShowTimerCount(start, end, token, isOwn, view->Prompt);
        });
}

// The countdown stops with its plate.
void SelectCardMediator::HidePrompt() {
    _timerStart.Dispose();
    _cancellation.Dispose();
    // OnDestroy comes here as well, when the view may already be gone.
    if (View()) View()->Prompt->SetActive(false);
}

void SelectCardMediator::RefreshTimeCount(int seconds) {
    View()->TextText_SelectCardTimecount->SetText(Format("{}s", seconds));
    View()->TextText_SelectCardTimecount->Owner()->SetActive(true);
}

Sequence SelectCardMediator::SelectCardExitTween() {
    HidePrompt();
    auto& items = View()->SelectCards;
    // Finds the card that was left over, as of the last refresh. For taken, free, taken it gives
    // 1; if all are taken it falls back to 0, which the view still accepts.
    auto untaken = std::ranges::find_if(items, [](auto& item) { return !item->IsSelect(); });
    return View()->PlayHideTweenOnDealCard(untaken == items.end() ? 0 : int(untaken - items.begin()));
}

Ref<SelectHandPlayer> SelectCardMediator::HandPlayerOf(int64_t userId) const {
    auto player = ZorvikFightModel::Ins()->GetPlayerData(userId);
    // The visibility check here is what makes emotes and shortcuts do nothing on a hidden screen.
    if (!player || !Visible()) return {};
    return player->IsFirst ? View()->SelectHandPlayerFirst : View()->SelectHandPlayerSecond;
}

void SelectCardMediator::ShowShortcut(const std::string& tip, int64_t userId) {
    if (auto player = HandPlayerOf(userId)) player->ShowShortcut(tip);
}

void SelectCardMediator::ShowEmote(const IM_EMOTE& emote) {
    if (HandPlayerOf(emote.userId)) Forget(FetchAndShow(emote));
}

// The emote is taken by value, since the caller's reference may not outlive the wait for the
// files.
Task<> SelectCardMediator::FetchAndShow(IM_EMOTE emote) {
    auto token = Token();
    auto fetch = Fight::Command<GetEmotionResourceCommand>(token)->Execute(emote.emoteId, emote.resultFileName);
    auto files = co_await Attach(fetch, token);
    // Looked up again, because the screen may have been hidden during the fetch.
    if (auto player = HandPlayerOf(emote.userId)) player->ShowEmoji(emote, files);
}

} // namespace Zorvik
