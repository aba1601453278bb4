/*
 * Turns the advice for the running fight into one move that a hand can make on the screen.
 * NextMove checks that fight and screen are ready, and Follow passes the advice to the function
 * that looks up what has to be touched. That lookup happens at once, while the taps, drags and
 * waits happen only when the move's `make` is called with a hand. An empty result means that
 * nothing can be done at present, so the caller may ask again later.
 */
#include "Zorvik/Moves/GoodPlayer.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/SnippetOption.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/GameChallengeMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "engine/core/Format.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "fightsync/Contexts/RemoteModel.h"
#include "setup/hand/VisibleObjects.h"
#include "standins/games/zorvik/ZorvikStandIn.h"
#include "standins/games/zorvik/fight/Advice.h"
#include <algorithm>

namespace Zorvik {

namespace {

using GoodPlayer::Move;
using Setup::Hand;
using StandIns::SongPad;
using StandIns::CatBand::Arena::Advice;

// For a panel to come in, or a request to be answered.
constexpr double Moment = 0.5;

// All four tests must hold at the object's centre or for the object itself. The alpha keeps out a
// panel that is still fading in: at 0.5 its keys are visible but not yet in reach.
bool IsInReach(Ref<SceneObject> object) {
    return object->ActiveInScene() && CanvasGroup::AlphaOf(*object) > 0.99f &&
           CanvasGroup::AllowsInteraction(*object) && !Setup::CoverOf(*object, Gestures::CenterOf(object));
}

// Several visible objects may have the name. The first one in reach is taken, and null means that
// there is none.
Ref<SceneObject> KeyInReach(std::string_view name) {
    for (auto key : Setup::FindVisible(name))
        if (IsInReach(key)) return key;
    return nullptr;
}

// Starts from the game screen, so that must exist; NextMove makes sure of it.
Ref<SceneObject> CardInReach(int cardId) {
    for (auto card : FightScreens::Game()->ViewObject()->GetAllInChildren<GameCard>())
        if (card->CardId() == cardId && IsInReach(card->Owner())) return card->Owner();
    return nullptr;
}

Ref<SceneObject> SnippetInReach(int snippetId) {
    for (auto option : FightScreens::Challenge()->ViewObject()->GetAllInChildren<SnippetOption>())
        if (option->SnippetId() == snippetId && IsInReach(option->Owner())) return option->Owner();
    return nullptr;
}

void TapAndWait(Hand& hand, const Setup::Place& place, double seconds = Moment) {
    hand.Tap(place);
    hand.Wait(seconds);
}

// A null key gives no move, so a lookup's result can be passed in unchecked.
std::optional<Move> TapMove(std::string hint, Ref<SceneObject> key) {
    if (!key) return {};
    return Move{std::move(hint), [key](Hand& hand) { TapAndWait(hand, key); }};
}

std::optional<Move> Pick(const Advice& advice) {
    auto card = CardInReach(advice.cardId);
    if (!card) return {};
    return Move{advice.hint, [card](Hand& hand) {
                    // Confirming is a second tap, and the card gets a full second before it, twice
                    // the usual wait.
                    TapAndWait(hand, card, 2 * Moment);
                    TapAndWait(hand, "Btn_ConfirmSelect");
                }};
}

// Both ends of the drag must be in reach, or there is no move.
std::optional<Move> Play(const Advice& advice) {
    auto card = CardInReach(advice.cardId), target = CardInReach(advice.targetCardId);
    if (!card || !target) return {};
    return Move{advice.hint, [card, target](Hand& hand) {
                    hand.Drag({card, target}, Moment);
                    hand.Wait(Moment);
                }};
}

std::optional<Move> Answer(const Advice& advice) {
    // An answerId of 2 looks for the key "Option2".
    auto key = KeyInReach(Format("Option{}", advice.answerId));
    if (!key) return {};
    return Move{advice.hint, [key](Hand& hand) {
                    // A question's first second is for listening.
                    hand.Wait(1.2);
                    TapAndWait(hand, key);
                }};
}

// In time, but before the pad would help.
void SingToTheEnd(Hand& hand, SongPad& pad) {
    // Tested afresh after each tap, since the pad may have closed or the take ended in the
    // meantime.
    while (pad.IsOpen() && pad.Current() && !pad.Current()->IsOver()) {
        auto& take = *pad.Current();
        // Read before the tap, while the number of notes in the take is still the index of the one
        // about to be tapped. The shorter time wins: a note of 900 ms with a hintMs of 1000 gives
        // 750 ms.
        int ms = std::min(take.Tune().notes[take.Notes().size()].ms, take.Tune().hintMs * 3 / 4);
        TapAndWait(hand, Format("Pad{}", EnumName(take.RightStep())), ms / 1000.0);
    }
}

// A pad that scores by itself stays shut, and then there is only Submit to press.
std::optional<Move> SingSnippet(SongPad& pad) {
    // An open pad must have its keys in reach too, and PadSame is tested on behalf of them all.
    if (!KeyInReach("SubmitBtn") || (pad.IsOpen() && !KeyInReach("PadSame"))) return {};
    // The pad is held by reference, so the move must not outlive the world that it came from.
    return Move{"sing the snippet, and submit it", [&pad](Hand& hand) {
                    // The game questions a take that is shorter.
                    constexpr double ShortestTake = 5.2;
                    // Counted from before the first note, so singing uses up part of it. After 4
                    // seconds of singing 1.2 are left to wait; after 6 the wait is still one
                    // Moment.
                    double end = frame.RealTime() + ShortestTake;
                    SingToTheEnd(hand, pad);
                    hand.Wait(std::max(end - frame.RealTime(), Moment));
                    TapAndWait(hand, "SubmitBtn");
                }};
}

std::optional<Move> SingSong(const Advice& advice, SongPad& pad) {
    auto& titles = pad.Titles();
    auto title = std::ranges::find(titles, advice.songId, [](auto& title) { return title.song->id; });
    // The keys count from 1, so the third title is on "PadTitle3". An unknown song gives a number
    // one past the last title, and the test below turns it away.
    auto key = KeyInReach(Format("PadTitle{}", title - titles.begin() + 1));
    if (title == titles.end() || !key) return {};
    return Move{advice.hint, [key, &pad](Hand& hand) {
                    TapAndWait(hand, key);
                    SingToTheEnd(hand, pad);
                    hand.Wait(Moment);
                }};
}

std::optional<Move> Follow(const Advice& advice, SongPad& pad) {
    switch (advice.deed) {
    case Advice::Pick: return Pick(advice);
    case Advice::Play: return Play(advice);
    case Advice::Pass: return TapMove(advice.hint, KeyInReach("NoPlay"));
    // For this deed `songId` carries the id of a snippet.
    case Advice::Choose: return TapMove(advice.hint, SnippetInReach(advice.songId));
    case Advice::Sing: return SingSnippet(pad);
    case Advice::Answer: return Answer(advice);
    case Advice::SingSong: return SingSong(advice, pad);
    case Advice::Revive: return TapMove(advice.hint, KeyInReach("Btn_Revive"));
    case Advice::GiveUp: return TapMove(advice.hint, KeyInReach("Btn_GiveUp"));
    }
    return {};
}

// With message 12 as the fight's last and 11 as the newest one completed here, the screen is still
// behind and this is false.
bool HasBeenShown(int messageNumber) {
    return !FightManager::Ins()->IsShowing() &&
           Fight::Model<TBS::RemoteModel>()->LocalCompetedNewestNum() == messageNumber;
}

} // namespace

std::optional<Move> GoodPlayer::NextMove(StandIns::World& world) {
    if (!FightScreens::Game()) return {};
    auto* fight = world.games.Get<StandIns::ZorvikStandIn>().fights.Running();
    // Without a running fight the only move left is to sing, and only while the voice is being
    // scored.
    if (!fight) return world.host.voice.listening.Scored() ? SingSnippet(world.songPad) : std::nullopt;
    // Until the phase has started and its messages have been shown, a move would rest on a state
    // that the screen does not show yet.
    if (!fight->HasPhaseStarted() || !HasBeenShown(fight->LastNumber())) return {};
    auto advice = Advise(*fight);
    return advice ? Follow(*advice, world.songPad) : std::nullopt;
}

} // namespace Zorvik
