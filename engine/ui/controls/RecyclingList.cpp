/*
 * Fills only the lines that cross the view, moving cells between the shown ones and the spare ones
 * as the content scrolls. Changes of count, template or layout drop the record of the filled view
 * and end in FollowView, as do each late update and each movement that the scroll view reports.
 * FollowView repeats FillView until the view's start and length stay as they were. Places follow
 * from the usual length of a line plus the known deviations, so nothing beyond the view needs an
 * object. Until Init has set a provider, these paths do nothing.
 */
#include "engine/ui/controls/RecyclingList.h"
#include "engine/core/Format.h"
#include "engine/ui/layout/LayoutGroup.h"
#include "engine/ui/layout/SizeFitter.h"
#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// A line of another length than expected moves the others, so filling goes round until all is settled.
constexpr int MaxRounds = 8;
// Keeps a template without a size from making endless lines fit into the view.
constexpr float ShortestLine = 1;

float Before(Margins margins, int axis) { return axis ? margins.top : margins.left; }
float After(Margins margins, int axis) { return axis ? margins.bottom : margins.right; }
// Distances run rightwards and downwards, positions rightwards and upwards.
float Sign(int axis) { return axis ? -1 : 1; }

// Ties the rectangle's left or top edge to that of its parent.
void AnchorAtStart(Transform& rectangle, int axis) {
    Vec2 min = rectangle.AnchorMin(), max = rectangle.AnchorMax(), pivot = rectangle.Pivot();
    float size = rectangle.Size()[axis];
    // The axis number doubles as the coordinate of the edge: 0 is the left, 1 the top. With both
    // anchors on one edge the size delta is the size itself, so the length read above survives for
    // a rectangle that was stretched.
    min[axis] = max[axis] = pivot[axis] = axis;
    rectangle.SetAnchors(min, max);
    rectangle.SetPivot(pivot);
    Vec2 delta = rectangle.SizeDelta();
    delta[axis] = size;
    rectangle.SetSizeDelta(delta);
}

void HideTemplate(Transform& original, int axis) {
    original.Owner()->SetActive(false);
    AnchorAtStart(original, axis);
}

} // namespace

void RecyclingList::Init(int count, Provider provider) {
    // Only the first Init takes the content's children as templates; later on the copies stand
    // among them. The provider is set before the count, because SetCount stops early without one.
    if (_templates.empty()) TakeTemplates();
    _provider = std::move(provider);
    SetCount(count);
}

void RecyclingList::TakeTemplates() {
    auto scroll = Scroll();
    auto content = scroll ? scroll->Content() : nullptr;
    if (!content || content->Owner()->ChildCount() == 0)
        throw Error(Format("The list {} needs a scroll view whose content holds its templates", Owner()->Path()));

    _axis = scroll->Vertical ? 1 : 0;
    // Kept because SetCount overwrites the scroll view's ends while the list is unbounded, and
    // needs these again for a bounded count.
    _boundedEnds = scroll->Ends;
    for (auto& child : content->Owner()->Children()) {
        _templates.push_back(child->GetTransform());
        HideTemplate(*_templates.back(), _axis);
    }
    // Group and fitter would fight the list for the cells' places and the content's size.
    if (auto group = content->Get<LayoutGroup>()) group->SetEnabled(false);
    if (auto fitter = content->Get<SizeFitter>()) fitter->SetEnabled(false);

    // Across the axis the content is as wide as the view.
    content->SetPivot({0, 1});
    // A vertical list gets (0, 1) to (1, 1), the whole top edge; a horizontal one gets (0, 0) to
    // (0, 1), the whole left edge.
    content->SetAnchors({0, float(_axis)}, {float(_axis), 1});
    content->SetOffsets({}, {});
    // A flick moves the content late in the frame, maybe after this component's own turn.
    Keep(scroll->ValueChanged.Subscribe([this](Vec2) {
        if (Enabled()) FollowView();
    }));
}

