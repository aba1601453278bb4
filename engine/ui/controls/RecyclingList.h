#pragma once
#include "engine/ui/controls/ScrollView.h"
#include <map>
#include <memory_resource>

namespace Engine {

// On each object that a RecyclingList has made. The object and its components stay the same through all reuse.
class ListCell : public Component {
public:
    int Index() const { return _index; }
    // True in the first callback that gets this object.
    bool IsNew() const { return _uses == 1; }

private:
    friend class RecyclingList;

    Ref<Transform> _template;
    int _index = 0, _uses = 0;
};

// When a flick hands over to snapping, in layout units a second, and how many seconds that takes.
struct AttachSnap {
    float VelocityThreshold = 0.5f, Duration = 0.3f;
    FIELDS(VelocityThreshold, Duration)
};

// Shows any number of items, as a list or a grid, with only as many objects as are in view. It stands beside a
// ScrollView and runs along that one's axis. The children that the content has in the layout are its templates; they
// are hidden, and the first one gives the size of a grid's cells and of lines that have not been seen yet.
//
// A cell keeps its place in the content for as long as it is shown, with its pivot at its top or left edge: the
// content brings it to the start of the view by standing at minus that place. In a list a cell may have a length of
// its own, and across the axis it stays where its template is.
class RecyclingList : public Component {
public:
    // As a count: there is no end in either direction, so negative indices occur.
    static constexpr int Unbounded = -1;
    // Answers a cell from NewCell, filled for the index, or none. Its error is logged and leaves a gap.
    using Provider = std::function<Ref<ListCell>(int index)>;

    // Every movement ends with a line at the start of the view, or at the list's end.
    bool AutoAttach = false;
    AttachSnap Snap;
    // Scales each cell about its middle, by that middle's distance from the viewport's pivot, in lengths of the view.
    std::function<float(float distance)> CellScale;

    // The cells that come into view are filled inside the call.
    void Init(int count, Provider provider);
    bool IsInitialized() const { return bool(_provider); }
    int Count() const { return _count; }
    // Cells that stay in view are not filled again unless the position is reset.
    void SetCount(int count, bool resetPosition = true);
    // Asks the provider again for every cell in view; with a new count too, which keeps the position.
    void Refresh();
    void Refresh(int count);
    // Brings the item's line to `offset` after the start of the view, as far as the list's ends allow.
    void ScrollTo(int index, float offset = 0);
    // Scrolls there in a movement that takes this long, and fills the cells on its way.
    void GlideTo(int index, float seconds);
    // The first item of the line that begins nearest to the start of the view, and of the one that lies across it.
    int NearestIndex() const;
    int FirstIndexInView() const;

    // Destroys all cells; from now on they are copies of this one template, which is hidden. The position stays.
    void SetTemplate(Ref<Transform> original);
    // The first one; absent before Init.
    Ref<Transform> Template() const { return _templates.empty() ? nullptr : _templates.front(); }

    // For the provider: a spare or new copy of the template, at its place already. No name means the first template.
    Ref<ListCell> NewCell(std::string_view templateName = {});

    // Absent when the item is not in view.
    Ref<ListCell> ShownCell(int index) const;
    // Lowest index first.
    std::vector<Ref<ListCell>> ShownCells() const;
    Ref<ScrollView> Scroll() const { return Get<ScrollView>(); }

    // More than one makes a grid: the columns of a vertical list, the rows of a horizontal one.
    int CellsPerLine() const { return std::max(_cellsPerLine, 1); }
    void SetCellsPerLine(int count);
    Vec2 Spacing() const { return _spacing; }
    void SetSpacing(Vec2 spacing);
    Margins Padding() const { return _padding; }
    void SetPadding(Margins padding);

    FIELDS(_cellsPerLine, _spacing, _padding, AutoAttach, Snap)

private:
    void LateUpdate() override;

    void TakeTemplates();
    void Rearrange();
    void FollowView();
    void FillView();
    // Answers how much longer the line is than it was taken to be.
    float FillLine(int line, bool refill);
    void Fill(int index);
    void ReleaseOutside(int firstLine, int lastLine);
    void Place(ListCell& cell) const;
    void Scale(Transform& cell, int line) const;
    Ref<ListCell> CopyTemplate(Ref<Transform> original);
    void StockUp();
    void Attach();
    void GlideViewTo(float start, float seconds);

    // Distances run along the axis, from the content's start.
    int LineOf(int index) const;
    int LineAt(float distance) const;
    bool HasItem(int index) const { return _count == Unbounded || (index >= 0 && index < _count); }
    bool HasLine(int line) const { return HasItem(line * CellsPerLine()); }
    float LineStart(int line) const;
    float LineLength(int line) const;
    float LengthOf(const Transform& cell) const;
    float UsualLength() const { return LengthOf(*_templates.front()); }
    float Gap() const { return _spacing[_axis]; }
    float ContentLength() const;
    float ViewStart() const;
    float ViewLength() const { return Scroll()->Viewport()->Size()[_axis]; }
    float LastViewStart() const { return std::max(ContentLength() - ViewLength(), 0.f); }
    float ViewStartFor(int index, float offset = 0) const;
    void MoveViewBy(float distance);

    int _cellsPerLine = 1;
    Vec2 _spacing;
    Margins _padding;

    Provider _provider;
    int _count = 0, _axis = 1;
    ScrollEnds _boundedEnds = ScrollEnds::Elastic;
    std::vector<Ref<Transform>> _templates;
    // The items in view; absent where the provider gave none. The entries are used again, like the cells.
    std::pmr::unsynchronized_pool_resource _entries;
    std::pmr::map<int, Ref<ListCell>> _shown{&_entries};
    std::vector<Ref<ListCell>> _spare;
    // The lines that turned out not to have the usual length.
    std::map<int, float> _lengths;
    // What the provider is being asked for, and what it has taken meanwhile.
    std::optional<int> _asked;
    std::vector<Ref<ListCell>> _taken;
    // The start and length of the view that the cells are right for.
    std::optional<std::pair<float, float>> _filledView;
    bool _refill = false, _filling = false;
};

} // namespace Engine
