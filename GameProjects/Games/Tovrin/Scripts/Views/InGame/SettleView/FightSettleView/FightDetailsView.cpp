/*
 * Plays the entrance of the details screen and takes the picture that is shared. Awake hands the
 * elements to the SettlementAnim before an entrance can run; PlayEnterAnimation then swaps the
 * picture for the figure and starts the tweens. CaptureScreen poses the objects for one picture
 * and undoes that on return.
 */
#include "Tovrin/Scripts/Views/InGame/SettleView/FightSettleView/FightDetailsView.h"
#include "Tovrin/Scripts/Views/Common/GlobalClickView/GlobalClickMediator.h"
#include "engine/render/Screen.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {

void FightDetailsView::Awake() {
    _settlementAnim = Owner()->Get<SettlementAnim>();
    _settlementAnim->InitOriginalPositions(_phaseBElements);
}

void FightDetailsView::LoadSkeletonAnim(const std::string& elfCode, EElfAnimationType type) {
    SpriteIcon->Owner()->SetActive(false);
    ElfControl->Owner()->SetActive(true);
    ElfControl->Init(elfCode, type);
    ElfControl->SetDefaultAnimation(type);
}

Task<> FightDetailsView::PlayEnterAnimation(std::string elfCode, EElfAnimationType type,
                                            CancellationToken cancelToken) {
    LoadSkeletonAnim(elfCode, type);
    // Ends an entrance that is still running, so that two do not move the same elements.
    ClearAnimation();
    _settlementAnim->IsPhasePlaying = true;
    return _settlementAnim->PlayEntrance(_phaseBElements, this)
        .OnComplete([this] {
            _settlementAnim->IsPhasePlaying = false;
            _settlementAnim->StopAllParticleCycles();
        })
        .Wait(cancelToken, OnCancel::FinishAndCancel);
}

Bitmap FightDetailsView::CaptureScreen() {
    // Ending these puts the objects back as they were.
    Subscriptions posed;
    // Notes the state before changing it, so a follow key that was already hidden stays hidden
    // afterwards.
    auto pose = [&](Ref<SceneObject> object, bool isActive) {
        posed += Subscription([object, was = object->ActiveSelf()] { object->SetActive(was); });
        object->SetActive(isActive);
    };
    // The mediator can exist without a view object, and then there is nothing to hide.
    if (auto taps = ViewHelper::GetMediator<GlobalClickMediator>(); taps && taps->ViewObject())
        pose(taps->ViewObject(), false);
    for (auto hidden : {BottomBtnParent, Btn_Attention->Owner(), ElfControl->Owner()}) pose(hidden, false);
    for (auto shown : {Logo, SpriteIcon->Owner()}) pose(shown, true);
    // The bitmap is made before `posed` is destroyed, so it shows the posed objects and not the
    // restored ones.
    return Screen::Capture();
}

} // namespace Tovrin