void RecyclingList::SetTemplate(Ref<Transform> original) {
    // A running fill still holds cells that would be destroyed here.
    if (_filling) throw Error(Format("The list {} cannot take a template while it is filled", Owner()->Path()));
    if (_templates.empty()) TakeTemplates();
    HideTemplate(*original, _axis);
    for (auto& [index, cell] : _shown) _spare.push_back(cell);
    _shown.clear();
    for (auto& cell : std::exchange(_spare, {}))
        if (cell) Destroy(cell->Owner());
    _templates = {original};
    // These were measured on copies of the former template.
    _lengths.clear();
    SetCount(_count, false);
}

void RecyclingList::SetCount(int count, bool resetPosition) {
    _count = count < 0 ? Unbounded : count;
    if (!IsInitialized()) return;
    Scroll()->Ends = _count == Unbounded ? ScrollEnds::Unrestricted : _boundedEnds;
    // A length outlives the call only if the position is kept and its line still exists.
    std::erase_if(_lengths, [&](auto& length) { return resetPosition || !HasLine(length.first); });
    if (resetPosition) {
        _refill = true;
        Scroll()->StopMovement();
        MoveViewBy(-ViewStart());
    } else if (float beyond = ViewStart() - LastViewStart(); _count != Unbounded && beyond > 0) {
        // The last start already follows from the new count. A view at 900 whose last start is now
        // 600 goes back by 300, but not while a finger holds the content.
        if (!Scroll()->IsDragging()) MoveViewBy(-beyond);
    }
    Rearrange();
}

void RecyclingList::Refresh() {
    _refill = true;
    Rearrange();
}

void RecyclingList::Refresh(int count) {
    // Set before SetCount, whose rearranging then asks for everything in one go.
    _refill = true;
    SetCount(count, false);
}

void RecyclingList::ScrollTo(int index, float offset) {
    if (!IsInitialized()) return;
    Scroll()->StopMovement();
    // Near the end the target depends on lengths that are known only once their lines have been shown.
    for (int round = 0; round < MaxRounds && !IsDestroyed(); ++round) {
        MoveViewBy(ViewStartFor(index, offset) - ViewStart());
        // Filling records the true lengths, from which the next round works out a better target.
        // Once the target holds, the move is zero and this returns without filling.
        FollowView();
    }
}

void RecyclingList::GlideTo(int index, float seconds) {
    if (IsInitialized()) GlideViewTo(ViewStartFor(index), seconds);
}

void RecyclingList::GlideViewTo(float start, float seconds) {
    Vec2 position = Scroll()->Content()->AnchoredPosition();
    // The inverse of ViewStart: a start of 120 is a y of 120 in a vertical list and an x of -120
    // in a horizontal one.
    position[_axis] = -Sign(_axis) * start;
    Scroll()->GlideTo(position, seconds);
}

int RecyclingList::NearestIndex() const {
    if (!IsInitialized()) return 0;
    int line = LineAt(ViewStart() + Before(_padding, _axis) + (UsualLength() + Gap()) / 2);
    return (_count == Unbounded ? line : std::max(line, 0)) * CellsPerLine();
}

int RecyclingList::FirstIndexInView() const { return _shown.empty() ? 0 : _shown.begin()->first; }

void RecyclingList::LateUpdate() {
    FollowView();
    // The provider may have destroyed the list while the view was being filled.
    if (AutoAttach && IsInitialized() && !IsDestroyed()) Attach();
}

void RecyclingList::Attach() {
    auto scroll = Scroll();
    if (scroll->IsDragging() || scroll->IsGliding()) return;
    float now = ViewStart(), target = ViewStartFor(NearestIndex());
    bool bounded = _count != Unbounded, beyondEnd = bounded && (now < 0 || now > LastViewStart());
    // A fast flick runs on until it slows down, but beyond an end the snap takes over at once.
    if (!beyondEnd && scroll->Velocity().Length() >= Snap.VelocityThreshold) return;
    // Without this, the last line might never come wholly into view.
    if (bounded && std::abs(LastViewStart() - now) < std::abs(target - now)) target = LastViewStart();
    // Without a least distance, a list at its target would begin a new glide on every update.
    if (std::abs(target - now) > 0.01f) GlideViewTo(target, Snap.Duration);
}

