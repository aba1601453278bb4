/*
 * Reads the texts that a server snapshot carries. The newest phase message is parsed once for its
 * action, which tells its kind, and again by the getter that reads its content. Ask for the kind
 * first, because the getters do not compare the action themselves.
 */
#include "Tovrin/Scripts/FightContext/DataStruct/FightResponses.h"
#include "Tovrin/Scripts/FightContext/DataStruct/RoomActions.h"
#include "engine/core/Json.h"
#include "kit/bridge/im/TIMServerMessage.h"

namespace Tovrin {

namespace {
using Kesto::Kit::TIM::TIMServerMessage;

template <class T> T ContentOf(const std::string& message) {
    return ReadJson<T>(TIMServerMessage::Parse(message).content);
}
} // namespace

EnumSyncPlayDataType SyncPlayResponse::GetLatestImDataType() const {
    // An empty text is not parsed and matches no action, so it ends as Unknown and not as an
    // error.
    auto action = latestIm.empty() ? "" : TIMServerMessage::Parse(latestIm).action;
    if (action == RoomActions::SelectSprite) return EnumSyncPlayDataType::SelectSprite;
    if (action == RoomActions::RoundStart) return EnumSyncPlayDataType::RoundsStart;
    if (action == RoomActions::GameOver) return EnumSyncPlayDataType::GameOver;
    return EnumSyncPlayDataType::Unknown;
}

IM_SELECTSPRITE SyncPlayResponse::GetSelectSpriteData() const { return ContentOf<IM_SELECTSPRITE>(latestIm); }
IM_ROUNDSTART SyncPlayResponse::GetRoundStartData() const { return ContentOf<IM_ROUNDSTART>(latestIm); }
IM_GAMEOVER SyncPlayResponse::GetGameOverData() const { return ContentOf<IM_GAMEOVER>(latestIm); }

std::vector<IM_EventsData> SyncPlayResponse::GetEventDataList() const {
    std::vector<IM_EventsData> list;
    // The server's order is kept. One text that cannot be read ends the whole call, so no partial
    // list comes back.
    for (auto& text : events) list.push_back(ReadJson<IM_EventsData>(text));
    return list;
}

} // namespace Tovrin
