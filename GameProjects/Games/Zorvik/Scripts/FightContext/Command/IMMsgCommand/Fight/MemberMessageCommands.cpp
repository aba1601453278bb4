/*
 * Handles messages that skip the frame queue and change the screen as soon as they arrive. A
 * member change goes into the fight model first, and the seats are then redrawn from it. Emotes
 * and chat lines change no model and go straight to the places where players are drawn.
 */
#include "Zorvik/Scripts/FightContext/Command/IMMsgCommand/Fight/MemberMessageCommands.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardMediator.h"
#include "foundation/Log.h"

namespace Zorvik {

namespace {

// The players sit in three places, and the one that is in sight shows a bubble.
void AtEveryPlace(auto show) {
    // The places have different types, hence the generic callback. One that is not there is passed
    // over.
    if (auto seats = FightScreens::Seats()) show(seats);
    if (auto seats = FightScreens::ChallengeSeats()) show(seats);
    if (auto pick = FightScreens::Pick()) show(pick);
}

} // namespace

void MemberChangeCommand::OnMessage(const IM_MemberChangeInfo& change, const TIMServerMessage&) {
    auto model = ZorvikFightModel::Ins();
    // Dropped while a snapshot is being handled, before the own player is known, and when the
    // message belongs to another play.
    if (!model || !model->SelfPlayerInfo || model->IsOnSnapshot || change.baseInfo.play.playId != model->PlayId())
        return;

    model->UpdateMemberChange(change.baseInfo);
    FightScreens::RefreshPlayerState();
}

void EmoteCommand::OnMessage(const IM_EMOTE& emote, const TIMServerMessage&) {
    AtEveryPlace([&](auto place) { place->ShowEmote(emote); });
}

void MemberChatCommand::OnMessage(const IMSendContentChat& chat, const TIMServerMessage&) {
    if (chat.userId == Game::UserId()) return;
    auto model = ZorvikFightModel::Ins();
    if (!model) return Log::Warning(this, "fightModel is null");
    if (!model->MemberPlayerInfo) return Log::Warning(this, "MemberPlayerInfo is null");
    // The host may never have left the group of an earlier fight.
    if (chat.userId != model->MemberPlayerInfo->UserId()) return;
    AtEveryPlace([&](auto place) { place->ShowShortcut(chat.message, chat.userId); });
}

} // namespace Zorvik