Ref<ListCell> RecyclingList::CopyTemplate(Ref<Transform> original) {
    auto cell = Instantiate(original->Owner(), Scroll()->Content()->Owner())->GetOrAdd<ListCell>();
    cell->_template = original;
    return cell;
}

// A list of one kind of cell makes all that it can need at once, so that scrolling never waits for a copy.
void RecyclingList::StockUp() {
    if (_templates.size() != 1) return;
    // One line more than fits, since a view can cut a line at both ends. A view of 100 over lines
    // of 30 with gaps of 10 gives 3 + 1, and starting at 25 it does touch four. With several
    // templates the kinds needed are unknown, so none are made ahead.
    int wanted = CellsPerLine() * (int(std::ceil(ViewLength() / (UsualLength() + Gap()))) + 1);
    if (_count != Unbounded) wanted = std::min(wanted, _count);
    while (int(_shown.size() + _spare.size()) < wanted) _spare.insert(_spare.begin(), CopyTemplate(_templates[0]));
}

Ref<ListCell> RecyclingList::NewCell(std::string_view templateName) {
    if (!_asked) throw Error(Format("Only its provider may take a cell of the list {}", Owner()->Path()));
    auto named = std::ranges::find_if(
        _templates, [&](auto& each) { return templateName.empty() || each->Owner()->Name() == templateName; });
    if (named == _templates.end())
        throw Error(Format("The list {} has no template \"{}\"", Owner()->Path(), templateName));

    // The latest first, so that an item that is filled again keeps its object.
    auto fits = [&](auto& spare) { return spare && spare->_template == *named; };
    Ref<ListCell> cell;
    if (auto spare = std::find_if(_spare.rbegin(), _spare.rend(), fits); spare != _spare.rend()) {
        cell = *spare;
        // The base of a reverse iterator is one element further on, hence the step before it is
        // converted.
        _spare.erase(std::next(spare).base());
    } else {
        cell = CopyTemplate(*named);
    }
    // Noted at once, so that Fill can take back what the provider drops, even when it fails.
    _taken.push_back(cell);
    // Place reads the index, and the cell is switched on only when its index, use count and place
    // are right.
    cell->_index = *_asked;
    ++cell->_uses;
    Place(*cell);
    cell->Owner()->SetActive(true);
    return cell;
}

Ref<ListCell> RecyclingList::ShownCell(int index) const {
    auto found = _shown.find(index);
    return found == _shown.end() ? nullptr : found->second;
}

std::vector<Ref<ListCell>> RecyclingList::ShownCells() const {
    std::vector<Ref<ListCell>> cells;
    for (auto& [index, cell] : _shown)
        if (cell) cells.push_back(cell);
    return cells;
}

void RecyclingList::SetCellsPerLine(int count) {
    // Lengths are stored by line, and with another number of cells a line holds other items.
    if (std::exchange(_cellsPerLine, count) != count) _lengths.clear();
    Rearrange();
}

void RecyclingList::SetSpacing(Vec2 spacing) {
    _spacing = spacing;
    Rearrange();
}

void RecyclingList::SetPadding(Margins padding) {
    _padding = padding;
    Rearrange();
}

void RecyclingList::Rearrange() {
    // Makes the next round fill even though the view has not moved. From inside a fill, FollowView
    // returns at once, and the running loop sees the reset and goes round again.
    _filledView.reset();
    FollowView();
}

void RecyclingList::FollowView() {
    // What the provider and the cells' hooks change is seen by the round that has called them.
    if (!IsInitialized() || _filling) return;
    _filling = true;
    // Serves as a scope guard, which clears the flag on every way out, exceptions included.
    Subscription filled([this] { _filling = false; });
    for (int round = 0; round < MaxRounds && !IsDestroyed(); ++round) {
        std::pair view(ViewStart(), ViewLength());
        // Compares with the view of the round before. If filling moves the view from 120 to 130, a
        // second round fills for 130 and a third one finds nothing changed. What is unsettled
        // after the last round goes on at the next update.
        if (std::exchange(_filledView, view) == view) return;
        FillView();
    }
}

