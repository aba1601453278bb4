#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"

namespace Tovrin {

// What the host app tells the screens. A number grows by one with each event: use SubscribeChanges.
class AppMsgListenerModel : public BaseModel {
public:
    const Property<uint64_t>& OnRefrushHomePage() const { return _onRefrushHomePage; }
    // Nothing in the game raises it.
    const Property<uint64_t>& OnClickAppArea() const { return _onClickAppArea; }
    // False while a page or panel of the host covers the game.
    const Property<bool>& OnAppNoticeIsHome() const { return _onAppNoticeIsHome; }

    void RefrushHomePage() { _onRefrushHomePage.Set(_onRefrushHomePage.Value() + 1); }
    void ClickAppArea() { _onClickAppArea.Set(_onClickAppArea.Value() + 1); }
    void AppNoticeIsHome(bool isHome) { _onAppNoticeIsHome.Set(isHome); }

private:
    void OnDestroy() override {
        _onRefrushHomePage.Dispose();
        _onClickAppArea.Dispose();
        _onAppNoticeIsHome.Dispose();
    }

    Property<uint64_t> _onRefrushHomePage, _onClickAppArea;
    Property<bool> _onAppNoticeIsHome{true};
};

} // namespace Tovrin
