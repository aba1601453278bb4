/*
 * Flies a gramophone icon to its place and plays the current line's stretch of music there. OnRun
 * notes the line, PlayGramophoneAnimation shows the tutorial tip and checks that the line is still
 * current, and PlayLine plays it or End closes the run at once. PlayLine also leads to End, when
 * its sequence completes.
 */
#include "Quillmarsh/Scripts/FightLogic/Prop/GramophoneAction.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/PropTip.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

void GramophoneAction::OnRun(Vec3 start, const std::vector<Vec3>&) {
    auto& level = LyricsFightManager::Instance()->GameViewData;
    // The line is copied along with its index, so the clip's times stay those of the line that was
    // current at the start.
    _sentence = level.curSentence;
    _lineNumber = level.CurSentenceIndex;
    auto place = LyricsFightController::LevelScreen()->GetGramophonePlacePosition();
    FlyIcon(start, place->Position(), {}, [this](auto icon) { Forget(PlayGramophoneAnimation(icon, RunToken())); });
    PlaySound(ESoundName::ItemGramophone_8);
}

Task<> GramophoneAction::PlayGramophoneAnimation(Ref<FlyIconItem> icon, CancellationToken token) {
    auto rules = LyricsFightManager::Instance();
    if (rules->IsGuide) {
        TutorialMediator::Data tip{.TipWorldPos = icon->GetTransform()->Position() + Vec3{0, 0.8f, 0},
                                   .Tip = Game::Text(LanguageKey::GramophoneDoes),
                                   .ShowTipCorner = EShowTipCorner::BottomRight};
        co_await ShowPropTip(tip, icon->GetTransform(), token);
    }
    // A line that was matched meanwhile is playing already, and the end of the last one passes the level.
    if (_lineNumber == rules->GameViewData.CurSentenceIndex)
        PlayLine(icon);
    else
        End();
}

void GramophoneAction::PlayLine(Ref<FlyIconItem> icon) {
    // The player is to listen the first time.
    HoldBoard(LyricsFightManager::Instance()->IsGuide);
    LyricsFightController::Instance()->PlayMusicClip(_sentence.StartTime, _sentence.EndTime);
    EffectLayer()->ShowGramophoneEffect(icon->GetTransform());
    AddToFlight(
        Tweens::Scale(icon->Gramophone, 1.08f, 0.3).SetEase(Ease::InOutQuad).SetLoops(Tween::Forever, LoopType::Yoyo));
    // The times are in milliseconds: a line from 12000 to 15500 holds the icon for 3.5 s. The
    // slide and the fade then share the next 0.25 s, so End comes after 3.75 s.
    AddToFlight(Sequence::Create(icon)
                    .AppendInterval((_sentence.EndTime - _sentence.StartTime) / 1000.0)
                    .Append(Tweens::SlideX(icon, 201, 0.25).SetRelative())
                    .Join(Tweens::Fade(icon->CanvasGroup, 0, 0.25))
                    .OnComplete([this] { End(); }));
}

// Also reached without PlayLine, when the line has changed. Finish comes last, after the board is
// released and the effect and icon are gone.
void GramophoneAction::End() {
    HoldBoard(false);
    EffectLayer()->ShowGramophoneEffect(nullptr);
    PutIconAway();
    Finish();
}

// Detaches the effect from the icon itself, because End does not run when the sequence is cut
// short.
void GramophoneAction::Stop() {
    if (auto effects = EffectLayer()) effects->ShowGramophoneEffect(nullptr);
    PropActionBase::Stop();
}

} // namespace Quillmarsh
