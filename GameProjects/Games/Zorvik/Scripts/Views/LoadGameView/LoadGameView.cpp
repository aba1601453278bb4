#include "GameProjects/Games/Zorvik/Scripts/Views/LoadGameView/LoadGameView.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/LanguageKey.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void LoadTitlePanel::SetData(const std::string& saveDays) {
    TipKeepText->SetText(Band::Text(ZorvikDefines::LanguageKey::SavesKeptFor, saveDays));
}

void LoadHelpPanel::SetData(const std::string& saveDays) {
    using namespace ZorvikDefines::LanguageKey;
    MessageText->SetText(Format("{}\n{}\n{}\n{}", Band::Text(SaveStartsAtLastCard), Band::Text(SaveReturnsProps),
                                Band::Text(SaveNeedsSameTeammate), Band::Text(SaveLimit, saveDays)));
}

void LoadHelpPanel::Show() {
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
        if (cell->IsNew()) row->Init(screen, onItemClick);
        row->SetData(_saves.at(index));
        return cell;
    });
}

void LoadGameScrollView::SetData(std::vector<ArchiveListItem> saves) {
    _saves = std::move(saves);
    mListView->SetCount(int(_saves.size()));
    ContentEmptyTip->SetActive(_saves.empty());
}

std::vector<Ref<CanvasGroup>> LoadGameScrollView::ShownRows() const {
    std::vector<Ref<CanvasGroup>> rows;
    for (auto& cell : mListView->ShownCells()) rows.push_back(cell->Get<LoadGameItemRow>()->Content);
    return rows;
}

void LoadGameTransitionAnim::PlayAnimation(const std::vector<Ref<CanvasGroup>>& rows) {
    _currentSequence.Complete();
    _currentSequence = Sequence::Create(this);
    auto slideIn = [](Ref<Transform> part, float offsetY, double seconds) {
        auto place = part->AnchoredPosition();
        part->SetAnchoredPosition(place + Vec2{0, offsetY});
        return Tweens::Slide(part, place, seconds);
    };
    _currentSequence.Append(slideIn(backgroundDecoration, 420, 0.38).SetEase(Ease::OutCubic));
    for (size_t i = 0; i < rows.size(); i++) {
        double start = 0.04 * double(i);
        rows[i]->SetAlpha(0);
        _currentSequence.Insert(start, slideIn(rows[i]->GetTransform(), -200, 0.35).SetEase(Ease::OutBack, 1.5))
            .Insert(start, Tweens::Fade(rows[i], 1, 0.28).SetEase(Ease::OutQuad));
    }
}

} // namespace Zorvik
