/*
 * Leads the player through the fight's guide, one step at a time. OnLoaded collects the view's
 * steps into _steps, and StartGuide ends the current one, looks up the next and hands it this
 * mediator. The mask, the typed tip and the finger are single objects that the steps share, so
 * showing one moves or restarts it. The next and skip keys go to FightNewGuideManager, which
 * decides how the guide goes on.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/FightNewGuideMediator.h"
#include "Zorvik/Scripts/FightContext/FightNewGuideManager.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "framework/view/ViewHelper.h"
#include <algorithm>

namespace Zorvik {

namespace {

constexpr float MaxTipWidth = 550, DimmedAlpha = 0.7f;
// A language that needs many letters is typed faster, so that nobody waits longer for a tip than this.
constexpr double SecondsPerCharacter = 0.06, LongestTyping = 1.8;

} // namespace

Task<> FightNewGuideView::ShowGuideTextTween(CancellationToken token) {
    int count = Text_GuideTip->CharacterCount();
    // With no characters the typing below would get a negative length, so an empty tip is done at
    // once.
    if (count == 0) return CompletedTask();
    // Up to 30 characters each take 0.06 s; beyond that they share 1.8 s, so 60 take 0.03 s each.
    double interval = std::min(SecondsPerCharacter, LongestTyping / count);
    auto show = [text = Text_GuideTip](float shown) { text->SetMaxVisibleCharacters(int(shown)); };
    show(0);
    // Starts with one character after 0.1 s, which leaves count - 1 intervals: 20 characters need
    // another 1.14 s. A cancelled token finishes the typing, so the whole tip is seen.
    return Sequence::Create(this)
        .SetClock(Clock::Real)
        .AppendInterval(0.1)
        .Append(Tweens::Value(Text_GuideTip, 1.f, float(count), interval * (count - 1), show).SetEase(Ease::Linear))
        .Wait(token, OnCancel::Finish);
}

void FightNewGuideMediator::OnLoaded() {
    View()->Btn_NexGuide->OnClick([this] { OnClickNexGuideBtn(); });
    View()->Btn_SkipGuide->OnClick([this] { Forget(OnClickSkipGuideBtn()); });
    // A tap during the typing completes the tip instead of going on to the next step.
    Keep(View()->GuideTextTweenMask->Clicked.Subscribe([this] { _typing.Cancel(); }));
    // Steps that are switched off must be found too, as only the current one need be active. Of
    // two with the same number the first is kept and the second logged.
    for (auto& step : View()->GuideStepParent->GetAllInChildren<NewGuideStepBase>(Search::IncludeInactive))
        if (!_steps.emplace(step->Step, step).second) ZorvikFightLog::Error("重复的引导步骤！step: ", step->Step);
}

Ref<NewGuideStepBase> FightNewGuideMediator::FindStep(FightNewGuideStep step) const {
    if (auto found = _steps.find(step); found != _steps.end()) return found->second;
    ZorvikFightLog::Error("未找到指定的引导界面！step：", step);
    return nullptr;
}

void FightNewGuideMediator::StartGuide(FightNewGuideStep step) {
    EndCurrentGuide();
    _currentStep = FindStep(step);
    if (!_currentStep) return;
    // Runs after _currentStep is set, since it spares that step alone.
    HideOldSteps();
    _currentStep->ShowGuide(*this, true);
    ShowOperationMask(false);
}

void FightNewGuideMediator::EndCurrentGuide() {
    ShowOperationMask(true);
    // The field is emptied first, so that no step counts as current while the old one ends.
    if (auto step = std::exchange(_currentStep, nullptr)) step->ShowGuide(*this, false);
}

// Ends the named step whether or not it is the current one, and switches it off without waiting
// for a fade.
void FightNewGuideMediator::EndGuide(FightNewGuideStep step) {
    auto found = FindStep(step);
    if (!found) return;
    found->ShowGuide(*this, false);
    found->Owner()->SetActive(false);
}

void FightNewGuideMediator::ShowMask(bool isShow, bool isVisiable) {
    auto mask = View()->Mask;
    // Follows isShow at once, so a mask that is fading out no longer catches touches. Shown but
    // not visible, it catches them without dimming.
    mask->SetRaycastTarget(isShow);
    if (isShow) mask->Owner()->SetActive(true);
    // A fade-out still under way would otherwise switch off the mask that has just been shown.
    Tweens::Kill(mask);
    auto fade = Tweens::Fade(mask, isVisiable ? DimmedAlpha : 0, 0.2).SetClock(Clock::Real);
    if (isShow) return;
    fade.OnComplete([this, mask] {
        HideOldSteps();
        mask->Owner()->SetActive(false);
    });
}

// A step's holes last as long as its dimming, or what they uncover would turn dark for a moment.
void FightNewGuideMediator::HideOldSteps() {
    for (auto& [_, step] : _steps)
        if (step != _currentStep) step->Owner()->SetActive(false);
}

Task<> FightNewGuideMediator::ShowGuideTip(Ref<SceneObject> parent, std::string text) {
    // Both the mediator's own token and a cancel of _typing end the typing.
    auto token = _typing.Renew({Token()});
    auto view = View();
    view->GuideTip->SetParent(parent);
    view->GuideTip->SetActive(true);
    view->Text_GuideTip->SetText(text);
    auto bubble = view->GuideTip->GetTransform();
    auto padding = view->GuideTipLayout->Padding();
    // The text has to be set before this, as the bubble fits its width. With 600 for text and
    // padding, the bubble stays at 550.
    float width = view->Text_GuideTip->PreferredWidth() + padding.left + padding.right;
    bubble->SetSize({std::min(width, MaxTipWidth), bubble->Size().y});
    Tweens::Scale(bubble, 1, 0.3).From(Vec3{0.8f, 0.8f, 1}).SetEase(Ease::OutBack).SetClock(Clock::Real);

    view->GuideTextTweenMask->Owner()->SetActive(true);
    co_await view->ShowGuideTextTween(token);
    // The view may have gone during the wait.
    if (view) view->GuideTextTweenMask->Owner()->SetActive(false);
}

void FightNewGuideMediator::HideGuideTip() {
    _typing.Cancel();
    View()->GuideTip->SetActive(false);
}

void FightNewGuideMediator::ShowFinger(bool isShow, Ref<SceneObject> parent) {
    auto finger = View()->Finger;
    // Ends the fade and the endless click loop together. The fade works on the CanvasGroup, so it
    // is given the finger as its target to be reached here.
    Tweens::Kill(finger);
    finger->SetActive(isShow);
    if (!isShow) return;
    finger->SetParent(parent);
    // Not before the key that it points at has come.
    Tweens::Fade(finger->GetOrAdd<CanvasGroup>(), 1, 0.5).From(0).SetEase(Ease::InCubic).SetTarget(finger);
    // Plays the click every two seconds, first after 0.5 s when the finger has faded in, until the
    // finger is killed as a target.
    Sequence::Create(finger)
        .AppendInterval(0.5)
        .AppendCallback([] { PlaySound(ELocalAudioName::TutorialClick); })
        .AppendInterval(1.5)
        .SetLoops(-1);
}

// False passes the key on; true means that it was used to ask about skipping.
bool FightNewGuideMediator::OnAndroidBackPressed() {
    // The singing card's own question lies below.
    if (ViewHelper::GetMediator<PopupOptionsMediator>()) return false;
    Forget(OnClickSkipGuideBtn());
    return true;
}

void FightNewGuideMediator::OnClickNexGuideBtn() { FightNewGuideManager::Ins()->NextStep(); }

Task<> FightNewGuideMediator::OnClickSkipGuideBtn() {
    using namespace ZorvikDefines;
    auto question = PopupOptionsData::TwoButtons(Game::Text(LanguageKey::SkipGuide), {},
                                                 Game::Text(LanguageKey::Confirm), Game::Text(LanguageKey::Cancel));
    question.AllowClickMaskClose = true;
    auto answer = ZorvLobbyController::ExecutePopupOptionsViewCommand(true, question, Self()).first;
    // Only the confirming left key closes the guide; any other answer lets it go on.
    if (co_await answer == EnumPopupOptionType::Left) FightNewGuideManager::Ins()->CloseNewGuide();
}

} // namespace Zorvik
