/*
 * Shows the boss's figure for its present stage and passes animations, fades and spoken lines on
 * to it. SetData is the way in: it loads the config row when the boss changes and a new figure
 * when the stage does, and either swaps the figures at once or plays a morph between them. The
 * row, the stage, the figure and the running morph belong together, so a morph is completed before
 * any of them is replaced. A figure may be missing, and the calls that need one then warn and do
 * nothing.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightBossUI.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/Skeleton/BossAnimationEffect.h"
#include "Zorvik/Scripts/Skeleton/LoadBossSkeletonCommand.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/BossBubbleUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/RandomLine.h"
#include "engine/motion/Tweens.h"
#include "engine/motion/skeleton/SkeletonGraphic.h"
#include "engine/scene/Template.h"
#include "foundation/Log.h"

namespace Zorvik {

namespace {

// A hidden copy of the figure, a little larger, which its material can fill with white.
struct MorphShell {
    static constexpr float Size = 1.045f;
    static constexpr auto Whiteness = "_FillAmount";

    // The material is copied, so that whitening one shell leaves the other and the shared material
    // as they are.
    MorphShell(Ref<BossControl> figure, Held<Material> material, float whiteness) : paint(material->Copy()) {
        auto copy = Instantiate(figure, figure->Owner()->Parent());
        paint->SetFloat(Whiteness, whiteness);
        copy->SkeletonGraphic()->SetMaterial(paint);
        object = copy->Owner();
        object->SetName(figure->Owner()->Name() + "[evolution]");
        object->GetTransform()->SetLocalScale({Size, Size, Size});
        object->SetActive(false);
    }
    Tween Whiten(float whiteness, double seconds) const {
        return Tweens::MaterialFloat(paint, Whiteness, whiteness, seconds);
    }

    Held<Material> paint;
    Ref<SceneObject> object;
};

// Captures by value, as the callback runs long after Morph has returned.
Tween::Callback Exchange(Ref<SceneObject> hidden, Ref<SceneObject> shown) {
    return [=] {
        hidden->SetActive(false);
        shown->SetActive(true);
    };
}

} // namespace

void FightBossUI::RefreshView() {
    auto boss = ZorvikFightModel::Ins()->BossData;
    SetData(boss->Id(), boss->Stage(), false);
}

// A boss that is not in the config leaves the present one standing. The stage is held within 1 to
// 4, so 0 gives 1 and 7 gives 4, and a repeated call with the same boss and stage does nothing.
void FightBossUI::SetData(const std::string& bossId, int stage, bool isPlayAnimate) {
    if ((!_data || _data->BossID != bossId) && !LoadRow(bossId)) return;
    stage = std::clamp(stage, 1, 4);
    if (std::exchange(_stage, stage) == stage) return;

    // Ends a morph that is still running, which destroys its old figure and shells and shows the
    // figure that now becomes the old one.
    _morph.Complete();
    auto before = std::exchange(_nowBoss, LoadFigure(stage));
    if (!before) return;
    // Without an animation, or without a new figure to turn into, the old one simply goes.
    if (!isPlayAnimate || !_nowBoss) return Destroy(before->Owner());
    if (auto fight = FightManager::Ins()) Forget(ShowBossBubble(EBossBubbleType::Evolution, fight->Token()));
    Morph(before, _nowBoss);
}

bool FightBossUI::LoadRow(const std::string& bossId) {
    auto* row = Game::Model<Tables>()->TbBossConfig.GetOrDefault(bossId);
    if (!row) {
        Log::Error(this, Owner()->Name(), bossId.empty() ? "bossId is null or empty!" : "not find bossId: " + bossId);
        return false;
    }
    // Only after the row was found, so a miss does not take the present figure away.
    Clear();
    _data = row;
    return true;
}

void FightBossUI::Clear() {
    _morph.Complete();
    if (_nowBoss) Destroy(_nowBoss->Owner());
    _data = nullptr;
    // Zero lies outside the clamped range, so the next SetData finds a change at any stage and
    // loads a figure.
    _stage = 0;
}

// Returns an empty reference when the skeleton cannot be had. Otherwise the figure is given the
// handle along with the resource name.
Ref<BossControl> FightBossUI::LoadFigure(int stage) {
    auto& resource = _data->GetBossRes(stage);
    auto handle = Game::Command<LoadBossSkeletonCommand>()->Execute(resource, stage);
    if (!handle) return {};
    auto pattern = handle.Get<Template>();
    if (!pattern) {
        Log::Error(this, "load bossId:", _data->BossID, "res:", resource, "failed!");
        return {};
    }
    auto figure = pattern->Instantiate(SkeletonParent)->GetOrAdd<BossControl>();
    figure->SetData(resource, handle);
    figure->SetDefaultAnimation(EBossAnimationType::idle);
    figure->SetCompleteCallback([this](auto&, EBossAnimationType type, auto&) { _animationCompleteEvent(type); });
    return figure;
}

// The old look turns white and shrinks to a spark, out of which the new one grows.
void FightBossUI::Morph(Ref<BossControl> from, Ref<BossControl> to) {
    PlaySound(ELocalAudioName::BossStageSwitch);
    // Both shells are copied before the figures are changed below. The old one starts in its own
    // colours, the new one all white.
    MorphShell before(from, _oldEvolutionMat, 0), after(to, _newEvolutionMat, 1);
    // The outgoing figure must no longer report the end of its animations, as listeners would take
    // it for the new one's.
    from->SetCompleteCallback({});
    to->SetDefaultAnimation(from->DefaultAnimationType());
    to->Owner()->SetActive(false);
    // Off and on again, so that the effect starts over even if it is still active from the last
    // morph.
    _evolutionEffect->Owner()->SetActive(false);
    _evolutionEffect->Owner()->SetActive(true);

    constexpr float Full = MorphShell::Size;
    // The old figure whitens until 0.1152 s, and its shell takes its place halfway, at 0.0576 s.
    // The shell shrinks from 0.1008 s to 0.2736 s, where the new shell replaces it and grows for
    // 0.288 s, until 0.5616 s. The white then fades for 0.1008 s, so the whole ends at 0.6624 s.
    _morph = Sequence::Create(this)
                 .Insert(0, before.Whiten(1, 0.1152))
                 .InsertCallback(0.0576, Exchange(from->Owner(), before.object))
                 .Insert(0.1008, Tweens::Scale(before.object, Full * 0.06f, 0.1728).SetEase(Ease::InCubic))
                 .InsertCallback(0.2736, Exchange(before.object, after.object))
                 .Insert(0.2736, Tweens::Scale(after.object, Full, 0.288).From(Full * 0.18f).SetEase(Ease::OutCubic))
                 .Insert(0.5616, after.Whiten(0, 0.1008).SetEase(Ease::InSine))
                 .OnComplete([=] {
                     // The old figure and both shells are owned by this sequence from here on, and
                     // the real new figure is shown only now.
                     for (auto& spent : {from->Owner(), before.object, after.object}) Destroy(spent);
                     to->Owner()->SetActive(true);
                 });
}

bool FightBossUI::HasFigure() const {
    if (!_nowBoss) Log::Warning(this, "stage:", _stage, "has no figure");
    return bool(_nowBoss);
}

void FightBossUI::SetDefaultAnimation(EBossAnimationType type) {
    if (HasFigure()) _nowBoss->SetDefaultAnimation(type);
}

// Attack, hit and death also play the boss's sound, and other animations are silent. Without a
// figure there is no sound either.
void FightBossUI::PlayAnimation(EBossAnimationType type, bool isLoop) {
    if (!HasFigure()) return;
    _nowBoss->PlayAnimate(type, isLoop);
    if (type == EBossAnimationType::attack) PlayBossSound(_data->BossMusic, EBossAudioType::attack);
    if (type == EBossAnimationType::hitted) PlayBossSound(_data->BossMusic, EBossAudioType::hitted);
    if (type == EBossAnimationType::dead) PlayBossSound(_data->BossMusic, EBossAudioType::dead);
}

// Gives 0 without a figure, so a caller that waits for this time goes straight on.
float FightBossUI::GetAnimationDuration(EBossAnimationType type) {
    return HasFigure() ? _nowBoss->GetAnimationDuration(type) : 0;
}

void FightBossUI::PlayAttackEffect(const std::vector<Ref<Transform>>& targets, float duration) {
    if (HasFigure()) _nowBoss->PlayAttackEffect(targets, duration);
}

void FightBossUI::SetAlpha(float alpha) {
    if (HasFigure()) _nowBoss->SetAlpha(alpha);
}

Tween FightBossUI::DoFade(float targetAlpha, double duration, Ease ease) {
    return HasFigure() ? _nowBoss->DoFade(targetAlpha, duration, ease) : Tween();
}

// Needs a loaded row, which ShowBossBubble checks first. The result refers into that row and is
// not a copy.
const std::vector<std::string>& FightBossUI::LinesFor(EBossBubbleType type) const {
    switch (type) {
    case EBossBubbleType::Entrance: return _data->BossEntranceText;
    case EBossBubbleType::Attack: return _data->BossAttackText;
    case EBossBubbleType::Evolution: return _data->BossStageSwitchText;
    case EBossBubbleType::Win: return _data->BossWinText;
    case EBossBubbleType::Fail: break;
    }
    return _data->BossFailText;
}

// Without a boss the task is already complete, so awaiting it does not block. An empty list is
// logged, and the bubble still runs its course without text.
Task<> FightBossUI::ShowBossBubble(EBossBubbleType type, CancellationToken token) {
    if (!_data) return CompletedTask();
    auto& lines = LinesFor(type);
    if (lines.empty()) Log::Error(this, "getRandomText texts is null or empty!");
    return _bossBubble->Show(lines.empty() ? "" : RandomLine(lines), token);
}

} // namespace Zorvik
