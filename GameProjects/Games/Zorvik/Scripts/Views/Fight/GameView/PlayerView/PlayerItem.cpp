/*
 * Fills one player's seat from the fight model and keeps its marks, mask and pass key in step with
 * the turn. SetData picks the player, and the other methods compare ids with that player, so a
 * seat ignores events meant for somebody else. The pass key appears through a timer, which a new
 * SetData or HideNoPlayBtn cancels. Speaking events are heard while the component is enabled.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerItem.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/Command/TRTCCommand/User/RoomUserCommands.h"
#include "GameLauncher/Views/UserProfileView/UserProfileMediator.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightCatUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/GiveUpPlayCardCommand.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/SeatBubbles.h"
#include "foundation/TimeHelper.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

namespace {

// Beside a badge, a longer name would cover the key that passes the turn.
constexpr float MostNameWidth = 210, MostNameWidthBesideBadge = 100;

// Null outside the card-playing phase, even if the model still holds an event from it.
Held<IM_PreparePlayCardEvent> RunningTurn() {
    auto model = ZorvikFightModel::Ins();
    if (model->FightProcess != ZorvikProcess::PlayCard) return nullptr;
    return model->GetEventInfo<IM_PreparePlayCardEvent>(IMEventType::preparePlayCard);
}

} // namespace

void PlayerItem::Awake() {
    NoPlay->OnClickAwait([this] { return OnClickNoPlayBtn(); });
    if (Btn_OpenUserPanel) Btn_OpenUserPanel->OnClick([this] { OnClickOpenUserPanel(); });
}

void PlayerItem::OnEnable() {
    // The command may be absent, and then the seat works without the voice effect.
    if (auto listen = Game::Command<AddTRTCUserSpeakingStatusChangedEvent>())
        _speaking = listen->Execute(
            [this](int userId, bool, bool hasVolume) { OnUserSpeakingStatusChanged(userId, hasVolume); });
}

void PlayerItem::OnDisable() {
    _speaking.Dispose();
    // It would not hear the speaker fall silent.
    if (VoiceEffect) ShowVoiceEffect(false);
}

// 0 stands for a seat that has no player yet.
int64_t PlayerItem::UserId() const { return _player ? _player->UserId() : 0; }

bool PlayerItem::IsOffline() const { return _player && _player->BasicPlayerInfo.state == IM_StateType::Offline; }

bool PlayerItem::IsOnTurn() const {
    auto turn = RunningTurn();
    return turn && turn->userId == UserId();
}

void PlayerItem::SetData(bool isFirst) {
    auto model = ZorvikFightModel::Ins();
    _player = isFirst ? model->FirstPlayerInfo : model->SecondPlayerInfo;
    PlayerCat->SetData(_player->CatConfig->CatID, isFirst);
    auto& user = _player->User();
    bool hasBadge = user.IsShowBrisant() || user.IsShowVip();
    // The width is set before the profile is shown: 100 with a badge, 210 without.
    UserProfileView->UserNicknameView->SetMaxWidth(hasBadge ? MostNameWidthBesideBadge : MostNameWidth);
    ViewHelper::ConnectMediator<UserProfileMediator>(FightScreens::Game(), UserProfileView)
        ->Show(user, {}, true, true);
    if (OwnIcon) OwnIcon->SetActive(_player == model->SelfPlayerInfo);
    OfferNoPlay();
    TempStorageMask->SetActive(UserId() == model->CurrentChallengePlayerId);
    ShowMicrophone();
    // This clears a grey mask that was laid while the player was still connected.
    if (IsOffline()) SetInteractable(true);
    PlayerCat->ShowConnect(!IsOffline());
}

void PlayerItem::ShowMicrophone() {
    // Update may call this before SetData has chosen a player.
    if (!_player) return;
    Open->SetActive(_player->IsVoiceOpen);
    Close->SetActive(!_player->IsVoiceOpen);
}

// It comes some seconds into the own turn, and not in a player's first fights.
void PlayerItem::OfferNoPlay() {
    // The key and its timer are cleared first, so that the early returns below leave the key
    // hidden.
    HideNoPlayBtn();
    auto model = ZorvikFightModel::Ins();
    auto& rules = Game::Model<Tables>()->TbGlobalConfig;
    // The key is for the own seat, on its turn, and not while a prop is in use.
    if (!IsOnTurn() || _player != model->SelfPlayerInfo || model->IsUsingProp) return;
    constexpr auto FightsBefore = "G_010", SecondsBefore = "G_009";
    if (float(_player->PlayerInfo.playNum) < rules.ValueOr(FightsBefore, 0)) return;

    // The delay counts from the start of the turn, not from this call. With a turn that starts in
    // 2 s and a setting of 5, it is 2000 + 5000 = 7000 ms. The cast drops a fraction of the
    // setting, so 2.5 counts as 2 s.
    int64_t dueInMs =
        TimeHelper::MillisecondsUntil(RunningTurn()->startTime) + 1000 * int64_t(rules.ValueOr(SecondsBefore, 0));
    if (dueInMs <= 0) return NoPlay->Owner()->SetActive(true);
    // The fight, the key or the turn may have ended while the timer ran, so the three are tested
    // again when it fires.
    _noPlayTimer = Timer::After(double(dueInMs) / 1000, [this, token = FightManager::Ins()->Token()] {
        if (!token.IsCancelled() && NoPlay && IsOnTurn()) NoPlay->Owner()->SetActive(true);
    });
}

void PlayerItem::HideNoPlayBtn() {
    _noPlayTimer.Dispose();
    NoPlay->Owner()->SetActive(false);
}

Task<> PlayerItem::OnClickNoPlayBtn() {
    // The turn may have passed between the key's appearance and the click.
    if (!IsOnTurn()) co_return;
    auto result = co_await Fight::Command<GiveUpPlayCardCommand>(FightManager::Ins()->Token())->Execute();
    // The key may be gone after the wait, hence the test. If the request fails it stays up, and
    // the player can press it again.
    if (result.IsSuccess() && NoPlay) HideNoPlayBtn();
}

void PlayerItem::OnClickOpenUserPanel() {
    if (!ZorvikFightModel::Ins()->IsNewGuide)
        Game::Command<OpenUserPanelCommand>()->Execute(WriteJson(_player->User()));
}

void PlayerItem::OnUserSpeakingStatusChanged(int userId, bool hasVolume) {
    // Without the test of _player, an event for user 0 would match an empty seat.
    if (userId == UserId() && _player) ShowVoiceEffect(hasVolume && _player->IsVoiceOpen);
}

void PlayerItem::SetInteractable(bool isInteractable) {
    // An offline player stays bright even when the caller asks for grey.
    bool isBright = isInteractable || IsOffline();
    Mask->SetActive(!isBright);
    PlayerCat->SetColor(isBright ? Color{} : Color::Rgb(0xA8A4A4));
}

void PlayerItem::ShowUseProp(ZorvikPropType propType) {
    // At most one of the two marks is on; another prop turns both off.
    HammerEffect->SetActive(propType == ZorvikPropType::hammer);
    EraserEffect->SetActive(propType == ZorvikPropType::eraser);
}

void PlayerItem::ResetUseProp() {
    HammerEffect->SetActive(false);
    EraserEffect->SetActive(false);
}

Task<> PlayerItem::ShowCatEntranceBubble(CancellationToken token) {
    return Bubbles->Greet(PlayerCat->GetEntranceText(), token);
}

void PlayerItem::ShowEmote(const IM_EMOTE& emote) {
    if (emote.userId == UserId()) Bubbles->ShowEmote(emote);
}

void PlayerItem::ShowShortcut(const std::string& tip, int64_t userId) {
    if (userId == UserId()) Bubbles->ShowShortcut(tip);
}

} // namespace Zorvik
