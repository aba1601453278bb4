/*
 * Shows a riddle's pictures from a pool that grows on demand and is reused. Whether an icon is
 * shown doubles as its pool state: ResetView hides it and so frees it, SetIcon shows it and so
 * takes it. Cells are sized once the number of pictures is known.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/EmojiAtlasPanel/EmojiContent.h"
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "foundation/Log.h"
#include "kits/viewhelpers/MethodExtension.h"
#include <cmath>

namespace Tovrin {

void EmojiIconItem::ResetView() {
    _iconUrl.clear();
    IconRawImage->SetTexture(nullptr);
    IconRawImage->SetEnabled(false);
    Board::Show(EmojiPlaceholder);
    Board::Show(this, false);
}

void EmojiIconItem::SetIcon(std::string url) {
    // Set before the download starts, because the download compares its own address with this one
    // when it ends.
    _iconUrl = url;
    Board::Show(this);
    Forget(DownLoadIcon(url));
}

Task<> EmojiIconItem::DownLoadIcon(std::string url) {
    auto picture = co_await Attempt(LoadBridgeImagePool::Instance()->LoadImageFromUrl(url, Token()));
    // By now it may stand for another riddle's picture.
    if (picture.Status == TaskStatus::Cancelled || url != _iconUrl) co_return;
    if (!picture.Value || !*picture.Value) co_return Log::Error("Failed to load image from byte array:" + url);
    IconRawImage->SetTexture(*picture.Value);
    IconRawImage->SetEnabled(true);
    Board::Show(EmojiPlaceholder, false);
}

void EmojiContent::ResetView() {
    _count = 0;
    for (auto& picture : _emojiIconItemPool) picture->ResetView();
}

void EmojiContent::UpdateEmojiView(const std::vector<std::string>& urls, float contentWidth) {
    // Frees all the icons first. Each SetIcon then takes one, so the next search finds another.
    ResetView();
    for (auto& url : urls) TryGetEmojiIconItem()->SetIcon(url);
    _count = int(urls.size());
    ReviewEmojiViewLayout(contentWidth);
}

void EmojiContent::ReviewEmojiViewLayout(float contentWidth) {
    float side = CellSide(contentWidth);
    EmojiGridLayoutGroup->SetCellSize({side, side});
}

float EmojiContent::CellSide(float contentWidth) const {
    if (EmojiViewType == EmojiContentType::EmojiAtlasType && _count > 0)
        return std::ceil(contentWidth / _count) - EmojiGridLayoutGroup->Spacing().x + 1;
    // Eight pictures get 65, nine get 113 - 54 = 59, and from seventeen on the floor of 12 holds.
    return _count < 9 ? 65 : std::max(113 - 6 * _count, 12);
}

Ref<EmojiIconItem> EmojiContent::TryGetEmojiIconItem() {
    for (auto& picture : _emojiIconItemPool)
        if (picture->InPool()) return picture;
    auto picture = _emojiIconItemPool.emplace_back(MethodExtension::CopyTargetComponent(EmojiIconItemTemplate));
    picture->Init();
    return picture;
}

} // namespace Tovrin
