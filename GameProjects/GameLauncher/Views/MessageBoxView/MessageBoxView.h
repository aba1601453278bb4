#pragma once
#include "GameLauncher/Common/View/PopupMotion.h"
#include "GameLauncher/Views/MessageBoxView/MessageBoxBtn.h"
#include "engine/ui/controls/Button.h"
#include "framework/view/BaseView.h"
#include "kits/svga/SvgaAtlasPlayer.h"

namespace GameLauncher {

// The title, icon, tips and keys hang from the top of Content.
class MessageBoxView : public BaseView {
public:
    Ref<PopupMotion> Popup;
    Ref<Button> MaskBtn;
    Ref<RectTransform> Content, BtnParent;
    Ref<Text> Title, HaveIconTip, NoIconTip;
    // Holds the player, which changes its own size to fit the movie.
    Ref<RectTransform> Icon;
    Ref<SvgaAtlasPlayer::SvgaAtlasPlayer> SvgaPlayer;
    Ref<MessageBoxBtn> Btn1, Btn2;
    // By EMessageBoxBtnStyle.
    std::vector<MessageBoxBtnLook> BtnStyles;

    FIELDS(Popup, MaskBtn, Content, BtnParent, Title, HaveIconTip, NoIconTip, Icon, SvgaPlayer, Btn1, Btn2, BtnStyles)

    // All but the keys. The icon's movie follows when it is loaded.
    void Draw(const MessageBoxData& data);
    void ReleaseIcon();

private:
    void OnDestroy() override { ReleaseIcon(); }
    void RefreshSvga(const MessageBoxData& data);
    Ref<Text> RefreshTip(const MessageBoxData& data);
    void RefreshAllItemPosAndContentSize(const MessageBoxData& data, Ref<RectTransform> tip);

    Held<SvgaAtlasPlayer::SvgaLoadHandle> _svgaLoadHandle;
};

} // namespace GameLauncher
