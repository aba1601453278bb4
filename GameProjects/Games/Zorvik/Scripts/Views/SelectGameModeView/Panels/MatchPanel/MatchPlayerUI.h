/*
 * Shows one seat of the team's room. The screen hands itself and the frame clock over through
 * Init, and the player then comes in through SetData, with null for an empty seat. The private
 * methods divide the drawing between them: keys, player, bonuses, name and readiness, with
 * OnSpeaking for the voice.
 */
#pragma once
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "GameLauncher/Views/UserNickname/UserNicknameMediator.h"
#include "GameLauncher/Views/UserNickname/UserVipOrBrisantMediator.h"
#include "Zorvik/Scripts/GameContext/Match/MatchRecords.h"
#include "Zorvik/Scripts/Views/Common/ShowCatImage.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/MatchPanel/DamageBonusIconUI.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

// Naming it is enough for a Held; code that calls its members needs the full header.
class SelectGameModeMediator;

// One seat of the team's room: a player's cat on its drum, or the invitation for one.
class MatchPlayerUI : public Component {
public:
    Ref<ShowCatImage> CatImage;
    Ref<SceneObject> FootLight, ReadyBg, InviteCat, MicOn, MicOff, VoicePrintEffect;
    Ref<ZorvUIButton> InviteBtn, LoadInviteBtn, KickBtn, SwitchCatBtn;
    Ref<CanvasGroup> UserBg, DamageBonus;
    Ref<CommonUserPortraitView> UserPortraitView;
    Ref<GameLauncher::UserNicknameView> UserNicknameView;
    Ref<GameLauncher::UserVipOrBrisantView> UserVipOrBrisantView;
    Ref<Button> UserNicknameBtn;
    // Its length comes from the scene and that of the cards in ShowBonuses from the player, so
    // neither bounds an index into the other.
    std::vector<Ref<DamageBonusIconUI>> DamageBonusIconList;
    FIELDS(CatImage, FootLight, ReadyBg, InviteCat, MicOn, MicOff, VoicePrintEffect, InviteBtn, LoadInviteBtn, KickBtn,
           SwitchCatBtn, UserBg, DamageBonus, UserPortraitView, UserNicknameView, UserVipOrBrisantView, UserNicknameBtn,
           DamageBonusIconList)

    void Init(Held<SelectGameModeMediator> screen, Ref<CatAnimFrameTimer> frameClock);
    // One of MatchModel's room, or null for an empty seat.
    void SetData(const UserInMatch* player);

private:
    // CanvasGroup alphas, from 0 to 1: half see-through and opaque.
    static constexpr float _LOAD_NOT_JOIN_ALPHA = 0.5f, _NOMARL_ALPHA = 1;

    void ShowKeys(bool isAway);
    void ShowPlayer(const UserInMatch& player, bool isAway);
    void ShowBonuses(const std::vector<Card>& cards, bool isAway);
    void ShowName(const User& user);
    void ShowReady(bool isReady);
    void OnSpeaking(int userId, bool hasVolume);
    void OpenUserPanel() const;
    void InviteAgain() const;

    // A value, not the pointer that SetData gets, so it doesn't hang on how long the model keeps
    // that record.
    std::optional<UserInMatch> _data;
    Held<SelectGameModeMediator> _screen;
    Ref<CatAnimFrameTimer> _frameClock;
    Held<CommonUserPortraitMediator> _userPortraitMediator;
    Held<UserNicknameMediator> _userNicknameMediator;
    Held<UserVipOrBrisantMediator> _userVipOrBrisantMediator;
};

} // namespace Zorvik
