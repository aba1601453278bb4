#include "GameProjects/Games/Quillmarsh/Scripts/Views/ResBarView/ResBarMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/GameDataEx.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/GameDataHander.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/Defines/LyricsEventDefines.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Utils/DataEventListener.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Utils/Helper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/AcornBar/AcornBarMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/AcornBar/OpenAcornShop.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/EnergyBarView/EnergyBarMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PurchaseEnergyView/PurchaseEnergyMediator.h"
#include "engine/tasks/Timer.h"

namespace Quillmarsh {

void ResBarMediator::OnLoaded() {
    auto acorns = ViewHelper::ConnectMediator<AcornBarMediator>(Self(), View()->AcornBarView, true);
    acorns->OnClickBtnEvent = [this] { OpenAcornShop(Self(), false); };
    auto energy = ViewHelper::ConnectMediator<EnergyBarMediator>(Self(), View()->EnergyBarView, true);
    energy->OnClickBtnEvent = [this] {
        ViewHelper::LoadSubView<PurchaseEnergyMediator>(Self(), false)->SetData(false);
    };
}

void ResBarMediator::OnEnable() {
    _whileEnabled += UserGameModel::Ins()->RecoveryPowerTime.Subscribe([this](int64_t) { RefreshRecoveryPowerTime(); });
    _whileEnabled +=
        DataEventListener::Hander()->Register<RefreshResBarEvent>([this](auto&) { RefreshRecoveryPowerTime(); });
}

void ResBarMediator::OnDisable() {
    _whileEnabled.Dispose();
    _countdown.Dispose();
}

void ResBarMediator::RefreshRecoveryPowerTime() {
    auto data = GameDataHander::Ins();
    if (!data) return _countdown.Dispose();
    int64_t untilFull = GameDataEx::GetPowerRecoverRemaining(data->BaseData());
    int unit = GlobalConfig::Ins()->PowerRecoverUnit;
    bool isCounting = untilFull > 0 && unit > 0 && !UserGameModel::Ins()->IsInfinitePower();
    View()->Text_TimeCount->Owner()->SetActive(isCounting);
    if (!isCounting) return _countdown.Dispose();
    View()->Text_TimeCount->SetText(
        LanguageHelper::Get(LanguageKey::NextPointIn, Helper::ScendsTo_mmss((untilFull - 1) % unit + 1)));
    if (!_countdown) _countdown = Timer::Every(1, [this] { RefreshRecoveryPowerTime(); });
}

} // namespace Quillmarsh
