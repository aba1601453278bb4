/*
 * Feeds a board's entries to a recycling list and shows a picture instead when there are none.
 * SetData stores the entries before it sets the item count, because the count makes the list ask
 * OnItemRender for rows inside the call, and that reads the stored entries by index. The
 * subscription in Awake has to precede the refresh there, or rows set earlier would stay unfilled.
 */
#include "GameLauncher/Views/CommonRankView/RankListPage.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Views/CommonRankView/RankRow.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace GameLauncher {

void RankListPage::Awake() {
    Text_EmptyTips->SetText(CommonLanguages::Get(ELanguageKey::EmptyRank));
    Keep(LoopList->OnItemRender.Subscribe([this](int index, Ref<Transform> item) { OnItemRender(index, item); }));
    // Entries may have come before the board was first shown.
    RefreshAllData();
}

void RankListPage::SetData(std::vector<RankData> ranks) {
    bool wasEmpty = std::exchange(_rankList, std::move(ranks)).empty();
    Image_Empty->SetActive(_rankList.empty());
    Content->SetActive(!_rankList.empty());
    LoopList->SetNumItems(int(_rankList.size()));
    // Only a board that had no entries lets its rows rise, so an update of a filled one does not
    // move them.
    if (wasEmpty) RaiseRows();
}

// The pointer leads into _rankList, so the next SetData ends its use.
const RankData* RankListPage::GetRankData(int index) const {
    return index >= 0 && index < int(_rankList.size()) ? &_rankList[index] : nullptr;
}

void RankListPage::SetDisable(Showing state) { Get<CanvasGroup>()->SetAlpha(state.isShow ? 1 : 0); }

void RankListPage::OnItemRender(int index, Ref<Transform> item) {
    if (auto* data = GetRankData(index)) item->Get<RankItem>()->SetData(*data, index);
}

// The list places the rows themselves, so it is the group inside each that moves.
void RankListPage::RaiseRows() {
    constexpr double Seconds = 0.25, Stagger = 0.04;
    constexpr float Rise = 24;
    double delay = 0;
    // The third row, for example, waits 0.08 s and has arrived after 0.33 s.
    for (auto& row : LoopList->ShownCells()) {
        auto body = row->Owner()->GetInChildren<CanvasGroup>(Search::IncludeInactive);
        Tweens::SlideY(body, 0, Seconds).From(-Rise).SetEase(Ease::OutCubic).SetDelay(delay);
        Tweens::Fade(body, 1, Seconds).From(0).SetDelay(delay);
        delay += Stagger;
    }
}

} // namespace GameLauncher
