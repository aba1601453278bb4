/*
 * Puts a notice's data into the items of the board's two lists. The base keeps the data and the
 * index that a click reports; the summary adds its texts and its selected look, the page its texts
 * and its height. Selection is set apart from the data, so a refilled summary keeps its old look
 * until SetIsSelected is called.
 */
#include "GameLauncher/Views/BaseNoticeView/NoticeItems.h"
#include "engine/io/DateTime.h"
#include "engine/ui/layout/Layout.h"
#include "foundation/Common/TransformExtension.h"

namespace GameLauncher {
namespace {

constexpr float PagePadding = 64;

void ShowState(Ref<Image> image, const std::vector<Held<Sprite>>& sprites, bool selected) {
    size_t index = selected ? 1 : 0;
    // With too few sprites the image keeps the one it has: a list of one never changes it on
    // selection.
    if (image && index < sprites.size()) image->SetSprite(sprites[index]);
}

} // namespace

void NoticeBaseItem::SetItemData(const NoticeData& data, int index) {
    _data = data;
    _index = index;
}

void NoticeSummaryItem::SetItemData(const NoticeData& data, int index) {
    NoticeBaseItem::SetItemData(data, index);
    Text_Summary->SetText(data.summary);
    Text_PublishTime->SetText(DateTime::Local(data.publishTime).Text("MM/dd"));
}

void NoticeSummaryItem::SetIsSelected(bool selected) {
    _isSelected = selected;
    ShowState(Bg, BgResArray, selected);
    ShowState(TimeBg, TimeResArray, selected);
    Text_Summary->SetColor(selected ? SummarySelectColor : SummaryUnselectColor);
    Text_PublishTime->SetColor(selected ? PublishTimeSelectColor : PublishTimeUnselectColor);
}

// Pairs with OnDisable, so an item listens for clicks only while it is enabled.
void NoticeSummaryItem::OnEnable() {
    _clicks = Button->OnPointerClickEvent.Hold([this](auto) { Click(); });
}

void NoticeContentItem::SetItemData(const NoticeData& data, int index) {
    NoticeBaseItem::SetItemData(data, index);
    Text_Title->SetText(data.title);
    Text_Content->SetText(data.content);
    // The texts must have their width before they are asked for their height.
    Layout::Rebuild(Content);
    SetHeight(Content, Text_Title->PreferredHeight() + Text_Content->PreferredHeight() + PagePadding);
}

} // namespace GameLauncher
