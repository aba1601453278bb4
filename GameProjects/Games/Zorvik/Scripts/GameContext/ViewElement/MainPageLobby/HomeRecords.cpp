/*
 * Translates camps between their enum and the server's ids, writes the records out for the log,
 * and makes up the empty lobby.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/HomeRecords.h"
#include "GameLauncher/Common/EnumNamed.h"
#include "engine/core/Strings.h"

namespace Zorvik {

std::string FactionIdOf(ZorvikDefines::EnumMBTIType camp) { return ToLower(EnumName(camp)); }

ZorvikDefines::EnumMBTIType CampOf(const std::string& factionId) {
    using ZorvikDefines::EnumMBTIType;
    // "enfp" is looked up as ENFP. An empty id is caught first, since it means no camp and must
    // not raise an Error.
    return factionId.empty() ? EnumMBTIType::None : EnumNamed<EnumMBTIType>(ToUpper(factionId));
}

std::string GetFactionResponseData::ToString() const {
    // A missing list is left out of the text, which keeps it apart from a list that is there but
    // empty.
    auto winners = passUsers ? "passUsers: " + TextOfField(*passUsers, "") : "";
    return Format("GetFactionResponseData {{ rank: {}, factionId: {}, passUserNum: {}, {} }}", rank, factionId,
                  passUserNum, winners);
}

std::string GetFactionsResponseData::ToString() const {
    return Format("GetFactionsResponseData {{ explainText: {}, factions: {} }}", explainText,
                  TextOfField(factions, ""));
}

ZorvHomeResponse ZorvHomeResponse::Default() {
    // The catIds hold an empty list and are not left unset: the player has no cats here, rather
    // than none being told of. Skip keeps a later finished state from counting as the guide's end.
    return {.isNewbie = int(ZorvikDefines::EnumNewbieType::Skip), .userInfo = HomeUserInfoData{.catIds{std::in_place}}};
}

} // namespace Zorvik
