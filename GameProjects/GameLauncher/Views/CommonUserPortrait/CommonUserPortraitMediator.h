#pragma once
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitView.h"
#include "engine/core/Slot.h"
#include "framework/view/BaseMediator.h"
#include "kits/data/User.h"

namespace GameLauncher {

// A round portrait. The default stands until the picture has come, and stays when that fails. Only the latest call
// counts, for the picture and for what a click does. Errors are logged.
class CommonUserPortraitMediator : public MediatorOf<CommonUserPortraitView> {
public:
    enum class EPortraitType { LocalTexture, NetTexture, Gif, Webp };

    // Turns a web address into that of its thumbnail. Anything else is the address of a texture in the packages.
    static EPortraitType GetPortraitType(std::string& portraitUrl, bool isOnlyShowFirstTexture);

    // With the flag an animated portrait stands still.
    void Show(const std::string& portraitUrl, std::function<void()> clickEvent = {},
              bool isOnlyShowFirstTexture = false);
    void ShowAndClickOpenUserPanel(const User& user, bool isOnlyShowFirstTexture = false);
    void ShowDefault();
    // The addresses of a texture and of a sprite; an empty one is warned of and changes nothing. Shows them.
    void SetDefault(const std::string& defaultPortraitName, const std::string& defaultFrameName);

    // As it was given to Show; empty after ShowDefault.
    const std::string& PortraitUrl() const { return _portraitUrl; }

protected:
    void OnLoaded() override;
    void OnDestroy() override;
    // Says what is to be loaded, and may change the address for it.
    virtual EPortraitType Locate(std::string& url, bool isOnlyShowFirstTexture) const {
        return GetPortraitType(url, isOnlyShowFirstTexture);
    }
    virtual PictureFit Fit() const { return LoadBridgeImagePool::Portrait; }
    // By the extension of the address's path.
    static EPortraitType FormatOf(const std::string& path);

private:
    void ForgetUser();
    void ShowDefaultPicture();
    Task<> LoadPortrait(std::string url, bool isOnlyShowFirstTexture, CancellationToken token);

    std::string _portraitUrl;
    Slot<> _clickEvent;
    CancellationSource _loadPortraitCts;
};

} // namespace GameLauncher
