#pragma once
#include "GameLauncher/Common/Emotion/EmoteData.h"
#include "GameLauncher/Views/UserProfileView/UserProfileView.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"

namespace Zorvik {

class FightCatUI;
class PlayerData;
class SeatBubbles;

// One player's seat: cat, name, microphone, bubbles, and the key that passes the turn.
class PlayerItem : public Component {
public:
    Ref<FightCatUI> PlayerCat;
    Ref<GameLauncher::UserProfileView> UserProfileView;
    // The microphone's two marks.
    Ref<SceneObject> Open, Close;
    Ref<SceneObject> OwnIcon, VoiceEffect, HammerEffect, EraserEffect;
    // Shown during the player's own challenge; and while it is the other's turn.
    Ref<SceneObject> TempStorageMask, Mask;
    Ref<ZorvUIButton> NoPlay, Btn_OpenUserPanel;
    Ref<SeatBubbles> Bubbles;
    FIELDS(PlayerCat, UserProfileView, Open, Close, OwnIcon, VoiceEffect, HammerEffect, EraserEffect, TempStorageMask,
           Mask, NoPlay, Btn_OpenUserPanel, Bubbles)

    void SetData(bool isFirst);
    int64_t UserId() const;
    Held<Zorvik::PlayerData> PlayerData() const { return _player; }

    // Bright or grey. That of a player without a connection is never grey.
    void SetInteractable(bool isInteractable);
    // The hammer or the eraser, at the ready.
    void ShowUseProp(ZorvikPropType propType);
    void ResetUseProp();
    // Also when it has yet to come.
    void HideNoPlayBtn();
    void ShowVoiceEffect(bool isShow) { VoiceEffect->SetActive(isShow); }

    Task<> ShowCatEntranceBubble(CancellationToken token);
    // Only what this player says.
    void ShowEmote(const IM_EMOTE& emote);
    void ShowShortcut(const std::string& tip, int64_t userId);

private:
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;
    // A take opens and closes the microphone without any refresh of the seats.
    void Update() override { ShowMicrophone(); }

    void ShowMicrophone();
    bool IsOffline() const;
    bool IsOnTurn() const;
    void OfferNoPlay();
    Task<> OnClickNoPlayBtn();
    void OnClickOpenUserPanel();
    void OnUserSpeakingStatusChanged(int userId, bool hasVolume);

    Held<Zorvik::PlayerData> _player;
    Subscription _noPlayTimer, _speaking;
};

} // namespace Zorvik
