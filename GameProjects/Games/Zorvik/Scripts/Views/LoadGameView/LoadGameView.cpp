/*
 * Puts the saves and the rules of saving on the screen. LoadGameScrollView keeps the saves itself,
 * and its recycling list asks for a row by index when it needs one. Init supplies that callback,
 * and SetData then replaces the saves and their count.
 */
#include "Zorvik/Scripts/Views/LoadGameView/LoadGameView.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"

namespace Zorvik {

void LoadTitlePanel::SetData(const std::string& saveDays) {
    TipKeepText->SetText(Game::Text(LanguageKey::SavesKeptFor, saveDays));
}

void LoadHelpPanel::SetData(const std::string& saveDays) {
    using namespace LanguageKey;
    MessageText->SetText(Format("{}\n{}\n{}\n{}", Game::Text(SaveStartsAtLastCard), Game::Text(SaveReturnsProps),
                                Game::Text(SaveNeedsSameTeammate), Game::Text(SaveLimit, saveDays)));
}

void LoadHelpPanel::Show() {
    // Reset before the object is switched on, so that the panel does not flash up in its shown
    // state.
    PopupAnim->ResetToHidden();
    Owner()->SetActive(true);
    PopupAnim->PlayShow();
}

void LoadHelpPanel::Hide() {
    PopupAnim->PlayHide([this] { Owner()->SetActive(false); });
}

void LoadGameScrollView::Init(Held<BaseMediator> screen, std::function<void(const ArchiveListItem&)> onItemClick) {
    mListView->Init(0, [this, screen, onItemClick](int index) {
        auto cell = mListView->NewCell("LoadGameItemRow");
        auto row = cell->Get<LoadGameItemRow>();
        // Cells are reused, so the click handler is set once per cell, but the data every time, as
        // an old cell still shows another save.
        if (cell->IsNew()) row->Init(screen, onItemClick);
        row->SetData(_saves.at(index));
        return cell;
    });
}

void LoadGameScrollView::SetData(std::vector<ArchiveListItem> saves) {
    // The saves go in before the count, because the list's callback reads them by index.
    _saves = std::move(saves);
    mListView->SetCount(int(_saves.size()));
    ContentEmptyTip->SetActive(_saves.empty());
}

std::vector<Ref<Transform>> LoadGameScrollView::ShownRows() const {
    std::vector<Ref<Transform>> rows;
    for (auto& cell : mListView->ShownCells()) rows.push_back(cell->Get<LoadGameItemRow>()->Content->GetTransform());
    return rows;
}

} // namespace Zorvik
