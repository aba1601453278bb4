#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace GameLauncher {

// A nickname in one of three styles. Each makes the view as wide as the name, up to MaxWidth.
class UserNicknameView : public BaseView {
public:
    Ref<Text> NicknameText, ColorfulNicknameText;
    // Shown with the brisant style.
    Ref<SceneObject> ColorfulEffect;
    FIELDS(NicknameText, ColorfulNicknameText, ColorfulEffect, _maxWidth)

    // The view's width in the layout, unless set. A new one counts from the next name on.
    float MaxWidth();
    void SetMaxWidth(float width) { _maxWidth = width; }

    void ShowNormalNickname(const std::string& nickname);
    void ShowBrisantNickname(const std::string& nickname);
    // The lower levels have the normal style.
    void ShowVipNickname(const std::string& nickname, int vipLevel);

private:
    // Without a gradient it is the plain text.
    void SetText(const std::string& nickname, std::optional<CornerColors> gradient, bool hasEffect);

    float _maxWidth = 0;
};

} // namespace GameLauncher