void RecyclingList::FillView() {
    // Taken at the start, so that a refresh requested during this fill stays for the next round.
    bool refill = std::exchange(_refill, false);
    int first = LineAt(ViewStart());
    if (_count != Unbounded) first = std::max(first, 0);
    int firstKept = _shown.empty() ? first : LineOf(_shown.begin()->first);
    // Released before the filling, so that the new lines can reuse these cells.
    ReleaseOutside(first, LineAt(ViewStart() + ViewLength()));

    int line = first;
    for (; HasLine(line) && LineStart(line) < ViewStart() + ViewLength(); ++line) {
        float growth = FillLine(line, refill);
        if (IsDestroyed()) return;
        // What the player is looking at stays put when a line above it turns out longer or shorter.
        if (line < firstKept && line >= 0 && _shown.contains(firstKept * CellsPerLine())) MoveViewBy(growth);
        if (growth != 0) _filledView.reset();
    }
    // Lines that grew may have pushed later ones out of the view.
    ReleaseOutside(first, line - 1);

    for (auto& [index, cell] : _shown)
        if (cell) Place(*cell);
    // Hidden only now, so that a cell released and taken again in this pass is not switched off
    // and on.
    for (auto& cell : _spare)
        if (cell) cell->Owner()->SetActive(false);
    StockUp();
    Vec2 size = Scroll()->Content()->SizeDelta();
    size[_axis] = ContentLength();
    Scroll()->Content()->SetSizeDelta(size);
}

float RecyclingList::FillLine(int line, bool refill) {
    int begin = line * CellsPerLine();
    for (int index = begin; index < begin + CellsPerLine() && HasItem(index); ++index) {
        // An entry without a cell counts as shown too, so a gap is not asked for again until a
        // refresh or its return into view.
        if (refill || !_shown.contains(index)) Fill(index);
        if (IsDestroyed()) return 0;
    }

    auto cell = ShownCell(begin);
    // Only a line of a single cell has a length of its own. With a usual length of 40, a cell of
    // 55 is stored and answers a growth of 15, and 0 the next time.
    float length = cell && CellsPerLine() == 1 ? LengthOf(*cell->GetTransform()) : UsualLength();
    float growth = length - LineLength(line);
    if (growth != 0) _lengths[line] = length;
    return growth;
}

void RecyclingList::Fill(int index) {
    // Goes to the end of the spare ones, where NewCell looks first. The empty entry stays behind
    // if the provider gives no cell.
    if (auto old = std::exchange(_shown[index], nullptr)) _spare.push_back(old);
    Ref<ListCell> cell;
    _asked = index;
    // A copy, since it may replace itself.
    Guard([&, provider = _provider] { cell = provider(index); });
    _asked.reset();

    for (auto& taken : _taken) {
        if (taken != cell) _spare.push_back(taken);
    }
    _taken.clear();
    if (!cell) return;
    _shown[index] = cell;
    // The fitter has to settle now, because FillLine measures the cell right after this.
    if (CellsPerLine() == 1 && cell->Get<SizeFitter>()) Layout::Rebuild(cell->GetTransform());
}

void RecyclingList::ReleaseOutside(int firstLine, int lastLine) {
    std::erase_if(_shown, [&](auto& item) {
        auto& [index, cell] = item;
        bool outside = !HasItem(index) || LineOf(index) < firstLine || LineOf(index) > lastLine;
        if (outside && cell) _spare.push_back(cell);
        return outside;
    });
}

