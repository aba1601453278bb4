#include "Zorvik/Scripts/Views/CampInfoView/CampCard.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Lands.h"
#include "kits/viewhelpers/MethodExtension.h"
#include <algorithm>

namespace Zorvik {

namespace {

// Each kind of words is a run of sixteen keys, in this order.
std::string MeaningKey(ZorvikDefines::EnumMBTIType camp, CampCard::Words words) {
    using enum ZorvikDefines::EnumMBTIType;
    constexpr std::array Order{INTJ, ENTJ, INFJ, ENFJ, ISTJ, ESTJ, ISTP, ESTP,
                               INTP, ENTP, INFP, ENFP, ISFJ, ESFJ, ISFP, ESFP};
    return Format("{:03}", int(words) + (std::ranges::find(Order, camp) - Order.begin()));
}

} // namespace

void CampCard::Show(ZorvikDefines::EnumMBTIType camp, Words words, std::function<void()> onLoaded) {
    ResultText->SetText(std::string(EnumName(camp)));
    TipText->SetText(Game::Text(MeaningKey(camp, words)));
    auto arrive = [onLoaded, missing = std::make_shared<int>(2)](bool) {
        if (--*missing == 0) onLoaded();
    };
    MethodExtension::UpdateImageSprite(HeadImage, "camp_head_" + LandName(camp), arrive);
    MethodExtension::UpdateImageSprite(CatImage, ZorvikDefines::GetLeaderCatImageName(camp), arrive);
}

} // namespace Zorvik
