#pragma once
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "Tovrin/Scripts/TovrinModule.h"

namespace Tovrin {

// <Use layout="UserPortraitView" size="112" field="…"/>, to be connected to its mediator.
class UserPortraitView : public CommonUserPortraitView {};

// A duellist's portrait, in a ring that is gold for the user and cyan for the rival.
class UserPortraitMediator : public MediatorOf<UserPortraitView, CommonUserPortraitMediator> {
public:
    // An empty address shows the default. One that cannot be read is logged, and changes nothing.
    void Show(bool isOwn, const std::string& portraitUrl, std::function<void()> clickEvent = {});
    void ShowDefault(bool isOwn);

private:
    // The picture itself: these portraits are too large for a thumbnail.
    EPortraitType Locate(std::string& url, bool) const override;
    PictureFit Fit() const override { return LoadBridgeImagePool::LargePortrait; }
    void TintRing(bool isOwn);
};

} // namespace Tovrin