void RecyclingList::Place(ListCell& cell) const {
    Transform& rectangle = *cell.GetTransform();
    int line = LineOf(cell._index), across = 1 - _axis;
    Vec2 position = rectangle.AnchoredPosition();
    position[_axis] = Sign(_axis) * LineStart(line);
    if (CellsPerLine() > 1) {
        AnchorAtStart(rectangle, across);
        float step = (_templates.front()->Size() + _spacing)[across];
        position[across] = Sign(across) * (Before(_padding, across) + (cell._index - line * CellsPerLine()) * step);
    }
    rectangle.SetAnchoredPosition(position);
    if (CellScale) Scale(rectangle, line);
}

void RecyclingList::Scale(Transform& cell, int line) const {
    float pivotShare = Scroll()->Viewport()->Pivot()[_axis];
    // Pivots count from the bottom but distances from the top, so the vertical share is turned
    // round.
    float origin = ViewStart() + ViewLength() * (_axis ? 1 - pivotShare : pivotShare);
    float scale = CellScale(std::abs(LineStart(line) + LineLength(line) / 2 - origin) / std::max(ViewLength(), 1.f));
    cell.SetLocalScale(Vec3::All(scale));
    // Scaling works about the pivot at the cell's edge. A cell 100 high at scale 0.8 moves down by
    // 10, which puts its middle back.
    Vec2 shift = (Vec2{0.5, 0.5} - cell.Pivot()) * cell.Size() * (1 - scale);
    // Only a grid places its cells across the axis, so in a list a shift there would add up.
    if (CellsPerLine() == 1) shift[1 - _axis] = 0;
    cell.SetAnchoredPosition(cell.AnchoredPosition() + shift);
}

// Rounds down for negative indices too: with 3 cells a line, index -1 is in line -1, where integer
// division would give 0.
int RecyclingList::LineOf(int index) const { return std::floor(double(index) / CellsPerLine()); }

int RecyclingList::LineAt(float distance) const {
    // A guess from usual lengths, which the loops correct until the line starts at or before the
    // distance and the next one after it. A gap thus belongs to the line before it.
    int line = std::floor((distance - Before(_padding, _axis)) / (UsualLength() + Gap()));
    while (LineStart(line) > distance) --line;
    while (LineStart(line + 1) <= distance) ++line;
    return line;
}

float RecyclingList::LineStart(int line) const {
    double usual = UsualLength();
    double start = Before(_padding, _axis) + line * (usual + Gap());
    auto from = _lengths.lower_bound(std::min(line, 0)), to = _lengths.lower_bound(std::max(line, 0));
    for (; from != to; ++from) start += line > 0 ? from->second - usual : usual - from->second;
    return start;
}

float RecyclingList::LineLength(int line) const {
    auto found = _lengths.find(line);
    return found == _lengths.end() ? UsualLength() : found->second;
}

// Overlapping lines must still advance.
float RecyclingList::LengthOf(const Transform& cell) const {
    // With a gap of -10 the least length is 11, so a step is at least 1. LineAt divides by that
    // step, and its loops need it to end.
    return std::max(cell.SizeDelta()[_axis], ShortestLine - std::min(Gap(), 0.f));
}

float RecyclingList::ContentLength() const {
    if (_count == Unbounded) return ViewLength();
    // The start of the line after the last one, less the gap that does not follow the last line.
    float end = _count == 0 ? LineStart(0) : LineStart(LineOf(_count - 1) + 1) - Gap();
    return end + After(_padding, _axis);
}

float RecyclingList::ViewStart() const { return -Sign(_axis) * Scroll()->Content()->AnchoredPosition()[_axis]; }

float RecyclingList::ViewStartFor(int index, float offset) const {
    // The leading padding is left out, so that the first line gives a start of 0 and its padding
    // shows.
    float start = LineStart(LineOf(index)) - Before(_padding, _axis) - offset;
    return _count == Unbounded ? start : std::clamp(start, 0.f, LastViewStart());
}

void RecyclingList::MoveViewBy(float distance) {
    Vec2 shift;
    shift[_axis] = -Sign(_axis) * distance;
    // Shifting instead of setting a position keeps a running drag and its measured speed
    // undisturbed.
    Scroll()->ShiftContent(shift);
}

} // namespace Engine
