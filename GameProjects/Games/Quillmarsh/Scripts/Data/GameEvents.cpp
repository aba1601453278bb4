/*
 * Gives the bus records their text form and fills in which component and title each pop-up opens
 * with.
 */
#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "Quillmarsh/Scripts/LanguageKey.h"
#include "engine/core/Format.h"

namespace Quillmarsh {

std::string StartGameData::ToString() const {
    return Format("ID: {}, IsShowPause: {}, IsLevelGuide: {}, IsItemGuide: {}, ItemGuideConfig: {}", ID, IsShowPause,
                  IsLevelGuide, IsItemGuide, ItemGuideConfig ? ItemGuideConfig->ToString() : "");
}

TimeOverPopupData::TimeOverPopupData() {
    ComponentName = "time_over_popup";
    // Looked up when the record is made, so a later change of language does not reach it.
    Title = Game::Text(LanguageKey::TimeIsUp);
}

BuyItemPopupData::BuyItemPopupData() {
    ComponentName = "buy_item_popup";
    Title = "道具";
}

} // namespace Quillmarsh
