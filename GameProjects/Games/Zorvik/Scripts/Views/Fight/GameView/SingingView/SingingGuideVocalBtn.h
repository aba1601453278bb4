#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "engine/tasks/Task.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// The key that plays a snippet to its singer. It shows how many uses are left, and what the next one costs.
class SingingGuideVocalBtn : public Component {
public:
    // Until the task of a click has ended, further ones are ignored.
    void Init(std::function<Task<>()> clickGuideVocalEvent);
    // The paid uses and the free ones. A snippet that has been heard can be heard again for nothing.
    void SetData(const IM_PlayerPropInfo& guideProp, const IM_PlayerPropInfo& guidePropFree, bool isAlreadyUsed);
    bool IsEnableUse() const { return _isAlreadyUsed || UsesLeft() > 0; }

    // Shows the key as it is while its voice neither loads nor plays.
    void RefreshView() { Show(Activity::None); }
    void SetLoading(bool isShow) { Show(isShow ? Activity::Loading : Activity::None); }
    void SetVoicePrint(bool isShow);

    FIELDS(_caption, _freeCountText, _itemCountParent, _itemCountTip, _itemCountText, _itemIcon, _enableUseCountBg,
           _enableUseCountText, _loading, _voicePrint)

private:
    enum class Activity { None, Loading, Playing };

    int UsesInAll() const;
    int UsesLeft() const { return UsesInAll() - _guideProp.usedNum - _guidePropFree.usedNum; }
    void Show(Activity activity);
    void ShowPrice();
    void OnPropNumChanged();
    Task<> LoadItemIcon();

    Ref<SceneObject> _caption, _itemCountParent, _enableUseCountBg, _loading, _voicePrint;
    Ref<Text> _freeCountText, _itemCountTip, _itemCountText, _enableUseCountText;
    Ref<RawImage> _itemIcon;

    IM_PlayerPropInfo _guideProp, _guidePropFree;
    bool _isAlreadyUsed = false;
    Activity _activity = Activity::None;
    Subscription _propChanges;
};

} // namespace Zorvik
