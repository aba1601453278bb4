#pragma once
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpBaseView.h"

namespace Quillmarsh {

// The life of a pop-up: it pops up when it has loaded, and its close key closes it.
//
//     class SettingMediator : public PopUpOf<SettingView> {
//         void OnOpen() override { OnClick(View()->SoundSwitchButton, [this] { OnClickSoundBtn(); }); }
//     };
class PopUpMediator : public ScreenMediator {
public:
    // Plays the exit, then removes and destroys the pop-up. A second call joins the first.
    Task<> Close();
    bool IsClosing() const { return _isClosing; }
    // Ends normally, inside the call that removes the pop-up, whoever does that.
    Task<> UntilClosed();

protected:
    // Fills the view and binds its keys, before the entrance.
    virtual void OnOpen() {}
    virtual void OnClickCloseBtn() { Forget(Close()); }
    // One more rectangle that comes and goes with the panel.
    virtual Ref<Transform> ExtraPanel() const { return {}; }

private:
    void OnLoaded() final;

    bool _isClosing = false;
    CancellationToken _life;
};

// Whether the game has opened a shop by itself, which is reported.
struct ShopOpening {
    bool isAutoOpen = false;
};

template <class V> using PopUpOf = MediatorOf<V, PopUpMediator>;

} // namespace Quillmarsh
