/*
 * Sends the pen along the line's tiles while the level's screen draws the line. The board is held
 * from the start of the flight until the pen reaches the last tile; the run finishes there, and
 * the icon fades after it. The drawn line outlives the run, so IsAtWork looks at the line's own
 * object, and Stop sends an event that clears it.
 */
#include "Quillmarsh/Scripts/FightLogic/Prop/MarkPenAction.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsView.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Wait.h"
#include "kits/touch/InputHelper.h"

namespace Quillmarsh {

void MarkPenAction::OnRun(Vec3 start, const std::vector<Vec3>& positions) {
    // From the tip of the pen to the middle of its picture.
    constexpr Vec2 TipOffset{26, 40};
    if (positions.empty()) return Finish();
    HoldBoard(true);
    FlyIcon(start, positions.front(), TipOffset,
            [this, positions](auto icon) { PlayDrawMarkPenAnimation(icon, positions); });
    PlaySound(ESoundName::ItemMarkPen_4);
}

void MarkPenAction::PlayDrawMarkPenAnimation(Ref<FlyIconItem> icon, const std::vector<Vec3>& path) {
    constexpr float SecondsPerStep = 2.f / 15;
    // Four tiles make three steps, so 3 * 2 / 15 = 0.4 s. OnRun has already returned on an empty
    // path, for which size() - 1 would wrap round.
    float seconds = float(path.size() - 1) * SecondsPerStep;
    DataEventListener::Hander()->Sender(MarkPenEvent{.dura = seconds, .path = path});
    AddToFlight(Sequence::Create(icon)
                    .Append(Tweens::Path(icon, path, seconds).SetEase(Ease::Linear))
                    .AppendCallback([this] {
                        HoldBoard(false);
                        Finish();
                    })
                    .Append(Tweens::Fade(icon->CanvasGroup, 0, 0.2))
                    .OnComplete([this] { PutIconAway(); }));
}

void MarkPenAction::Stop() {
    PropActionBase::Stop();
    DataEventListener::Hander()->Sender(MarkPenEvent{.isClear = true});
}

bool MarkPenAction::IsAtWork() const { return LevelView()->line->Owner()->ActiveSelf(); }

Task<> MarkPenAction::Explain(CancellationToken token) {
    auto mask = LevelView()->GuideMaskPanel->MarkPenPropMask;
    mask->Owner()->SetActive(true);
    LevelView()->WordGridStagePanel->IsEnableInputUpdate = true;
    co_await Wait::Until(InputHelper::IsTouchDown, token);
    co_await mask->Hide(token);
}

} // namespace Quillmarsh
