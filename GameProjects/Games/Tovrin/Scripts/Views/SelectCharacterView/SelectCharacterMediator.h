#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Tovrin/Scripts/Views/SelectCharacterView/SelectCharacterView.h"

namespace Tovrin {

// The sprite pick. The server hears of every sprite that is looked at; the key, or the end of the countdown, makes the
// one on show final. The battle opens and removes it.
class SelectCharacterMediator : public ScreenOf<SelectCharacterView>, public IMediatorAndroidBackPressedEvent {
public:
    // Before it is covered or removed. The countdown goes too.
    void StopAllSound();
    bool OnAndroidBackPressed() override;

private:
    void OnLoaded() override;
    void OnEnable() override;
    void OnDisable() override;

    void LoadCharacterDatas();
    void OnCharacterSelected(Held<const ElfSpriteTable> character, bool isFirst);
    Task<> PlayCharacterSelectFeedback(Held<const ElfSpriteTable> character, bool isFirst);
    void StopSelectSound();
    Task<> OnSureClick();
    Task<bool> SendConfirm(int spriteId, CancellationToken token);
    void SetConfirmed(bool isConfirmed);
    Task<> OnBackClick();

    Held<ChooseCharacterModel> _choice;
    Held<ElfNameMediator> _elfNameMediator;
    Subscription _countdownEnd;
    // Of the voice that waits for the switching sound to end.
    CancellationSource _voice;
    // Of the newest choice: a late answer to an older one, or its repetition, would take it back.
    CancellationSource _choosing;
    // From the moment that a confirmation is sent, unless it fails.
    bool _isConfirmed = false;
};

} // namespace Tovrin
