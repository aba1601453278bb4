/*
 * Plays the shows of the card table: picking, taking turns, playing a card, erasing lines and
 * using props. Each show first checks that its event is there, and those tied to a player stop if
 * that player is not found. The usual path is to write the change to the model, play the tweens,
 * and then redraw the table or the seats from the model, so that the final picture does not appear
 * before its animation. Tweens that are awaited set the pace, while detached ones run beside them.
 */
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/TableShowCommands.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/Skeleton/BossControl.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightBossUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"

namespace Zorvik {

namespace {

// Into the cells of the cards that have gone.
Task<> DealNewCards(std::vector<ZorvikCardInfo> newCards, CancellationToken token) {
    // The table is refreshed twice: once before the tween to prepare the cells, and once after it
    // to settle the result. The cards are taken by value, as they are needed across the wait.
    auto table = FightScreens::Table();
    table->RefreshView(false);
    co_await Shown(table->ShowAddNewCardsTween(newCards, token), token);
    table->RefreshView(true);
}

} // namespace

Task<> PickCardStartShowCommand::Show(Held<IM_PickCardStartEvent> event, bool isPlayTween) {
    if (!IsEventPresent(bool(event), "IM_PickCardStartEvent")) co_return;
    // The process is set before the player is looked up, so the phase changes even for a user who
    // is not found.
    ZorvikFightModel::Ins()->SetFightProcess(ZorvikProcess::PickCardStart);
    auto player = PlayerOfEvent(event->userId);
    if (!player) co_return;

    FightScreens::Details()->Close();
    // The table is blocked for the user whose pick it is and open for the other.
    FightScreens::Table()->SetInteractable(!player->IsSelf());
    co_await Played(FightScreens::Game()->ShowSelectCardStartTween(isPlayTween, Token()));
}

// Announces a turn and then opens it. For a repeated turn the tweens, the banner and the reset of
// the dragged card are skipped, so a card that the player is holding stays in hand, but the seats
// and the glow are still brought up to date.
Task<> PreparePlayCardShowCommand::Show(Held<IM_PreparePlayCardEvent> event, bool isPlayTween,
                                        bool isUpdatePlayCardTime) {
    if (!IsEventPresent(bool(event), "IM_PreparePlayCardEvent")) co_return;
    auto model = ZorvikFightModel::Ins();
    model->SetFightProcess(ZorvikProcess::PlayCard);
    auto player = PlayerOfEvent(event->userId);
    if (!player) co_return;

    auto seats = FightScreens::Seats();
    auto table = FightScreens::Table();
    seats->RefreshView(Token());
    table->SetInteractable(true);
    if (!isUpdatePlayCardTime) {
        seats->ResetGameCardDragState();
        FightScreens::Details()->Close();
        co_await Played(FightScreens::Game()->ShowSelectCardEndTween(isPlayTween, Token()));
        co_await Played(FightScreens::Banners()->ShowRoundBroadcast(BroadcastMediator::RoundBroadcastType::PlayCard,
                                                                    Token(), event->userId));
    }
    // Comes after the awaited tween and banner, so the seat is blocked when the announcement is
    // over.
    seats->SetNonInteractable(event->userId);
    // The round's last chance.
    if (!player->IsFirst && !model->IsCurrentRoundBossDamage())
        FightScreens::Boss()->SetDefaultAnimation(EBossAnimationType::readytoattack);
    // The glow and the guide are for the player whose turn it is; the partner's screen goes
    // without them.
    if (player->IsSelf()) {
        table->PlayAllCardGlowAnimate(Token());
        table->ShowFirstPlayCardGuide();
        FightScreens::Bar()->RefreshView(false);
    }
}

// Ends a turn. The dragged card is reset and the seats are opened again before the flight, whoever
// has played.
Task<> PlayCardFinishedShowCommand::Show(Held<IM_PlayCardFinishedEvent> event, bool isPlay) {
    if (!IsEventPresent(bool(event), "IM_PlayCardFinishedEvent")) co_return;
    auto player = PlayerOfEvent(event->userId);
    if (!player) co_return;

    auto seats = FightScreens::Seats();
    auto table = FightScreens::Table();
    FightScreens::Details()->Close();
    seats->ResetGameCardDragState();
    seats->SetInteractable();
    // The own card has been moved by the player.
    if (player->IsSelf()) {
        table->StopAllCardGlowAnimate();
        ZorvikFightModel::Ins()->ResetPropUseState();
        // The flight needs both a played card and a target. A move that was made by timeout, with
        // isTimeout 1, goes straight to the redraw.
        FightScreens::Bar()->RefreshView(false);
    } else if (isPlay && event->isTimeout != 1 && event->playedCard && event->targetCard) {
        co_await Played(FightScreens::Game()->PlayOrReturnCardToHandTween(event->playedCard->cardId,
                                                                          event->targetCard->cardId, true, Token()));
    }
    // Redrawn after the flight. Done earlier, the card would already lie in its place while it is
    // still flying.
    table->RefreshView(true);
    seats->RefreshView(Token());
}

Task<> CardEraseShowCommand::Show(Held<IM_CardEraseEvent> event, bool isFirst) {
    // A wave without new cards is handled like a missing event and shows nothing.
    if (!IsEventPresent(event && !event->newCards.empty(), "IM_CardEraseEvent")) co_return;
    auto table = FightScreens::Table();
    // With tweens off a redraw is enough. The local sync below is then skipped, since it serves
    // the step-by-step show.
    if (!ZorvikFightModel::Ins()->IsPlayTween()) co_return table->RefreshView(true);

    // The model is written before the tweens, and the call hands back what they still need: the
    // boss as it was, from which the loss of blood is shown, and the cards to deal.
    auto [bossBefore, newCards] = ZorvikFightModel::Ins()->SyncLocalData(*event);
    Forget(FightScreens::Seats()->ShowAttack(isFirst, Token()));
    // A combo of 1 is a plain wave and gets no combo sign; it begins at 2. The sign runs beside
    // the burst and does not delay it.
    if (event->combo >= 2) Forget(table->ShowCardEraseComboTween(event->combo, Token()));
    // These steps wait for one another: the lines burst, the boss loses blood, and the new cards
    // are dealt last.
    co_await Played(table->ShowCardEraseTween(event->combo, Token()));
    co_await Played(FightScreens::Game()->ShowBossBloodChangeTween(bossBefore, event->eraseInfo, isFirst, Token()));
    co_await DealNewCards(newCards, Token());
}

Task<> EraserUsedShowCommand::Show(Held<IM_EraserUsedEvent> event, int64_t userId, IM_PropInfo prop) {
    if (!IsEventPresent(bool(event), "IM_EraserUsedEvent") || !PlayerOfEvent(userId)) co_return;
    auto table = FightScreens::Table();
    if (!ZorvikFightModel::Ins()->IsPlayTween()) co_return table->RefreshView(true);

    auto newCards = ZorvikFightModel::Ins()->SyncLocalData(*event);
    // The prop decides which erase tween is played. With another type neither runs, but the new
    // cards are still dealt.
    if (prop.type == ZorvikPropType::hammer)
        co_await Played(table->ShowHammerEraseTween(event->erasedCardIds, Token()));
    if (prop.type == ZorvikPropType::eraser)
        co_await Played(table->ShowEraserEraseTween(event->erasedCardIds, Token()));
    co_await DealNewCards(newCards, Token());
}

Task<> SwapCardUsedShowCommand::Show(Held<IM_SwapCardUsedEvent> event, int64_t userId) {
    if (!IsEventPresent(bool(event), "IM_SwapCardUsedEvent")) co_return;
    auto player = PlayerOfEvent(userId);
    if (!player) co_return;

    // The swap must be written first, because the card read next is the new one. If the player
    // holds no card after it, value() throws.
    ZorvikFightModel::Ins()->SyncLocalData(*event, userId);
    auto card = player->CurrentCard.value();
    auto seats = FightScreens::Seats();
    seats->StopCardFloatTween();
    if (player->IsSelf())
        Forget(FightScreens::Details()->ShowChangeCardTween(card, Token(), event->isCloseSwapCardPanel));
    co_await Played(seats->View()->ChangeCardTween(player->IsFirst, card, Token()));
    seats->RefreshView(Token());
}

} // namespace Zorvik
