/*
 * Places rectangles on a page, tallest first, each at the topmost free place. FreeSpace keeps the
 * empty area as overlapping boxes, FillPage runs one attempt for a given page, and RectPacking::Of
 * repeats it with narrower pages to find the smallest area.
 */
#include "engine/assets/packing/RectPacking.h"
#include <algorithm>
#include <numeric>

namespace Engine {

namespace {

// Right and bottom lie just outside the box, so the width is right - left, and boxes that only
// touch do not overlap.
struct Box {
    int left, top, right, bottom;

    bool Holds(RectPacking::Size size) const { return size.width <= right - left && size.height <= bottom - top; }
    bool Contains(const Box& other) const {
        return left <= other.left && top <= other.top && right >= other.right && bottom >= other.bottom;
    }
    bool Overlaps(const Box& other) const {
        return left < other.right && other.left < right && top < other.bottom && other.top < bottom;
    }
};

// What is left of a page, as all its largest empty boxes. They overlap each other.
class FreeSpace {
public:
    explicit FreeSpace(RectPacking::Size page) : _boxes{{0, 0, page.width, page.height}} {}

    // The topmost place that is large enough.
    std::optional<Box> Take(RectPacking::Size size) {
        const Box* best = nullptr;
        // The lowest top wins, and among equal tops the lowest left.
        for (auto& box : _boxes)
            if (box.Holds(size) && (!best || std::pair(box.top, box.left) < std::pair(best->top, best->left)))
                best = &box;
        if (!best) return std::nullopt;
        Box taken{best->left, best->top, best->left + size.width, best->top + size.height};
        CutOut(taken);
        return taken;
    }

private:
    // Replaces each box that the taken one overlaps by what remains on its four sides, and keeps
    // the rule that no box lies inside another. Taking 30 x 20 from the corner of a page of 100 x
    // 100 leaves {30, 0, 100, 100} and {0, 20, 100, 100}; the rests to the left and above are
    // empty and dropped.
    void CutOut(Box taken) {
        std::vector<Box> rests;
        std::erase_if(_boxes, [&](Box box) {
            if (!box.Overlaps(taken)) return false;
            // The rests keep the full height or width of the box, so they overlap. That way a
            // large rectangle still finds each place where it fits.
            rests.insert(rests.end(), {{box.left, box.top, taken.left, box.bottom},
                                       {taken.right, box.top, box.right, box.bottom},
                                       {box.left, box.top, box.right, taken.top},
                                       {box.left, taken.bottom, box.right, box.bottom}});
            return true;
        });
        for (auto& rest : rests) {
            if (!rest.Holds({1, 1}) || std::ranges::any_of(_boxes, [&](Box box) { return box.Contains(rest); }))
                continue;
            // The other direction: boxes that this rest covers add nothing and go.
            std::erase_if(_boxes, [&](Box box) { return rest.Contains(box); });
            _boxes.push_back(rest);
        }
    }

    std::vector<Box> _boxes;
};

RectPacking FillPage(std::span<const RectPacking::Size> sizes, std::span<const size_t> order, RectPacking::Size page) {
    RectPacking packing;
    packing.corners.resize(sizes.size());
    FreeSpace space(page);
    for (size_t index : order) {
        auto box = space.Take(sizes[index]);
        // The corner stays empty, which marks the rectangle as not placed. Smaller ones after it
        // may still fit.
        if (!box) continue;
        packing.corners[index] = {box->left, box->top};
        packing.width = std::max(packing.width, box->right);
        packing.height = std::max(packing.height, box->bottom);
    }
    return packing;
}

} // namespace

RectPacking RectPacking::Of(std::span<const Size> sizes, Size limit) {
    constexpr int WidthStep = 64;
    std::vector<size_t> order(sizes.size());
    std::iota(order.begin(), order.end(), 0);
    // Stable, so rectangles of equal height keep their given order and the same input packs the
    // same way.
    std::ranges::stable_sort(order, std::greater(), [&](size_t index) { return sizes[index].height; });

    auto best = FillPage(sizes, order, limit);
    // Starts from the width that the first attempt used: 300 leads to tries at 236, 172, 108 and
    // 44.
    for (int width = best.width - WidthStep; width > 0; width -= WidthStep) {
        auto narrower = FillPage(sizes, order, {width, limit.height});
        // Ends at the first width that leaves a rectangle out; smaller ones are not tried.
        if (!narrower.HoldsAll()) break;
        if (narrower.width * narrower.height < best.width * best.height) best = std::move(narrower);
    }
    // A limit that is too small can leave corners empty, so the caller has to ask HoldsAll.
    return best;
}

bool RectPacking::HoldsAll() const {
    return std::ranges::all_of(corners, [](auto& corner) { return corner.has_value(); });
}

} // namespace Engine
