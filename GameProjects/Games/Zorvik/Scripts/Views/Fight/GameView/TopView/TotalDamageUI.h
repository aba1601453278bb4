#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/HpNumbers.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// What the boss of an endless level has lost so far.
class TotalDamageUI : public Component {
public:
    Ref<Text> TotalDamageTip, TotalDamageNum;
    FIELDS(TotalDamageTip, TotalDamageNum)

    void SetTotalDamage(int64_t totalDamage) { TotalDamageNum->SetText(HpNumber(totalDamage)); }
};

} // namespace Zorvik
