/*
 * Fills a camp's card with its name, its words and two pictures, and reports once, when both
 * picture loads have called back.
 */
#include "Zorvik/Scripts/Views/CampInfoView/CampCard.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Lands.h"
#include "kits/viewhelpers/MethodExtension.h"
#include <algorithm>

namespace Zorvik {

namespace {

std::string WordsFor(ZorvikDefines::EnumMBTIType camp, const CampCard::Words& words) {
    using enum ZorvikDefines::EnumMBTIType;
    // The order in which the words are listed: ISTJ is found at 4 and takes words.at(4). A camp
    // that is not here, such as None, gives 16, for which at throws.
    constexpr std::array Order{INTJ, ENTJ, INFJ, ENFJ, ISTJ, ESTJ, ISTP, ESTP,
                               INTP, ENTP, INFP, ENFP, ISFJ, ESFJ, ISFP, ESFP};
    return Game::Text(words.at(std::ranges::find(Order, camp) - Order.begin()));
}

} // namespace

void CampCard::Show(ZorvikDefines::EnumMBTIType camp, const Words& words, std::function<void()> onLoaded) {
    ResultText->SetText(std::string(EnumName(camp)));
    TipText->SetText(WordsFor(camp, words));
    // The counter is shared, so that the copies of arrive given to the two loads count down
    // together.
    auto arrive = [onLoaded, missing = std::make_shared<int>(2)](bool) {
        if (--*missing == 0) onLoaded();
    };
    MethodExtension::UpdateImageSprite(HeadImage, "camp_head_" + LandName(camp), arrive);
    MethodExtension::UpdateImageSprite(CatImage, ZorvikDefines::GetLeaderCatImageName(camp), arrive);
}

} // namespace Zorvik
