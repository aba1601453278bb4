/*
 * Lets a player use a prop and tells the game what came of it. UseProp checks the request, Spend
 * takes the prop and counts it, and ShowProp changes the battle and sends the result. Guide vocals
 * branch off early, for they belong to the singing and leave the table alone. The user's stock
 * lives in the profile, while a partner's is worked out from the counts kept for the fighter; the
 * same counts tell what a save has to give back.
 */
#include "standins/games/zorvik/fight/Fight.h"

namespace StandIns::CatBand::Arena {
namespace {

Json PropName(PropId prop) {
    // The fight numbers the props' types otherwise than the shop.
    int type = prop == Hammer ? 0 : prop == Eraser ? 1 : prop == GuideVocal ? 3 : 4;
    return Json::Object{{"propId", int(prop)}, {"type", type}};
}

Json PropReply(const Json& record, bool isFree) {
    return Json::Object{
        {"isFree", int(isFree)}, {"availableNum", record["availableNum"]}, {"usedNum", record["usedNum"]}};
}

} // namespace

Json Fight::UseProp(Seat seat, int64_t propId, int64_t cardId) {
    auto* prop = FindProp(propId);
    Require(prop);
    if (prop->id == GuideVocal) return UseGuideVocal(seat);

    auto cell = _battle.now.table.CellOf(cardId);
    // A swap concerns the hand, so it alone may come without a card on the table. The checks stand
    // before Spend, because a refusal after it would leave the prop spent.
    Require(IsIn(Phase::Turn) && seat == Mover() && (cell || prop->id == Swap));
    Spend(seat, prop->id);
    // The 0 is a mere filler: only a swap can lack a cell, and ShowProp doesn't read the cell for
    // it.
    ShowProp(prop->id, cell.value_or(0));
    return PropReply(PropRecord(seat, prop->id), false);
}

Json Fight::UseGuideVocal(Seat seat) {
    Require(IsIn(Phase::Singing) && seat == _snippets.singer);
    // Free uses go first: if the parameter is 2, the first two cost nothing and the third is taken
    // from the stock.
    if (auto& used = FighterAt(seat).freeGuideVocals; used < Parameter("G_031")) {
        ++used;
        return PropReply(FreeGuideVocals(seat), true);
    }
    Spend(seat, GuideVocal);
    return PropReply(PropRecord(seat, GuideVocal), false);
}

void Fight::Spend(Seat seat, PropId prop) {
    // Both refusals come before the first change, so a refused prop costs nothing. The limit is
    // named first when both apply.
    if (!_battle.AllowsProp(seat, prop)) throw Refused(Refused::LimitReached);
    if (Stock(seat, prop) < 1) throw Refused(Refused::NoProp);
    if (seat == UserSeat()) backstage.Change([&](Profile& user) { --user.props[prop]; });
    ++FighterAt(seat).propsInFight[prop];
    ++FighterAt(seat).propsInRound[prop];
}

void Fight::ShowProp(PropId prop, int cell) {
    // Copied before the prop acts, so that the message shows the standing the prop was used on and
    // its events tell the change.
    auto before = _battle.now;
    Show show;
    if (prop == Swap) {
        auto card = _battle.SwapHand();
        // Another swap is offered only if the new card has no line on the table and the limit,
        // with this swap already counted, allows one more.
        bool maySwapOn = !_battle.now.table.HasLineFor(card.cardType) && _battle.AllowsProp(Mover(), Swap);
        show.Add("swapCardUsed", Json::Object{{"newCard", Json::From(card)}, {"isCloseSwapCardPanel", int(!maySwapOn)}},
                 Shown::Swapping);
    } else if (prop == Hammer) {
        show.Add("hammerUsed", Json::From(_battle.Knock(cell)), Shown::HammerOrEraser);
    } else {
        // What is left here is the eraser, since UseProp sends guide vocals another way.
        show.Add("eraserUsed", Json::From(_battle.RubOut(cell)), Shown::HammerOrEraser);
    }
    EraseLines(show);

    if (_battle.BossIsDead()) {
        AwaitShow(Phase::Aftermath, show, [this] { AfterRound({}); });
        // A turn that nobody will play, for without one the game would have no deadline.
        show.Add("preparePlayCard", Json::Object{{"userId", IdOf(Mover())},
                                                 {"startTime", TimeIn(show.lead)},
                                                 {"endTime", TimeIn(show.lead + Parameter("G_008"))}});
    } else {
        OpenTurn(show);
    }
    Tell("PROP_USED", show, Json::Object{{"userId", IdOf(Mover())}, {"prop", PropName(prop)}}, &before);
}

int Fight::Stock(Seat seat, PropId prop) const {
    // Spend has already lowered the user's stock. A partner's is what was brought less what was
    // used, so after one swap it is 1 - 1 = 0.
    if (seat == UserSeat()) return backstage.User().Stock(prop);
    // A partner brings one swap and one hammer.
    return (prop == Swap || prop == Hammer) - CountOf(_battle.now.fighters[seat].propsInFight, prop);
}

Json Fight::PropRecord(Seat seat, PropId prop) const {
    auto& fighter = _battle.now.fighters[seat];
    return Json::Object{{"prop", PropName(prop)},
                        {"availableNum", Stock(seat, prop)},
                        {"usedNum", CountOf(fighter.propsInFight, prop)},
                        {"currentRoundUsedNum", CountOf(fighter.propsInRound, prop)}};
}

Json Fight::FreeGuideVocals(Seat seat) const {
    int used = _battle.now.fighters[seat].freeGuideVocals;
    return Json::Object{{"prop", PropName(GuideVocal)},
                        {"availableNum", int(Parameter("G_031")) - used},
                        {"usedNum", used},
                        {"currentRoundUsedNum", 0}};
}

void Fight::ReturnPropsSinceCheckpoint() {
    backstage.Change([this](Profile& user) {
        // Only the difference returns: with 3 used in the fight, 1 of them before the checkpoint,
        // the user gets 2 back. Free guide vocals are not in these counts and return nothing.
        for (auto [prop, used] : FighterAt(UserSeat()).propsInFight)
            user.props[prop] += used - CountOf(_checkpoint.fighters[UserSeat()].propsInFight, prop);
    });
}

} // namespace StandIns::CatBand::Arena
