#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "TestGame/TestGameModule.h"
#include "framework/view/ViewHelper.h"

namespace TestGame {

// A screen that goes back to the gallery with its view's Leave key, and with the back key.
template <class V> class GalleryScreen : public MediatorOf<V>, public IMediatorAndroidBackPressedEvent {
protected:
    void OnLoaded() override {
        this->Keep(this->View()->Leave->Clicked.Subscribe([this] { Leave(); }));
    }
    virtual void Leave() { ViewHelper::Remove(this->Self()); }

private:
    bool OnAndroidBackPressed() override {
        Leave();
        return true;
    }
};

} // namespace TestGame
