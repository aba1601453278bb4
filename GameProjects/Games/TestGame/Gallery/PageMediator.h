#pragma once
#include "GameProjects/GameLauncher/Common/BasePanel/BasePanelMediator.h"
#include "GameProjects/GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameProjects/GameLauncher/Common/View/PopupMotion.h"
#include "GameProjects/Games/TestGame/TestGameModule.h"
#include "engine/ui/controls/Button.h"
#include "framework/view/ViewHelper.h"

namespace TestGame {

// What the layout part Page fills.
class PageView : public BaseView {
public:
    Ref<PopupMotion> Motion;
    Ref<Button> Mask, Close;
    FIELDS(Motion, Mask, Close)
};

// A pop-up of the gallery, which its key, its backdrop and the back key close. Overrides of OnLoaded call this one.
class PageMediator : public BasePanelMediator, public IMediatorAndroidBackPressedEvent {
protected:
    void OnLoaded() override {
        auto page = GetView<PageView>();
        for (auto key : {page->Mask, page->Close}) Keep(key->Clicked.Subscribe([this] { Close(); }));
    }

private:
    bool OnAndroidBackPressed() override {
        Close();
        return true;
    }
    void Close() {
        GetView<PageView>()->Motion->Leave();
        ViewHelper::Remove(Self());
    }
};

} // namespace TestGame
