#pragma once
#include "GameProjects/GameLauncher/Common/View/PopupMotion.h"
#include "GameProjects/Games/TestGame/Gallery/GalleryScreen.h"
#include "engine/ui/controls/Button.h"

namespace TestGame {

// What the layout part Page fills.
class PageView : public BaseView {
public:
    Ref<PopupMotion> Motion;
    Ref<Button> Mask, Leave;
    FIELDS(Motion, Mask, Leave)
};

// A screen of the gallery that pops up over it, and that its backdrop closes too.
template <class V> class PageMediator : public GalleryScreen<V> {
protected:
    void OnLoaded() override {
        GalleryScreen<V>::OnLoaded();
        this->Keep(this->View()->Mask->Clicked.Subscribe([this] { Leave(); }));
    }

private:
    void Leave() override {
        this->View()->Motion->Leave();
        GalleryScreen<V>::Leave();
    }
};

} // namespace TestGame
