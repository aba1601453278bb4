#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"
#include "engine/tasks/Cancellation.h"

namespace Zorvik {

class BroadcastMediator;
class CardDetailsMediator;
class CardListMediator;
class ChallengeCardMediator;
class FightBossUI;
class FunctionMediator;
class GameChallengeMediator;
class GameMediator;
class PlayerMediator;
class SelectCardMediator;
class SingCardMediator;
class SingerCardMediator;
class SingingMediator;
class SongQuizCardMediator;

// The parts of the running fight's screen. Each is empty while the screen is not there.
namespace FightScreens {

Held<GameMediator> Game();
Ref<FightBossUI> Boss();
Held<CardListMediator> Table();
Held<PlayerMediator> Seats();
Held<SelectCardMediator> Pick();
Held<FunctionMediator> Bar();
Held<CardDetailsMediator> Details();
Held<BroadcastMediator> Banners();

Held<GameChallengeMediator> Challenge();
Held<PlayerMediator> ChallengeSeats();
Held<SingCardMediator> SingCard();
Held<ChallengeCardMediator> ChallengeCard();
Held<SongQuizCardMediator> QuizCard();
Held<SingerCardMediator> SingerCard();
Held<SingingMediator> Singing();

// Loads what is missing, and fills it from the model.
void Open(CancellationToken token);
void ShowAllViews();
void CloseAllViews();
// The card's details, the revive panel and all masks.
void CloseAllDialog();
// Bring the table, or the challenge, to the model's state without a show.
Task<> SyncGameView(CancellationToken token);
void SyncChallengeView(CancellationToken token, bool isCloseAllView);
// Connections and microphones.
void RefreshPlayerState();
// The model's moon: its surroundings, which a device that is low on memory does without, and its badge.
void ShowMoon();
// The boss falls, with its last words.
Task<> ShowBossBeaten(CancellationToken token);
// The fight takes the place of the home, and fetches what the shop sells in it.
void LeaveHome();
void CloseSelectScreen();

} // namespace FightScreens

// A short one, unless the player has switched that off.
void Vibrate();

// Waits for an animation. One that another has cut short counts as shown. The token's cancellation always raises,
// for a snapshot or the fight's end follows it, and what was to be shown next is out of date.
template <class T> Task<> Shown(Task<T> animation, CancellationToken token) {
    co_await Quiet(animation);
    token.ThrowIfCancelled();
}
// Waits, in game time, until the server's clock should have reached the stamp.
Task<> WaitForServerTime(int64_t stampMs, CancellationToken token);
// Calls then, or inside this call when the stamp is past.
[[nodiscard]] Subscription AtServerTime(int64_t stampMs, std::function<void()> action);

} // namespace Zorvik
