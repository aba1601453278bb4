/*
 * Shows one seat of the team room: the cat, name, bonuses, ready mark and microphone of a player,
 * or the invitation to fill it. Init has to run first, since SetData draws with the screen's
 * mediators and frame clock. SetData keeps its own copy of the player, and taps and speaking
 * events that come later work from that copy.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/MatchPanel/MatchPlayerUI.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/Command/TRTCCommand/User/RoomUserCommands.h"
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/BridgeCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "engine/motion/Tweens.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

void MatchPlayerUI::Init(Held<SelectGameModeMediator> screen, Ref<CatAnimFrameTimer> frameClock) {
    _screen = screen;
    _frameClock = frameClock;
    _userPortraitMediator = ViewHelper::ConnectMediator<CommonUserPortraitMediator>(screen, UserPortraitView);
    _userNicknameMediator = ViewHelper::ConnectMediator<UserNicknameMediator>(screen, UserNicknameView);
    _userVipOrBrisantMediator = ViewHelper::ConnectMediator<UserVipOrBrisantMediator>(screen, UserVipOrBrisantView);

    // The match id is read at the tap, because the room may have changed since Init.
    InviteBtn->OnClick([] { Game::Command<InviteFriendCommand>()->Execute(Game::Model<MatchModel>()->MatchId()); });
    LoadInviteBtn->OnClick([this] { InviteAgain(); });
    KickBtn->OnClickAwait([this] { return _screen->Kick(_data->user.userId); });
    SwitchCatBtn->OnClick([] {
        ZorvLobbyController::ExecuteSkinGalleryViewCommand(true, EnumSkinViewType::DressUp,
                                                           ZorvikDefines::EnumIllustrationType::all);
    });
    Keep(UserNicknameBtn->Clicked.Subscribe([this] { OpenUserPanel(); }));
    // Reports come for any speaker in the voice room, and OnSpeaking picks out this seat's.
    Keep(Game::Command<AddTRTCUserSpeakingStatusChangedEvent>()->Execute(
        [this](int userId, bool, bool hasVolume) { OnSpeaking(userId, hasVolume); }));
}

// Null means an empty seat. The whole seat is drawn again on each call, so animations have to be
// limited to real changes.
void MatchPlayerUI::SetData(const UserInMatch* player) {
    // Has to be worked out before _data is replaced. An update of the same player is not new and
    // does not replay the entrance.
    bool isNew = player && (!_data || _data->user.userId != player->user.userId);
    _data = player ? std::optional(*player) : std::nullopt;
    // A save's partner has a seat before coming back to it.
    bool isAway = player && player->joinStatus == 0 && player->user.userId != Game::UserId() &&
                  Game::Model<MatchModel>()->IsLoadSave();

    for (auto& part : {CatImage->Owner(), UserBg->Owner(), DamageBonus->Owner()}) part->SetActive(player);
    InviteCat->SetActive(!player);
    FootLight->SetActive(player && !isAway);
    // Only puts the effect out; OnSpeaking lights it. Otherwise it could stay lit after the
    // microphone closes.
    if (!player || player->voiceStatus != 1) VoicePrintEffect->SetActive(false);
    ShowReady(player && player->isPrepare == 1);
    ShowKeys(isAway);
    if (player) ShowPlayer(*player, isAway);
    if (isNew) Tweens::Scale(CatImage, 1, 0.35).From(Vec3{0.6f, 0.6f, 1}).SetEase(Ease::OutBack);
}

// Reads _data, so it must follow its update. An empty seat offers an invitation, and an absent
// partner of a save a repeated one. Kicking is left to the host, towards a player who is not the
// inviter, and not in a loaded save.
void MatchPlayerUI::ShowKeys(bool isAway) {
    auto model = Game::Model<MatchModel>();
    InviteBtn->Owner()->SetActive(!_data);
    LoadInviteBtn->Owner()->SetActive(isAway);
    KickBtn->Owner()->SetActive(_data && _data->isInvitor == 0 && model->IsOwnerHost() && !model->IsLoadSave());
    SwitchCatBtn->Owner()->SetActive(_data && _data->user.userId == Game::UserId());
}

void MatchPlayerUI::ShowPlayer(const UserInMatch& player, bool isAway) {
    float alpha = isAway ? _LOAD_NOT_JOIN_ALPHA : _NOMARL_ALPHA;
    CatImage->Show(player.outfits.catId, player.isInvitor == 1, _frameClock);
    CatImage->SetAlpha(alpha);
    UserBg->SetAlpha(alpha);
    DamageBonus->SetAlpha(alpha);
    // A voiceStatus other than 0 or 1 hides both icons.
    MicOn->SetActive(player.voiceStatus == 1);
    MicOff->SetActive(player.voiceStatus == 0);
    ShowBonuses(player.outfits.cards, isAway);
    ShowName(player.user);
}

void MatchPlayerUI::ShowBonuses(const std::vector<Card>& cards, bool isAway) {
    for (auto& badge : DamageBonusIconList) {
        auto card = std::ranges::find(cards, badge->CardType(), &Card::cardType);
        int bonus = card == cards.end() ? 0 : card->bonus;
        // A badge without a bonus is faded. For an absent player DamageBonus is already faded as a
        // whole, so its badges keep the normal alpha.
        badge->Show(bonus, bonus != 0 || isAway ? _NOMARL_ALPHA : _LOAD_NOT_JOIN_ALPHA);
    }
}

void MatchPlayerUI::ShowName(const User& user) {
    constexpr float _PLAYER_BG_PADDING_X = 63.7f, _MAX_PLAYER_BG_WIDTH = 250;
    _userPortraitMediator->Show(user.portrait, [this] { OpenUserPanel(); }, true);
    auto badge = UserVipOrBrisantView->GetTransform();
    // Show comes first and decides whether the badge counts. A badge of width 40 at scale 0.5
    // takes 20, so 83.7 are taken and 166.3 of the 250 remain for the name; without a badge it is
    // 63.7 and 186.3.
    float taken =
        _PLAYER_BG_PADDING_X + (_userVipOrBrisantMediator->Show(user) ? badge->Size().x * badge->LocalScale().x : 0);
    _userNicknameMediator->SetMaxWidth(_MAX_PLAYER_BG_WIDTH - taken);
    _userNicknameMediator->Show(user);
    auto row = UserBg->GetTransform();
    // Comes last, as the row's width depends on the name just shown.
    row->SetSize({taken + UserNicknameView->GetTransform()->Size().x, row->Size().y});
}

void MatchPlayerUI::ShowReady(bool isReady) {
    // SetData calls this on every update, and without the check the mark would bounce each time.
    if (isReady == ReadyBg->ActiveSelf()) return;
    ReadyBg->SetActive(isReady);
    if (isReady) Tweens::Scale(ReadyBg, 1, 0.3).From(Vec3{0.3f, 0.3f, 1}).SetEase(Ease::OutBack);
}

void MatchPlayerUI::OnSpeaking(int userId, bool hasVolume) {
    // Volume alone is not enough: a report that arrives after the microphone was closed must not
    // light the effect.
    if (_data && _data->user.userId == userId) VoicePrintEffect->SetActive(hasVolume && _data->voiceStatus == 1);
}

void MatchPlayerUI::OpenUserPanel() const {
    if (_data) Game::Command<OpenUserPanelCommand>()->Execute(WriteJson(_data->user));
}

// Its key shows only for an absent partner, so _data holds a player here.
void MatchPlayerUI::InviteAgain() const {
    Game::Command<SendInviteMessageToUserCommand>()->Execute(Game::Model<MatchModel>()->MatchId(),
                                                             WriteJson(_data->user));
    Game::Toast(LanguageKey::InvitationSent);
}

} // namespace Zorvik
