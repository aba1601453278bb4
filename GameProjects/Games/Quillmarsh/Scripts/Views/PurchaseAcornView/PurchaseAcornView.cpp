/*
 * Writes a pack's amount and price into its row, and flies one shared acorn from the bought row to
 * its target.
 */
#include "Quillmarsh/Scripts/Views/PurchaseAcornView/PurchaseAcornView.h"
#include "engine/core/Format.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

void AcornItem::SetData(const HttpProductListData& data) {
    _data = data;
    Text_Num->SetText(Format("x{}", data.num));
    Text_Coin->SetText(std::to_string(data.gold));
}

Task<> PurchaseAcornView::FlyAcorn(Ref<Transform> startPos, Ref<Transform> endPos, CancellationToken token,
                                   double duration) {
    // Shown before the move starts and hidden again on landing, which is also when the sparkles
    // are set off.
    AcornFly->Owner()->SetActive(true);
    return Tweens::Move(AcornFly, endPos->Position(), duration)
        .From(startPos->Position())
        .OnComplete([this] {
            AcornFly->Owner()->SetActive(false);
            SY_daibibuchong->Simulate(0);
        })
        .Wait(token, OnCancel::StopAndCancel);
}

} // namespace Quillmarsh
