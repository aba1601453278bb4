#include "GameProjects/GameLauncher/Views/CommonRankView/RankListPage.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameProjects/GameLauncher/Views/CommonRankView/RankRow.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace GameLauncher {

void RankListPage::Awake() {
    Text_EmptyTips->SetText(CommonLanguages::Get(ELanguageKey::EmptyRank));
    Keep(LoopList->OnItemRender.Subscribe([this](int index, Ref<Transform> item) { OnItemRender(index, item); }));
    // Entries may have come before the board was first shown.
    LoopList->RefreshList();
}

void RankListPage::SetData(std::vector<RankData> ranks) {
    bool wasEmpty = std::exchange(_rankList, std::move(ranks)).empty();
    Image_Empty->SetActive(_rankList.empty());
    Content->SetActive(!_rankList.empty());
    LoopList->SetNumItems(int(_rankList.size()));
    if (wasEmpty) RaiseRows();
}

void RankListPage::SetShown(bool shown) { Get<CanvasGroup>()->SetAlpha(shown ? 1 : 0); }

void RankListPage::OnItemRender(int index, Ref<Transform> item) {
    if (index < int(_rankList.size())) item->Get<RankItem>()->SetData(_rankList[index], index);
}

// The list places the rows themselves, so it is the group inside each that moves.
void RankListPage::RaiseRows() {
    constexpr double Seconds = 0.25, Stagger = 0.04;
    constexpr float Rise = 24;
    double delay = 0;
    for (auto& row : LoopList->ShownCells()) {
        auto body = row->Owner()->GetInChildren<CanvasGroup>(Search::IncludeInactive);
        Tweens::SlideY(body, 0, Seconds).From(-Rise).SetEase(Ease::OutCubic).SetDelay(delay);
        Tweens::Fade(body, 1, Seconds).From(0).SetDelay(delay);
        delay += Stagger;
    }
}

} // namespace GameLauncher
