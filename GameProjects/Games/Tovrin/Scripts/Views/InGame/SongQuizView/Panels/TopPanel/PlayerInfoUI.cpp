/*
 * Drives one player's corner of the top panel. The calls come in a fixed order: Init binds the
 * mediators, SetData shows who the player is through them, and OnReady subscribes to what changes
 * during the game. Scores, combos and the dealer mark are partly just stored here, for the round's
 * animations to read and show at their own time.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/TopPanel/PlayerInfoUI.h"
#include "GameLauncher/Command/CommonBridgeCommand/FileCommands.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {

void PlayerInfoUI::Init(std::function<void(int64_t)> onPortraitClickCallBack, Ref<OtherPanel> otherPanel) {
    _onPortraitClickCallBack = std::move(onPortraitClickCallBack);
    _userPortraitMediator = ViewHelper::BindMediator<UserPortraitMediator>(PortraitView);
    _userNicknameMediator = ViewHelper::BindMediator<UserNicknameMediator>(NameView);
    _userVipOrBrisantMediator = ViewHelper::BindMediator<UserVipOrBrisantMediator>(VipOrBrisantView);
    _shortcutMediator = ViewHelper::BindMediator<ShortcutMediator>(ShortcutView);
    _emojiMediator = ViewHelper::BindMediator<EmojiMediator>(EmojiView);
    // The bubbles keep their place on the screen under the new parent, and go first among its
    // children so that the rest of the overlay is drawn over them.
    for (auto bubble : {EmojiView->Owner(), ShortcutView->Owner()}) {
        bubble->SetParent(otherPanel->Owner(), Placement::KeepWorld);
        bubble->SetAsFirstSibling();
    }

    Board::Hide({DealerImage, ComboLowParticle, ComboHighParticle, VirtualIconButton, ShortcutView});
    Keep(VirtualIconButton->OnPointerClickEvent.Subscribe([this] { VirtualInfoPanel->AutoDisplay(); }));
    // Must come before the first tap on the icon, since the panel uses the overlay it is given
    // here.
    VirtualInfoPanel->Init(otherPanel);
    VirtualInfoPanel->Owner()->SetParent(otherPanel->Owner(), Placement::KeepWorld);
    // No score has arrived yet, so this writes 0.
    UpdateScore();
}

void PlayerInfoUI::SetData(const PlayerInfoUIData& data) {
    _userId = data.UserId;
    // The id is read when the portrait is tapped, so a later SetData needs no new callback for it.
    _userPortraitMediator->Show(data.IsSelf(), data.Portrait, [this] { _onPortraitClickCallBack(_userId); });
    auto player = FightManager::RoomInfoModel()->FindUserInfoByUserId(_userId);
    // The portrait is already set by now, but the name and the badge keep what they showed before.
    if (!player) return Log::Error("UserInfo is null!");
    auto& user = player->member.user;
    // A name beside a badge gets less width, 110 instead of 180.
    NameView->SetMaxWidth(user.IsShowBrisant() || user.IsShowVip() ? 110 : 180);
    _userNicknameMediator->Show(user);
    _userVipOrBrisantMediator->Show(user);
}

void PlayerInfoUI::OnReady(const PlayerInfoUIData& data) {
    // Only stored: the number on the screen stays until ShowScore or UpdateScore is called.
    Keep(data.Score.Subscribe([this](int score) { _newScore = score; }));
    Keep(data.MicSwitch.Subscribe([this](bool isOn) { OnMicSwitch(isOn); }));
    Keep(data.Emote.Subscribe([this](const IM_EMOTE& emote) {
        // An id of 0 stands for no emote.
        if (emote.emoteId != 0) Forget(ShowEmote(emote));
    }));
    Keep(data.Shortcut.Subscribe([this](const std::string& text) { Forget(_shortcutMediator->Show(text, Token())); }));
    Keep(data.DealerUserId.Subscribe([this](int64_t dealer) { OnDealer(dealer); }));
    Keep(data.ShowComboParticle.Subscribe([this](int combo) { _showComboParticle = combo; }));
    Keep(data.IsVirtualUser.Subscribe([this](bool isVirtual) {
        if (isVirtual) OnVirtualUser();
    }));
}

void PlayerInfoUI::ShowScore(int score) {
    _shownScore = score;
    ScoreText->SetText(std::to_string(score));
}

void PlayerInfoUI::OnMicSwitch(bool isOn) {
    // For a virtual user both conditions are false, so neither icon shows whatever the switch
    // says.
    Board::Show(MicOpenImage, isOn && !_isVirtualUser);
    Board::Show(MicOffImage, !isOn && !_isVirtualUser);
}

// After the first round the mark moves with the round's opening.
void PlayerInfoUI::OnDealer(int64_t dealerUserId) {
    // The flag is kept up to date in every round, even when the image isn't touched here.
    _isDealer = dealerUserId == _userId;
    if (FightManager::RoomInfoModel()->RoundsId() == 1) Board::Show(DealerImage, _isDealer);
}

void PlayerInfoUI::OnVirtualUser() {
    // Set first, so that later microphone changes keep both icons hidden.
    _isVirtualUser = true;
    Board::Hide({MicOpenImage, MicOffImage});
    Board::Show(VirtualIconButton);
}

Task<> PlayerInfoUI::ShowEmote(IM_EMOTE emote) {
    auto token = Token();
    // The files must be there before the emote can show. Both steps share one token, taken at the
    // start.
    auto files = co_await Game::Command<GetEmotionResourceCommand>(token)->Execute(emote.emoteId, emote.resultFileName);
    co_await _emojiMediator->Show(emote, files.animFile, files.resultFile, emote.duration, token);
}

} // namespace Tovrin
