/*
 * Connects the acorn and energy bars to their shops and shows the time until the next point of
 * energy. While the view is enabled, a new RecoveryPowerTime or a RefreshResBarEvent leads to
 * RefreshRecoveryPowerTime, which starts a timer that calls it again each second until there is
 * nothing left to count.
 */
#include "Quillmarsh/Scripts/Views/ResBarView/ResBarMediator.h"
#include "Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/FightLogic/Defines/LyricsEventDefines.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Scripts/Utils/DataEventListener.h"
#include "Quillmarsh/Scripts/Utils/Helper.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/Common/AcornBar/AcornBarMediator.h"
#include "Quillmarsh/Scripts/Views/Common/AcornBar/OpenAcornShop.h"
#include "Quillmarsh/Scripts/Views/Common/EnergyBarView/EnergyBarMediator.h"
#include "Quillmarsh/Scripts/Views/PurchaseEnergyView/PurchaseEnergyMediator.h"
#include "engine/tasks/Timer.h"

namespace Quillmarsh {

void ResBarMediator::OnLoaded() {
    auto acorns = ViewHelper::ConnectMediator<AcornBarMediator>(Self(), View()->AcornBarView, true);
    acorns->OnClickBtnEvent = [this] { OpenAcornShop(Self()); };
    auto energy = ViewHelper::ConnectMediator<EnergyBarMediator>(Self(), View()->EnergyBarView, true);
    energy->OnClickBtnEvent = [this] {
        ViewHelper::LoadSubView<PurchaseEnergyMediator>(Self())->SetData({.isAutoOpen = false});
    };
}

void ResBarMediator::OnEnable() {
    _whileEnabled += UserGameModel::Ins()->RecoveryPowerTime.Subscribe([this](int64_t) { RefreshRecoveryPowerTime(); });
    _whileEnabled +=
        DataEventListener::Hander()->Register<RefreshResBarEvent>([this](auto&) { RefreshRecoveryPowerTime(); });
}

// The timer goes too, or it would keep refreshing a disabled bar.
void ResBarMediator::OnDisable() {
    _whileEnabled.Dispose();
    _countdown.Dispose();
}

void ResBarMediator::RefreshRecoveryPowerTime() {
    auto data = GameDataHander::Ins();
    if (!data) return _countdown.Dispose();
    int64_t untilFull = GameDataEx::GetPowerRecoverRemaining(data->BaseData());
    int unit = GlobalConfig::Ins()->PowerRecoverUnit;
    // A unit of 0 must not get past here, since the remainder below divides by it.
    bool isCounting = untilFull > 0 && unit > 0 && !UserGameModel::Ins()->IsInfinitePower();
    View()->Text_TimeCount->Owner()->SetActive(isCounting);
    if (!isCounting) return _countdown.Dispose();
    // untilFull runs to the full bar, the text just to the next point. Taking one off and adding
    // it back keeps the result between 1 and unit: with a unit of 300, 601 gives 1 and 600 gives
    // 300, not 0.
    View()->Text_TimeCount->SetText(
        Game::Text(LanguageKey::NextPointIn, Helper::ScendsTo_mmss((untilFull - 1) % unit + 1)));
    // This method is also the timer's callback, so a running timer is kept.
    if (!_countdown) _countdown = Timer::Every(1, [this] { RefreshRecoveryPowerTime(); });
}

} // namespace Quillmarsh
