#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Slot.h"
#include "engine/motion/Curve.h"
#include "engine/ui/controls/RecyclingList.h"

namespace GameLauncher {

// A recycling list of one kind of item, which its owner only has to count and fill. It may go round in a loop.
// Axis, ends, inertia, scrollbars and the events of movement are those of the ScrollView beside it.
class UIScrollView : public RecyclingList {
public:
    enum class MotionType { Horizontal, Vertical };
    using MovementType = ScrollEnds;

    // An item object that is in view.
    struct ItemInfo {
        Ref<Transform> transform;
        // Its place in the endless sequence of a loop, and the index of its data.
        int virtualIndex, actualIndex;
    };

    // For ScrollTo: the line nearest to the present position.
    static constexpr int NearestLine = INT32_MAX;

    // With the data index, for each item object that has come to a new place, and for all in view on a refresh.
    Event<int, Ref<Transform>> OnItemRender;
    Slot<int, Ref<Transform>> AcOnItemRander;
    void SetAcOnItemRander(std::function<void(int, Ref<Transform>)> render) { AcOnItemRander = std::move(render); }
    // With the normalized position, when the list has come to rest at another place than before.
    const Event<Vec2>& OnItemScrollDone() const { return Scroll()->CameToRest; }
    // At the start of every drag.
    Slot<> beginDrage;
    // Kept for the list's owner; the list never calls it.
    Slot<Ref<Transform>> adsorbentFinshed;
    void SetAdsorbentFinshed(std::function<void(Ref<Transform>)> snapped, std::function<void()> dragBegun) {
        adsorbentFinshed = std::move(snapped);
        beginDrage = std::move(dragBegun);
    }

    MotionType GetMotionType() const { return Scroll()->Vertical ? MotionType::Vertical : MotionType::Horizontal; }
    // A loop is Unrestricted.
    MovementType GetMovementType() const { return Scroll()->Ends; }

    // Whether items are scaled by the curve, over their distance from the viewport's pivot in lengths of the view.
    // A change counts from the next ResetList on.
    bool ScaleCurve = false;
    Curve ScaleAnimation{{{0, 1}, {1, 0.5f}}};

    // A change of the number or the loop fills the items in view again, inside the call, and keeps the position.
    int NumItems() const { return _numItems; }
    void SetNumItems(int count);
    bool Loop() const { return _loop; }
    void SetLoop(bool loop);
    void RefreshList() { Refresh(); }
    // The list begins anew, with new item objects.
    void SetPrefab(Ref<Transform> prefab) { SetTemplate(prefab); }
    void ResetList();

    // Glides until the item's line is the first in view, as far as the ends allow; in a loop, by the shorter way.
    void ScrollTo(int index, float duration);
    void BackTop() { ScrollTo(0, 0); }
    // The first line in view; in a loop it may be negative.
    int PresentIndex() const { return FirstIndexInView() / CellsPerLine(); }
    // Lowest virtual index first.
    std::vector<ItemInfo> GetListItemInfo() const;

    FIELDS_OF(RecyclingList, _numItems, _loop, ScaleCurve, ScaleAnimation)

private:
    void Awake() override;

    void RebuildList();
    void TakeScaleCurve();
    Ref<ListCell> RenderItem(int virtualIndex);
    int ActualIndex(int virtualIndex) const { return (virtualIndex % _numItems + _numItems) % _numItems; }
    int GetClosestLoopIndex(int index) const;

    int _numItems = 0;
    bool _loop = false;
};

} // namespace GameLauncher
