/*
 * Ties a few input controls to a long list whose rows are made on demand. FillRow reads the
 * controls' current values, so a change of name or icon needs only a refresh.
 */
#include "TestGame/Gallery/Studio/ControlsPage.h"
#include "engine/core/Format.h"

namespace TestGame {

void ControlsPage::Start() {
    Rows->Init(RowCount->Value(), [this](int index) { return FillRow(index); });
    Keep(RowName->Changed.Subscribe([this](const std::string&) { Rows->Refresh(); }));
    Keep(RowIcon->ValueChanged.Subscribe([this](int) { Rows->Refresh(); }));
    Keep(RowCount->ValueChanged.Subscribe([this](float count) { Rows->SetCount(count, false); }));
    Keep(Unlocked->ValueChanged.Subscribe([this](bool on) { ToEnd->SetInteractable(on); }));
    // Indexes start at 0 and labels at 1: of 400 rows the last is 399, labelled 400.
    Keep(ToEnd->Clicked.Subscribe([this] { Rows->ScrollTo(Rows->Count() - 1); }));
}

Ref<ListCell> ControlsPage::FillRow(int index) {
    auto row = Rows->NewCell();
    row->Owner()->Find("Icon")->Get<Image>()->SetSprite(Icons.at(RowIcon->Value()));
    row->Owner()->GetInChildren<Text>()->SetText(Format("{}  {}", index + 1, RowName->GetText()));
    return row;
}

} // namespace TestGame
