#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/PropTip.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "kits/touch/InputHelper.h"

namespace Quillmarsh {

Task<> LyricsView::PlayGuideLevelAnimation(CancellationToken token) {
    auto masks = GuideMaskPanel;
    auto board = WordGridStagePanel;
    auto isMatched = [](int number) { return LyricsFightManager::Instance()->GameViewData.CurSentenceIndex > number; };

    masks->Owner()->SetActive(true);
    masks->LevelGuideGroup->SetActive(true);
    masks->SelectFirstSentenceMask->Owner()->SetActive(true);
    masks->SelectFirstSentenceMask->PlayFingerLoopAnim();
    co_await Wait::Until([=] { return isMatched(1); }, token);

    masks->SelectFirstSentenceMask->Owner()->SetActive(false);
    board->IsEnableInputUpdate = false;
    masks->SelectSecondSentenceMask->Owner()->SetActive(true);
    masks->SelectSecondSentenceMask->ShowHole(false);
    co_await Wait::Until([=] { return !board->IsEliminating(); }, token);
    co_await Wait::Seconds(0.35, token);

    board->IsEnableInputUpdate = true;
    masks->SelectSecondSentenceMask->ShowHole(true);
    co_await Wait::Until([=] { return isMatched(2) && !board->IsEliminating(); }, token);
    co_await Wait::Seconds(0.1, token);
    masks->ResetView();
}

void LyricsView::PlayGuideItemAnimation(const ItemDataConfig& prop, CancellationToken token) {
    if (prop.PropId == ItemTypeEnum::ChangeMusic) BottomPropsPanel->ScrollView->SetHorizontalNormalizedPosition(1);
    auto key = BottomPropsPanel->GetPropItem(prop.PropId);
    key->HideBadges();
    Vec3 place = key->GetTransform()->Position();
    auto mask = GuideMaskPanel->ItemClickEffectMask;
    GuideMaskPanel->Owner()->SetActive(true);
    GuideMaskPanel->ItemGuideGroup->SetActive(true);
    mask->Owner()->SetActive(true);

    auto copy = Instantiate(BottomPropsPanel->PropItemPrefab, mask->Owner());
    copy->Owner()->SetActive(true);
    copy->Init(prop, [this, prop, place, token, isTapped = std::make_shared<bool>()](auto, auto) {
        if (!std::exchange(*isTapped, true)) Forget(OnGuideItemButtonClick(prop, place.XY(), token));
    });
    copy->SetData(true, 1, false);
    copy->HideBadges();
    copy->Owner()->SetName("GuidePropItem");
    mask->SetPropItem(copy, prop.PropId, place);
}

Task<> LyricsView::OnGuideItemButtonClick(ItemDataConfig prop, Vec2 keyPosition, CancellationToken token) {
    WordGridStagePanel->IsEnableInputUpdate = false;
    if (prop.PropId != ItemTypeEnum::ChangeMusic) co_await GuideMaskPanel->ItemClickEffectMask->PlayHideAnimate(token);
    GuideMaskPanel->ItemClickEffectMask->Owner()->SetActive(false);
    GuideMaskPanel->ItemGuideControlMask->SetActive(true);
    LyricsFightController::Instance()->ExecuteUsePropsCommand(
        keyPosition, prop, [this, token](ItemTypeEnum type) { Forget(OnGuideItemMoveEndCallBack(type, token)); }, true);
    BottomPropsPanel->UpdateView();
}

Task<> LyricsView::OnGuideItemMoveEndCallBack(ItemTypeEnum type, CancellationToken token) {
    switch (type) {
    case ItemTypeEnum::MarkPen: co_await ExplainMarkPen(token); break;
    case ItemTypeEnum::Magnifier: co_await ExplainMagnifier(token); break;
    case ItemTypeEnum::Broom: co_await ExplainBroom(token); break;
    case ItemTypeEnum::Frozen: co_await ExplainFrozen(token); break;
    // These two explain themselves.
    case ItemTypeEnum::Gramophone:
    case ItemTypeEnum::ChangeMusic: break;
    default: Log::Error(this, "未定义的道具引导:", type);
    }
    LyricsFightController::Instance()->ExecuteGameGuideCommand(false);
    GuideMaskPanel->ResetView();
    WordGridStagePanel->IsEnableInputUpdate = true;
}

Task<> LyricsView::ExplainMarkPen(CancellationToken token) {
    GuideMaskPanel->MarkPenPropMask->Owner()->SetActive(true);
    WordGridStagePanel->IsEnableInputUpdate = true;
    co_await Wait::Until(InputHelper::IsTouchDown, token);
    co_await GuideMaskPanel->MarkPenPropMask->Hide(token);
}

Task<> LyricsView::ExplainMagnifier(CancellationToken token) {
    auto place = LyricsFightManager::Instance()->GameViewData.curSentence.ALyric.front().GetPosition();
    auto cell = WordGridStagePanel->GetPointBox(place.x, place.y);
    auto tile = cell->Top();
    auto mask = GuideMaskPanel->MagnifierPropMask;
    tile->Owner()->SetParent(GuideMaskPanel->Owner(), Placement::KeepWorld);
    mask->SetTipTextPosition(tile->GetTransform()->Position());
    mask->Owner()->SetActive(true);
    co_await Wait::Until(InputHelper::IsTouchDown, token);
    co_await mask->Hide(token);
    cell->ResetWordItem();
}

Task<> LyricsView::ExplainBroom(CancellationToken token) {
    GuideMaskPanel->BroomPropMask->Owner()->SetActive(true);
    co_await Wait::Until(InputHelper::IsTouchUp, token);
    co_await GuideMaskPanel->BroomPropMask->Hide(token);
}

Task<> LyricsView::ExplainFrozen(CancellationToken token) {
    auto clock = TopPanel->CountDownUI;
    return ShowPropTip({.TipWorldPos = clock->IconImage->GetTransform()->Position() + Vec3{0.5f, -0.5f, 0},
                        .Tip = Game::Text(LanguageKey::FrostDoes),
                        .ShowTipCorner = EShowTipCorner::TopRight},
                       clock->GetTransform(), token);
}

} // namespace Quillmarsh
