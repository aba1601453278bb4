#pragma once
#include "GameLauncher/Views/EmojiView/EmojiMediator.h"
#include "GameLauncher/Views/ShortcutView/ShortcutMediator.h"
#include "GameLauncher/Views/UserNickname/UserNicknameMediator.h"
#include "GameLauncher/Views/UserNickname/UserVipOrBrisantMediator.h"
#include "Tovrin/Scripts/FightContext/Model/DataView/TopPanelData.h"
#include "Tovrin/Scripts/Tools/Components/Interactive/SongQuizCombinePointerHandler.h"
#include "Tovrin/Scripts/Views/Common/UserPortraitView/UserPortraitMediator.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/TopPanel/VirtualInfoPanel.h"

namespace Tovrin {

// A player's corner: portrait, name, total and marks, and the emotes and phrases that the player sends.
class PlayerInfoUI : public Component {
public:
    Ref<UserPortraitView> PortraitView;
    Ref<Image> MicOpenImage, MicOffImage, DealerImage;
    Ref<Transform> ScoreScaleNode;
    Ref<Text> ScoreText;
    Ref<SongQuizCombinePointerHandler> VirtualIconButton;
    Ref<Tovrin::VirtualInfoPanel> VirtualInfoPanel;
    Ref<ParticleSystem> ComboLowParticle, ComboHighParticle;
    Ref<UserNicknameView> NameView;
    Ref<UserVipOrBrisantView> VipOrBrisantView;
    Ref<GameLauncher::ShortcutView> ShortcutView;
    Ref<GameLauncher::EmojiView> EmojiView;
    FIELDS(PortraitView, MicOpenImage, MicOffImage, DealerImage, ScoreScaleNode, ScoreText, VirtualIconButton,
           VirtualInfoPanel, ComboLowParticle, ComboHighParticle, NameView, VipOrBrisantView, ShortcutView, EmojiView)

    // Moves the bubbles into the overlay, so that they lie above the stage.
    void Init(std::function<void(int64_t userId)> onPortraitClickCallBack, Ref<OtherPanel> otherPanel);
    // Who it is.
    void SetData(const PlayerInfoUIData& data);
    // Follows the player from now on.
    void OnReady(const PlayerInfoUIData& data);

    // The total that the server has told; the one on the screen counts up to it with the reveal.
    int NewScore() const { return _newScore; }
    int ShownScore() const { return _shownScore; }
    void ShowScore(int score);
    void UpdateScore() { ShowScore(_newScore); }
    bool IsDealer() const { return _isDealer; }
    int ShowComboParticle() const { return _showComboParticle; }

private:
    void OnMicSwitch(bool isOn);
    void OnDealer(int64_t dealerUserId);
    void OnVirtualUser();
    Task<> ShowEmote(IM_EMOTE emote);

    Held<UserPortraitMediator> _userPortraitMediator;
    Held<UserNicknameMediator> _userNicknameMediator;
    Held<UserVipOrBrisantMediator> _userVipOrBrisantMediator;
    Held<ShortcutMediator> _shortcutMediator;
    Held<EmojiMediator> _emojiMediator;
    std::function<void(int64_t)> _onPortraitClickCallBack;
    int64_t _userId = 0;
    int _newScore = 0, _shownScore = 0, _showComboParticle = 0;
    bool _isDealer = false, _isVirtualUser = false;
};

} // namespace Tovrin
