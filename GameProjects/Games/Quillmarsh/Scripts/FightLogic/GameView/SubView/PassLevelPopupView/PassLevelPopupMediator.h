#pragma once
#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "Quillmarsh/Scripts/FightLogic/Defines/LyricsEventDefines.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PassLevelPopupView/PassLevelPopupView.h"
#include "Quillmarsh/Scripts/Views/Common/AcornBar/AcornBarMediator.h"
#include "Quillmarsh/Scripts/Views/Common/EnergyBarView/EnergyBarMediator.h"

namespace Quillmarsh {

// Celebrates a passed level, whose reward the player has already. Either of its keys moves the style on to the next.
class PassLevelPopupMediator : public ScreenOf<PassLevelPopupView> {
public:
    void SetData(const PassLevelPopupData& data);

private:
    struct Balance {
        int64_t acorns = 0, energy = 0;
    };

    void OnLoaded() override;
    static Balance CurrentBalance();
    Task<> Celebrate(int rating, Balance before, CancellationToken token);
    Task<> FlyCurrencies(CancellationToken token);
    Task<> ShowEconomy(Balance from, Balance to, CancellationToken token);
    void OnContinueButtonCallBack(bool isContinue);

    LevelChangeDataEvent _levelChangeData;
    Held<AcornBarMediator> m_AcornBarMediator;
    Held<EnergyBarMediator> m_EnergyBarMediator;
};

} // namespace Quillmarsh
