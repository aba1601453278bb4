/*
 * Connects the seats, the four cards and the singing part to the challenge screen and switches
 * them together. InitData has to come before the other calls, because they use the connected
 * mediators without a check. Show deals with the screen as a whole; which card lies on it is
 * decided by the caller through that card's mediator.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/GameChallengeMediator.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Zorvik/Scripts/Views/Fight/GameView/ChallengeCardView/ChallengeCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingCardView/SingCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/SongQuizCardMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

void GameChallengeMediator::InitData() {
    // The seats stand for all the parts, as ConnectParts sets them together. It must run before
    // the two calls below, which use them.
    if (!_player) ConnectParts();
    RefreshView(Token());
    ResetAllView();
}

void GameChallengeMediator::ConnectParts() {
    _player = ViewHelper::ConnectMediator<Zorvik::PlayerMediator>(Self(), View()->PlayerView);
    _singCard = ViewHelper::ConnectMediator<Zorvik::SingCardMediator>(Self(), View()->SingCardView);
    _challengeCard = ViewHelper::ConnectMediator<Zorvik::ChallengeCardMediator>(Self(), View()->ChallengeCardView);
    _songQuizCard = ViewHelper::ConnectMediator<Zorvik::SongQuizCardMediator>(Self(), View()->SongQuizCardView);
    _singerCard = ViewHelper::ConnectMediator<Zorvik::SingerCardMediator>(Self(), View()->SingerCardView);
    _singing = ViewHelper::ConnectMediator<Zorvik::SingingMediator>(Self(), View()->SingingView);
}

void GameChallengeMediator::Show(bool isShow, ChallengeEntrance entrance) {
    SetInteractable(entrance.interactable);
    // By default this hides whatever card is open, so a card has to be shown after this call, or
    // isCloseAllView must be false.
    if (entrance.isCloseAllView) ResetAllView();
    View()->ChallengeBg->Owner()->SetActive(isShow);
    _player->Show(isShow, entrance.isResetShow);
    SetVisible(isShow);
    if (entrance.isResetShow) View()->ResetShowAll();
}

void GameChallengeMediator::SetInteractable(bool interactable) { ShowContent(View()->HostCanvasGroup, interactable); }

void GameChallengeMediator::RefreshView(CancellationToken token) { _player->RefreshView(token); }

void GameChallengeMediator::ResetAllView() {
    _singCard->Show(false);
    _challengeCard->Show(false);
    _songQuizCard->Show(false);
    _singerCard->Show(false);
    _singing->Show(false);
}

// The seat is chosen by isFirst, while the singing part has a single effect and is told only
// whether to show it.
void GameChallengeMediator::ShowVoiceEffect(bool isFirst, bool isShow) {
    _player->ShowVoiceEffect(isFirst, isShow);
    _singing->ShowVoiceEffect(isShow);
}

} // namespace Zorvik
