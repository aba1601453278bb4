#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/GameChallengeMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/ChallengeCardView/ChallengeCardMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SingCardView/SingCardMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/SongQuizCardMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

// PENDING
void GameChallengeMediator::InitData() {
    if (_player) return;
    _player = ViewHelper::ConnectMediator<Zorvik::PlayerMediator>(Self(), View()->PlayerView);
    _singCard = ViewHelper::ConnectMediator<Zorvik::SingCardMediator>(Self(), View()->SingCardView);
    _challengeCard = ViewHelper::ConnectMediator<Zorvik::ChallengeCardMediator>(Self(), View()->ChallengeCardView);
    _songQuizCard = ViewHelper::ConnectMediator<Zorvik::SongQuizCardMediator>(Self(), View()->SongQuizCardView);
    _singerCard = ViewHelper::ConnectMediator<Zorvik::SingerCardMediator>(Self(), View()->SingerCardView);
    _singing = ViewHelper::ConnectMediator<Zorvik::SingingMediator>(Self(), View()->SingingView);
}

} // namespace Zorvik
