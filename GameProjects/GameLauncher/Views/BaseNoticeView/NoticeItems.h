#pragma once
#include "GameLauncher/Common/BaseNotice/NoticeData.h"
#include "GameLauncher/Common/View/BaseButton.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace GameLauncher {

// One notice in one of the board's two lists.
class NoticeBaseItem : public Component {
public:
    // The callback gets the item's index.
    void Init(std::function<void(int)> onClick) { _onClickCallback = std::move(onClick); }
    virtual void SetItemData(const NoticeData& data, int index);
    const NoticeData& Data() const { return _data; }

protected:
    void Click() const { _onClickCallback(_index); }

private:
    int _index = 0;
    NoticeData _data;
    Slot<int> _onClickCallback;
};

// A key in the strip, with the notice's summary and day.
class NoticeSummaryItem : public NoticeBaseItem {
public:
    Ref<BaseButton> Button;
    Ref<Image> Bg;
    Ref<Text> Text_Summary, Text_PublishTime;
    // A layout may leave out the time's plate and the dot.
    Ref<Image> TimeBg;
    Ref<SceneObject> UnreadDot;
    // For Bg and TimeBg: unselected, then selected.
    std::vector<Held<Sprite>> BgResArray, TimeResArray;
    Color SummarySelectColor, PublishTimeSelectColor, SummaryUnselectColor, PublishTimeUnselectColor;
    FIELDS(Button, Bg, Text_Summary, TimeBg, Text_PublishTime, UnreadDot, BgResArray, TimeResArray, SummarySelectColor,
           PublishTimeSelectColor, SummaryUnselectColor, PublishTimeUnselectColor)

    void SetItemData(const NoticeData& data, int index) override;
    bool IsSelected() const { return _isSelected; }
    void SetIsSelected(bool selected);

private:
    void OnEnable() override;
    void OnDisable() override { _clicks.Dispose(); }

    bool _isSelected = false;
    Subscription _clicks;
};

// A page, whose content is as high as its texts need.
class NoticeContentItem : public NoticeBaseItem {
public:
    Ref<RectTransform> Content;
    Ref<Text> Text_Title, Text_Content;
    FIELDS(Content, Text_Title, Text_Content)

    void SetItemData(const NoticeData& data, int index) override;
};

} // namespace GameLauncher
