/*
 * Runs the two tutorials over the level's panels. The level guide steps through its masks by
 * polling the current line's number and the board's clearing. The prop guide lays a copy of the
 * prop's key on a mask; a tap on it uses the prop through the fight controller, whose end callback
 * shows the explanation and gives the board back. Board input is switched off during the steps in
 * which the player should not pick tiles.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/ProUsingHelper.h"
#include "engine/tasks/Wait.h"

namespace Quillmarsh {

Task<> LyricsView::PlayGuideLevelAnimation(CancellationToken token) {
    auto masks = GuideMaskPanel;
    auto board = WordGridStagePanel;
    // Line numbers start at 1, so isMatched(1) holds once the number has reached 2, that is, when
    // the first line is done.
    auto isMatched = [](int number) { return LyricsFightManager::Instance()->GameViewData.CurSentenceIndex > number; };

    masks->Owner()->SetActive(true);
    masks->LevelGuideGroup->SetActive(true);
    masks->SelectFirstSentenceMask->Owner()->SetActive(true);
    masks->SelectFirstSentenceMask->PlayFingerLoopAnim();
    co_await Wait::Until([=] { return isMatched(1); }, token);

    masks->SelectFirstSentenceMask->Owner()->SetActive(false);
    // No tile can be picked while the first line is still being cleared; the second mask is up
    // already, but without its hole.
    board->IsEnableInputUpdate = false;
    masks->SelectSecondSentenceMask->Owner()->SetActive(true);
    masks->SelectSecondSentenceMask->ShowHole(false);
    co_await Wait::Until([=] { return !board->IsEliminating(); }, token);
    co_await Wait::Seconds(0.35, token);

    board->IsEnableInputUpdate = true;
    masks->SelectSecondSentenceMask->ShowHole(true);
    // After the last line of a song the number is one past the end, so this also holds for a song
    // of two lines.
    co_await Wait::Until([=] { return isMatched(2) && !board->IsEliminating(); }, token);
    co_await Wait::Seconds(0.1, token);
    masks->ResetView();
}

void LyricsView::PlayGuideItemAnimation(const ItemDataConfig& prop, CancellationToken token) {
    // Scrolling moves the key, so it has to come before its place is read.
    BottomPropsPanel->ScrollTo(prop.PropId);
    auto key = BottomPropsPanel->GetPropItem(prop.PropId);
    key->HideBadges();
    Vec3 place = key->GetTransform()->Position();
    auto mask = GuideMaskPanel->ItemClickEffectMask;
    GuideMaskPanel->Owner()->SetActive(true);
    GuideMaskPanel->ItemGuideGroup->SetActive(true);
    mask->Owner()->SetActive(true);

    auto copy = Instantiate(BottomPropsPanel->PropItemPrefab, mask->Owner());
    copy->Owner()->SetActive(true);
    // The flag is shared, so copies of the callback see the same one. The exchange gives false on
    // the first tap and true afterwards, so a second tap does not use the prop again.
    copy->Init(prop, [this, prop, place, token, isTapped = std::make_shared<bool>()](auto, auto) {
        if (!std::exchange(*isTapped, true)) Forget(OnGuideItemButtonClick(prop, place.XY(), token));
    });
    copy->SetData({.isUnlock = true});
    // This must follow SetData, which switches a badge on for a usable key.
    copy->HideBadges();
    copy->Owner()->SetName("GuidePropItem");
    mask->SetPropItem(copy, prop.PropId, place);
}

Task<> LyricsView::OnGuideItemButtonClick(ItemDataConfig prop, Vec2 keyPosition, CancellationToken token) {
    WordGridStagePanel->IsEnableInputUpdate = false;
    // The new song's tip takes the mask's place at once.
    if (Prop::Find(prop.PropId)->actsOn != PropTarget::Song)
        co_await GuideMaskPanel->ItemClickEffectMask->PlayHideAnimate(token);
    GuideMaskPanel->ItemClickEffectMask->Owner()->SetActive(false);
    GuideMaskPanel->ItemGuideControlMask->SetActive(true);
    LyricsFightController::Instance()->ExecuteUsePropsCommand(
        keyPosition, prop, {.isOrientUse = true, .extraEndCall = [this, token](ItemTypeEnum type) {
                                Forget(OnGuideItemMoveEndCallBack(type, token));
                            }});
    // Brings back the badges that were hidden on the real key, now with the count after the call.
    BottomPropsPanel->UpdateView();
}

Task<> LyricsView::OnGuideItemMoveEndCallBack(ItemTypeEnum type, CancellationToken token) {
    // The explanation is awaited first; the guide ends and the board takes input again after it.
    co_await ProUsingHelper::Ins()->ActionOf(type)->Explain(token);
    LyricsFightController::Instance()->ExecuteGameGuideCommand(false);
    GuideMaskPanel->ResetView();
    WordGridStagePanel->IsEnableInputUpdate = true;
}

} // namespace Quillmarsh
