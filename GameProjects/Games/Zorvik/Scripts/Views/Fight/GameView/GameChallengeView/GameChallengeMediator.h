#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/GameChallengeView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

class PlayerMediator;
class SingCardMediator;
class ChallengeCardMediator;
class SongQuizCardMediator;
class SingerCardMediator;
class SingingMediator;

// PENDING
class GameChallengeMediator : public MediatorOf<GameChallengeView> {
public:
    void SetInteractable(bool /*interactable*/) {}
    Held<Zorvik::PlayerMediator> PlayerMediator() const { return _player; }
    Held<Zorvik::SingCardMediator> SingCardMediator() const { return _singCard; }
    Held<Zorvik::ChallengeCardMediator> ChallengeCardMediator() const { return _challengeCard; }
    Held<Zorvik::SongQuizCardMediator> SongQuizCardMediator() const { return _songQuizCard; }
    Held<Zorvik::SingerCardMediator> SingerCardMediator() const { return _singerCard; }
    Held<Zorvik::SingingMediator> SingingMediator() const { return _singing; }
    void InitData();
    void Show(bool isShow, bool /*interactable*/, bool /*isResetShow*/, bool /*isCloseAllView*/) { SetVisible(isShow); }
    void RefreshView(CancellationToken /*token*/) {}

private:
    Held<Zorvik::PlayerMediator> _player;
    Held<Zorvik::SingCardMediator> _singCard;
    Held<Zorvik::ChallengeCardMediator> _challengeCard;
    Held<Zorvik::SongQuizCardMediator> _songQuizCard;
    Held<Zorvik::SingerCardMediator> _singerCard;
    Held<Zorvik::SingingMediator> _singing;
};

} // namespace Zorvik
