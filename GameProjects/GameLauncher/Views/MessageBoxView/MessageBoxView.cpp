/*
 * Draws a message box's title, tip and icon, and stacks them from the top down. The texts must be
 * set before anything is placed, because the tip's height decides where the keys stand and how
 * tall Content gets. The icon's movie loads on its own, in room that is reserved from Icon's size
 * at once. _svgaLoadHandle keeps that load until the next Draw or ReleaseIcon disposes of it.
 */
#include "GameLauncher/Views/MessageBoxView/MessageBoxView.h"
#include "engine/assets/Assets.h"
#include "foundation/Common/TransformExtension.h"
#include "kits/svga/SvgaLoadHelper.h"

namespace GameLauncher {
namespace {

using namespace SvgaAtlasPlayer;

constexpr auto DisconnectionIcon = "pelorin_match_icn_disconnection.svga";

// From the top down.
struct Gaps {
    float top, belowIcon, belowTip, belowKeys;
};
constexpr Gaps WithIcon{68, 39, 67.1, 56.7}, WithoutIcon{98.6, 0, 83.32, 56.7};
constexpr float TitleSpace = 50;
// How far down the title stands in the room above the icon or tip.
constexpr float TitleDepth = 0.4f;

// The limit lies between one line and two: if "1" is 30 high it is 45, so a text of 30 counts as
// one line and a text of 60 as several.
bool HasSeveralLines(Text& text) { return text.PreferredHeight() > 1.5f * text.PreferredSize("1").y; }

} // namespace

void MessageBoxView::Draw(const MessageBoxData& data) {
    Title->Owner()->SetActive(data.IsShowTitle());
    Title->SetText(data.title);
    RefreshSvga(data);
    RefreshAllItemPosAndContentSize(data, RefreshTip(data)->GetTransform());
}

void MessageBoxView::ReleaseIcon() {
    if (auto load = std::exchange(_svgaLoadHandle, nullptr)) load->Dispose();
}

void MessageBoxView::RefreshSvga(const MessageBoxData& data) {
    // Done before the record is looked at, so that a box without an icon lets go of the last one's
    // movie too.
    ReleaseIcon();
    Icon->Owner()->SetActive(data.isShowSvga);
    SvgaPlayer->Stop();
    SvgaPlayer->Owner()->SetActive(false);
    if (!data.isShowSvga) return;

    std::string path = data.showSvgaPath.empty() ? DisconnectionIcon : data.showSvgaPath;
    std::string package = path == DisconnectionIcon ? Assets::CommonPackage : "";
    _svgaLoadHandle = SvgaLoadHelper::LoadAssetPackage(SvgaLoadData::WithAtlas(path), false, package);
    _svgaLoadHandle->SetComplete([this](SvgaLoadHandle& loaded) {
        // The player was switched off above, so after a failed load the icon's room stays empty
        // and the rest of the box stands as it was.
        if (!loaded.isSuccess) return;
        SvgaPlayer->Load(loaded.svgaData.svga, loaded.svgaData.textures);
        SvgaPlayer->Owner()->SetActive(true);
        SvgaPlayer->Play(0);
    });
}

Ref<Text> MessageBoxView::RefreshTip(const MessageBoxData& data) {
    HaveIconTip->Owner()->SetActive(data.isShowSvga);
    NoIconTip->Owner()->SetActive(!data.isShowSvga);
    auto tip = data.isShowSvga ? HaveIconTip : NoIconTip;
    tip->SetText(data.showTip);
    tip->SetAlignment(HasSeveralLines(*tip) ? TextAlignment::Left : TextAlignment::Center);
    // The layout reads this size to find the place of the keys.
    SetHeight(tip->GetTransform(), tip->PreferredHeight());
    return tip;
}

void MessageBoxView::RefreshAllItemPosAndContentSize(const MessageBoxData& data, Ref<RectTransform> tip) {
    const Gaps& gaps = data.isShowSvga ? WithIcon : WithoutIcon;
    // Counts down from the top edge, and so is negative. Without title and icon, a tip of 40
    // stands at -98.6 and keys of 90 at -98.6 - 40 - 83.32 = -221.92; Content becomes 221.92 + 90
    // + 56.7 = 368.62 high.
    float y = -gaps.top;
    if (data.IsShowTitle()) {
        y -= Title->GetTransform()->Size().y + TitleSpace;
        // With an icon and a title 50 high, y is -68 - 50 - 50 = -168, and the title stands at
        // -67.2.
        SetAnchoredPosY(Title->GetTransform(), TitleDepth * y);
    }
    if (data.isShowSvga) {
        SetAnchoredPosY(Icon, y);
        y -= Icon->Size().y + gaps.belowIcon;
    }
    SetAnchoredPosY(tip, y);
    y -= tip->Size().y + gaps.belowTip;
    // Without keys, the gap below the tip is the bottom margin.
    if (data.btn1 || data.btn2) {
        SetAnchoredPosY(BtnParent, y);
        y -= BtnParent->Size().y + gaps.belowKeys;
    }
    SetHeight(Content, -y);
}

} // namespace GameLauncher
