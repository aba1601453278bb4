#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/GameChallengeView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

class PlayerMediator;
class SingCardMediator;
class ChallengeCardMediator;
class SongQuizCardMediator;
class SingerCardMediator;
class SingingMediator;

// How the challenge screen comes. Without input it is not seen either.
struct ChallengeEntrance {
    bool interactable = false;
    // The panel stands open at once.
    bool isResetShow = false;
    // The cards go first.
    bool isCloseAllView = true;
};

// The screen that lies over the table during a challenge: a panel with one of five cards, and seats of its own.
class GameChallengeMediator : public MediatorOf<GameChallengeView> {
public:
    // Empty until InitData.
    Held<Zorvik::PlayerMediator> PlayerMediator() const { return _player; }
    Held<Zorvik::SingCardMediator> SingCardMediator() const { return _singCard; }
    Held<Zorvik::ChallengeCardMediator> ChallengeCardMediator() const { return _challengeCard; }
    Held<Zorvik::SongQuizCardMediator> SongQuizCardMediator() const { return _songQuizCard; }
    Held<Zorvik::SingerCardMediator> SingerCardMediator() const { return _singerCard; }
    Held<Zorvik::SingingMediator> SingingMediator() const { return _singing; }

    // Fills the seats and hides all cards. A later call keeps their mediators, so that a take outlives a snapshot.
    void InitData();
    void Show(bool isShow, ChallengeEntrance entrance = {});
    // Without input the screen is not seen either.
    void SetInteractable(bool interactable);
    // The seats.
    void RefreshView(CancellationToken token);
    void ResetAllView();
    // For a singer whom the voice room does not hear: the partner in the guide.
    void ShowVoiceEffect(bool isFirst, bool isShow);

private:
    void ConnectParts();

    Held<Zorvik::PlayerMediator> _player;
    Held<Zorvik::SingCardMediator> _singCard;
    Held<Zorvik::ChallengeCardMediator> _challengeCard;
    Held<Zorvik::SongQuizCardMediator> _songQuizCard;
    Held<Zorvik::SingerCardMediator> _singerCard;
    Held<Zorvik::SingingMediator> _singing;
};

} // namespace Zorvik
