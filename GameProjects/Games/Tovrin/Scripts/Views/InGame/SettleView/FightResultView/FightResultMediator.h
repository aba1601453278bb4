#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Tovrin/Scripts/FightContext/DataStruct/FightDetailsData.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioConfig.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Tovrin {

class FightResultView : public BaseView {
public:
    enum class FightResultType { Fail, Win, Tie };

    Ref<ParticleSystem> WinEffect, FailEffect, TieEffect;
    Ref<Button> Btn_Skip;
    FIELDS(WinEffect, FailEffect, TieEffect, Btn_Skip)

    // `finishCall` runs when the effect's last particle has gone, which for a looping one is after it was stopped.
    void PlayEnterAnimation(FightResultType fightResultType, std::function<void()> finishCall = {});

private:
    Task<> CallWhenOver(Ref<ParticleSystem> effect, std::function<void()> finishCall);
};

// The first screen after a battle: victory, defeat or draw, over the board.
class FightResultMediator : public ScreenOf<FightResultView>, public IMediatorAndroidBackPressedEvent {
public:
    // Resumes with the screen removed: after its time, or in the frame after a tap or the token's cancellation.
    Task<> Show(EGameResult gameResult, CancellationToken cancelToken);
    bool OnAndroidBackPressed() override { return true; }

private:
    static constexpr double ShowSeconds = 2.5;

    void OnDestroy() override;

    std::optional<EAudioName> _playAudioName;
};

} // namespace Tovrin
