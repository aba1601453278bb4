/*
 * Shows either the energy with its bar or the time that unlimited energy has left, as
 * RefreshEnergy decides. Changes in the model call it, and so does a timer that it starts itself
 * and stops when the unlimited time is over. The count-up plays ahead on the same text and bar.
 */
#include "Quillmarsh/Scripts/Views/Common/EnergyBarView/EnergyBarMediator.h"
#include "Quillmarsh/Scripts/FightLogic/Defines/LyricsEventDefines.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Scripts/Utils/DataEventListener.h"
#include "Quillmarsh/Scripts/Utils/Helper.h"
#include "Quillmarsh/Scripts/Views/Common/CountUp.h"
#include "engine/core/Format.h"
#include "engine/tasks/Timer.h"

namespace Quillmarsh {

std::string EnergyBarMediator::EnergyText(int64_t energy) { return Format("{}/{}", energy, UserGameModel::MaxEnergy); }

// Energy above the maximum fills the bar and no more: with a maximum of 30, 24 gives 0.8 and 36
// gives 1.
float EnergyBarMediator::EnergyFill(int64_t energy) { return Clamp01(float(energy) / UserGameModel::MaxEnergy); }

void EnergyBarMediator::OnLoaded() {
    auto user = UserGameModel::Ins();
    Keep(user->Power.SubscribeChanges([this](int64_t) { RefreshEnergy(); }));
    Keep(user->PowerInfinite.Subscribe([this](int64_t) { RefreshEnergy(); }));
    OnClick(View()->Btn_Energy, [this] { OnClickEnergyBtn(); });
}

void EnergyBarMediator::RefreshEnergy() {
    auto user = UserGameModel::Ins();
    auto view = View();
    if (!user || !view) return _countdown.Dispose();
    // The view itself keeps the earlier state, so it must be read before the next line sets it.
    bool isUnlimited = user->IsInfinitePower(), wasUnlimited = view->UnLimitEnergyProgress->Owner()->ActiveSelf();
    view->UnLimitEnergyProgress->Owner()->SetActive(isUnlimited);
    view->EnergyProgress->Owner()->SetActive(!isUnlimited);
    view->EnergyIcon->SetEnabled(!isUnlimited);
    if (isUnlimited) {
        view->ShowText(Helper::ScendsTo_mmss(user->PowerInfiniteRemaining()));
        // Each tick comes back here, so a second timer must not be added while one runs.
        if (!_countdown) _countdown = Timer::Every(1, [this] { RefreshEnergy(); });
        return;
    }
    _countdown.Dispose();
    view->EnergyProgress->SetFillAmount(EnergyFill(user->Power.Value()));
    view->ShowText(EnergyText(user->Power.Value()));
    // Sent on the switch from unlimited to counted energy, not at each refresh.
    if (wasUnlimited) DataEventListener::Hander()->Sender(RefreshResBarEvent());
}

Task<> EnergyBarMediator::ShowNumberTween(int64_t current, int64_t target, CancellationToken token) {
    constexpr int64_t MaxCounted = 999;
    auto view = View();
    if (current < target) {
        // A rise from 20 to 1200 counts to 999, and the bar fills beside it in the same time.
        target = std::min(target, MaxCounted);
        Forget(Tweens::Fill(view->EnergyProgress, EnergyFill(target), CountUpSeconds).Wait(token, OnCancel::Finish));
    }
    return CountUp(view, current, target, [view](int64_t energy) { view->ShowText(EnergyText(energy)); }, token);
}

void EnergyBarMediator::OnClickEnergyBtn() {
    if (OnClickBtnEvent) OnClickBtnEvent();
}

} // namespace Quillmarsh
