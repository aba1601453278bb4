#pragma once
#include "GameLauncher/Views/UserNickname/UserVipOrBrisantView.h"
#include "framework/view/BaseMediator.h"
#include "kits/data/User.h"

namespace GameLauncher {

// The badge of the membership that a user shows. Without one the view takes no room.
class UserVipOrBrisantMediator : public MediatorOf<UserVipOrBrisantView> {
public:
    // Whether there is a badge; a moving one appears once it is loaded. False after an error, which is logged.
    bool Show(const User& user);

protected:
    void OnDestroy() override { ClearHandle(); }

private:
    bool ShowBadge(const User& user);
    void PlaySvga(const std::string& svgaPath, bool isLanguage);
    void OnSvgaLoaded(const AOT::SvgaAtlasPlayer::SvgaLoadHandle& loaded);
    void ShowImage(const std::string& spritePath);
    void ClearHandle();

    // The movie that is loaded or loading.
    std::string _filePath;
    Held<AOT::SvgaAtlasPlayer::SvgaLoadHandle> _svgaLoadHandle;
    // A load may end after a user without a movie has been shown.
    bool _isSvgaWanted = false;
};

} // namespace GameLauncher
