/*
 * Shows a choice as a caption and, while open, as a copy of an inactive list under a curtain that
 * covers the canvas. The curtain is the whole open state: destroying it, by a click beside the
 * list, a chosen row, new options or disabling, takes the list along. The setters all go through
 * SetValueWithoutNotify, which clamps the index and writes the caption.
 */
#include "engine/ui/controls/Dropdown.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/input/PointerListener.h"
#include <algorithm>

namespace Engine {

namespace {

constexpr int AboveAll = 30000;

Ref<SceneObject> MakeCurtain(Ref<Canvas> canvas) {
    auto curtain = SceneObject::Create("DropdownCurtain", canvas->Owner());
    curtain->GetTransform()->FillParent();
    curtain->Add<Canvas>()->SetOverrideSorting(true);
    curtain->Get<Canvas>()->SetSortingOrder(AboveAll);
    curtain->Add<Graphic>();
    auto listener = curtain->Add<PointerListener>();
    listener->Keep(listener->On(PointerAction::Click).Subscribe([curtain](auto&) { Destroy(curtain); }));
    return curtain;
}

// The rectangle in the space of another one.
Rect RectIn(const Transform& space, const Transform& rectangle) {
    auto corners = rectangle.WorldCorners();
    return Rect::Between(space.ToLocal(corners[0]).XY(), space.ToLocal(corners[2]).XY());
}

// Hangs the rectangle from the top left of `place`, and moves it as far as it must to stay inside its parent.
void Hang(Transform& rectangle, Rect place, float height) {
    Rect room = rectangle.Parent()->LocalRect();
    rectangle.SetAnchors({0.5, 0.5}, {0.5, 0.5});
    rectangle.SetPivot({0, 1});
    rectangle.SetSize({place.width, height});
    // In a room from -100 to 100, a place at 60 that is 80 wide moves to 20. If the room is too
    // small, the left and top edges win.
    rectangle.SetLocalPosition({std::max(room.x, std::min(place.x, room.Max().x - place.width)),
                                std::min(room.Max().y, std::max(place.Max().y, room.y + height))});
}

} // namespace

void Dropdown::SetOptions(std::vector<std::string> options) {
    // Rows of an open list read the options by index, so they go before the options change.
    Close();
    _options = std::move(options);
    SetValueWithoutNotify(_value);
}

void Dropdown::SetValue(int index) {
    int before = _value;
    SetValueWithoutNotify(index);
    if (_value != before) ValueChanged(_value);
}

void Dropdown::SetValueWithoutNotify(int index) {
    // The upper bound comes first, so that an empty list gives -1 and then 0.
    _value = std::max(std::min(index, int(_options.size()) - 1), 0);
    if (Caption) Caption->SetText(_options.empty() ? "" : _options[_value]);
}

void Dropdown::Open() {
    auto canvas = Canvas::RootOf(*Owner());
    if (IsOpen() || !ActiveAndEnabled() || !canvas || _options.empty()) return;
    Rect place = RectIn(*canvas->GetTransform(), *List->GetTransform());
    _curtain = MakeCurtain(canvas);

    auto list = Instantiate(List, _curtain);
    // The full height comes first, since Init fills as many rows as the viewport has room for.
    Hang(*list->GetTransform(), place, place.height);
    list->Owner()->SetActive(true);
    list->Init(_options.size(), [self = Ref(this), list](int index) { return self->FillRow(*list, index); });
    float spare = list->Scroll()->Viewport()->Size().y - list->Scroll()->Content()->Size().y;
    // A viewport of 280 around a content of 120 takes 160 off the height; a longer content leaves
    // it whole.
    Hang(*list->GetTransform(), place, place.height - std::max(spare, 0.f));
    list->ScrollTo(_value);
}

void Dropdown::OnEnable() {
    Control::OnEnable();
    SetValueWithoutNotify(_value);
}

void Dropdown::OnDisable() {
    Control::OnDisable();
    // The curtain hangs under the canvas, not under the dropdown, so it has to be removed here.
    Close();
}

void Dropdown::OnPointerClick(const PointerEvent&) {
    if (Reacts()) Open();
}

Ref<ListCell> Dropdown::FillRow(RecyclingList& list, int index) {
    auto row = list.NewCell();
    auto button = row->Get<Button>();
    row->Owner()->GetInChildren<Text>()->SetText(_options[index]);
    button->SetSelected(index == _value);
    // A reused row still has its subscription, and a second one would answer a click twice. The
    // handler reads the index at the click, since the row may show another item by then.
    if (row->IsNew()) {
        row->Keep(button->Clicked.Subscribe([self = Ref(this), row] {
            self->Close();
            self->SetValue(row->Index());
        }));
    }
    return row;
}

} // namespace Engine
