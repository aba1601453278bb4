#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/SingResultStrip.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// One player's half of the singer card: the songs that they have sung and, below, the own key to give up or the
// partner's volume. That volume is saved, and holds while the panel is shown.
class SingerCardPlayer : public Component {
public:
    // The update may be empty. The panel's mediators hang under the parent.
    void SetData(const Kesto::Kit::DataStruct::User& user, Held<IM_SingerCardUpdateEvent> cardUpdateEvent,
                 Held<BaseMediator> parent, bool isChangeTurn);
    int64_t UserId() const { return _userId; }

    // The small ribbon; ends when it has left.
    Task<> ShowMemberResult(SingResultType type, CancellationToken token);
    // Reports the volume to the host, if the player has changed it in this turn.
    void SetResult();
    // Clamped to 0..100. With the flag, the voice room is not told what it has already.
    void SetVolume(int volume, bool isCheckEqual);

    void SetClickGiveUpEvent(std::function<void()> action);
    void SetGiveUpBtnText(const std::string& text, bool isAlreadyGiveUp);

    FIELDS(_userPortraitView, _miniSingResultView, _voicePrintEffect, _recognizeCount, _recognizeSongList,
           _recognizeSongNameList, _voiceBg, _voiceVolumnSlider, _voiceAddBtn, _voiceMinusBtn, _giveUpBtn,
           _alreadyGiveUpBtn, _voiceAddIcon, _voiceMinusIcon, _giveUpBtnText, _alreadyGiveUpBtnText)

private:
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;

    void ShowSongs(const std::vector<std::string>& names);
    void ChooseVolume(int volume);
    void OnUserSpeakingStatusChanged(int userId, bool hasVolume);

    Ref<CommonUserPortraitView> _userPortraitView;
    Ref<SingResultStrip> _miniSingResultView;
    Ref<SceneObject> _voicePrintEffect, _voiceBg;
    Ref<Text> _recognizeCount, _giveUpBtnText, _alreadyGiveUpBtnText;
    Ref<ScrollView> _recognizeSongList;
    // The first is also the model of more.
    std::vector<Ref<Text>> _recognizeSongNameList;
    Ref<Slider> _voiceVolumnSlider;
    Ref<ZorvUIButton> _voiceAddBtn, _voiceMinusBtn, _giveUpBtn, _alreadyGiveUpBtn;
    Ref<Image> _voiceAddIcon, _voiceMinusIcon;

    int64_t _userId = 0;
    std::weak_ptr<BaseMediator> _parent;
    size_t _beforeRecognizeCount = 0;
    int _voiceVolume = 0;
    bool _isClickVolumnBtn = false;
    Subscription _speaking;
};

} // namespace Zorvik
