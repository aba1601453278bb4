/*
 * Runs the last screen of a battle from its entrance until it is gone. SetData fills both cards,
 * plays the own sprite's entrance and then waits for the end of the mediator's life, so its task
 * spans the whole stay. The keys' handlers run beside it; share and return look at
 * _isPlayingTween, which SetData holds for the length of the entrance.
 */
#include "Tovrin/Scripts/Views/InGame/SettleView/FightSettleView/FightDetailsMediator.h"
#include "GameLauncher/Command/CommonBridgeCommand/ShareCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/UserCommands.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "Tovrin/Scripts/FightContext/Command/FightCommands.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/media/Pictures.h"
#include "engine/tasks/Background.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Tovrin {

void FightDetailsMediator::OnLoaded() {
    OnClick(View()->Btn_Attention, [this] { Forget(OnClickAttentionBtn()); });
    OnClick(View()->Btn_Share, [this] { Forget(OnClickShareBtn()); });
    OnClick(View()->Btn_Return, [this] { OnClickReturnBtn(); });
}

void FightDetailsMediator::OnDestroy() {
    // Still empty if the sprite had no skeleton or no voice, and then there is nothing to stop.
    if (!_playAudioName.empty()) Game::Command<StopTRTCLocalSoundCommand>()->Execute(_playAudioName);
}

Task<> FightDetailsMediator::SetData(FightDetailsData data, CancellationToken cancelToken, std::string playId,
                                     std::string qrCodeLink) {
    auto life = Token();
    _playId = std::move(playId);
    _qrCodeLink = std::move(qrCodeLink);
    auto& [own, rival] = data.detailDataArray;
    View()->Titles.at(size_t(data.gameResult))->SetActive(true);
    View()->SelfDetailsItem->SetData(own, Self(), true);
    View()->OtherDetailsItem->SetData(rival, Self(), false);
    // Has to follow the own card's SetData, which chooses the picture and whether it is enabled.
    View()->SpriteIcon->SetSprite(View()->SelfDetailsItem->SpriteIcon->GetSprite());
    View()->SpriteIcon->SetEnabled(View()->SelfDetailsItem->SpriteIcon->Enabled());
    // With equal ids there is nobody to follow: _otherUser stays empty and the key keeps the state
    // it has in the view.
    if (rival.user.userId != own.user.userId) {
        _otherUser = rival.user;
        auto status = Game::Command<GetUserFollowStatus>()->Execute(rival.user.userId);
        View()->Btn_Attention->Owner()->SetActive(status == EUserFollowStatus::NoFollow);
    }

    _isPlayingTween = true;
    co_await ShowOwnSprite(own.spriteId, data.gameResult, cancelToken);
    _isPlayingTween = false;
    // The end of `life` completes this wait normally, while cancelToken cancels it.
    co_await Attach(Wait::UntilCancelled(life), cancelToken);
}

Task<> FightDetailsMediator::ShowOwnSprite(int spriteId, EGameResult gameResult, CancellationToken token) {
    using enum EElfAnimationType;
    // In the order of EGameResult, so a draw shows the idle animation.
    auto animation = std::array{_correct_victory, _wrong_fail, _idle}.at(size_t(gameResult));
    auto sprite = Game::Model<ConfigTableModel>()->ElfSpriteTables().ValueOr(spriteId);
    // Without a figure there is neither voice nor entrance: the picture stays, and the finished
    // task unlocks the keys at once.
    if (!sprite || !ElfControl::IsSpriteSkeletonExist(sprite->Code, animation)) return CompletedTask();

    // A draw takes the defeat voice too.
    _playAudioName = gameResult == EGameResult::Win ? sprite->VoiceVictoryRes : sprite->VoiceDefeatRes;
    // A missing voice is logged, but the entrance still plays.
    if (_playAudioName.empty())
        Log::Error("FightDetailsMediator", "精灵音效异常，精灵id：", spriteId);
    else
        PlaySound(_playAudioName);
    return View()->PlayEnterAnimation(sprite->Code, animation, token);
}

Task<> FightDetailsMediator::OnClickAttentionBtn() {
    constexpr auto FromDuel = "32";
    auto token = Token();
    auto request = Game::Command<FollowUserCommand>(token)->Execute(_otherUser, FromDuel, FromDuel, "tovrin", false);
    // Attached to the screen's token, so that an answer arriving after the screen has gone does
    // not touch the view. A failure leaves the key in place for another try.
    if (co_await Attach(request, token))
        View()->Btn_Attention->Owner()->SetActive(false);
    else
        Game::ToastText(CommonLanguages::Get(ELanguageKey::NetworkBusy));
}

Task<> FightDetailsMediator::OnClickShareBtn() {
    // _sharing is empty before the first tap. Later taps are dropped until the share before them
    // has finished.
    if (_isPlayingTween || (_sharing && !_sharing.Finished())) co_return;
    _sharing = ShareScreen();
    co_await _sharing;
}

Task<> FightDetailsMediator::ShareScreen() {
    auto token = Token();
    // The capture is evaluated here, before the background work starts; the encoding alone leaves
    // this thread.
    auto encoding = RunInBackground([screen = View()->CaptureScreen()] { return EncodePng(screen); });
    auto image = co_await Attach(encoding, token);
    Forget(Game::Command<ShareRecordImageCommand>()->Execute(image, _playId, _qrCodeLink, ""));
    // Keeps _sharing unfinished for a while after the command was sent, which is what makes the
    // key rest.
    co_await Wait::RealSeconds(ShareRecordImageCommand::KeyRests, token);
}

void FightDetailsMediator::OnClickReturnBtn() {
    if (!_isPlayingTween) Game::Command<EndFightCommand>()->Execute(EnumQuitGameReasonType::closeSettlementPage);
}

bool FightDetailsMediator::OnAndroidBackPressed() {
    OnClickReturnBtn();
    // Reported as handled even when the entrance made the return key ignore it.
    return true;
}

} // namespace Tovrin
