/*
 * Turns the JSON text of one event into the record of its kind. Read parses the text, takes the
 * kind from its "event" field and lets EventOfKind choose the type, which fills itself from the
 * same JSON. The caller gets a pointer to the base and uses the `event` field to tell which record
 * is behind it.
 */
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "engine/core/Json.h"

namespace Zorvik {

namespace {

template <class Record> Held<IM_EventInfo> EventFrom(const Json& json) {
    return std::make_shared<Record>(json.As<Record>());
}

// A new kind needs its case here as well as its enum entry; without one it ends at the nullptr
// below, and Read logs it as unknown.
Held<IM_EventInfo> EventOfKind(IMEventType kind, const Json& json) {
    using enum IMEventType;
    switch (kind) {
    case gameStart: return EventFrom<IM_GameStartEvent>(json);
    case pickCardStart: return EventFrom<IM_PickCardStartEvent>(json);
    case preparePlayCard: return EventFrom<IM_PreparePlayCardEvent>(json);
    case playCardFinished: return EventFrom<IM_PlayCardFinishedEvent>(json);
    case snippetSelected: return EventFrom<IM_SnippetSelectedEvent>(json);
    case singFinished: return EventFrom<IM_SingFinishedEvent>(json);
    case challengeCardUpdate: return EventFrom<IM_ChallengeCardUpdateEvent>(json);
    case songquizCardUpdate: return EventFrom<IM_SongquizCardUpdateEvent>(json);
    case songquizAnnounceAnswer: return EventFrom<IM_SongquizAnnounceAnswerEvent>(json);
    case randomSinger: return EventFrom<IM_RandomSingerEvent>(json);
    case singerCardUpdate: return EventFrom<IM_SingerCardUpdateEvent>(json);
    case singerCardGiveUp: return EventFrom<IM_SingerCardGiveUpEvent>(json);
    case cardErase: return EventFrom<IM_CardEraseEvent>(json);
    case roundOver: return EventFrom<IM_RoundOverEvent>(json);
    case dying: return EventFrom<IM_EventInfo>(json);
    case reviveGiveUp: return EventFrom<IM_ReviveGiveUpEvent>(json);
    case revive: return EventFrom<IM_ReviveEvent>(json);
    case swapCardUsed: return EventFrom<IM_SwapCardUsedEvent>(json);
    // The hammer and the eraser share one record, so only the `event` field tells them apart.
    case hammerUsed:
    case eraserUsed: return EventFrom<IM_EraserUsedEvent>(json);
    }
    return nullptr;
}

} // namespace

Held<IM_EventInfo> IM_EventInfo::Read(std::string_view text) {
    auto json = Json::Parse(text);
    auto name = json["event"].AsText();
    auto kind = ParseEnum<IMEventType>(name);
    // An unreadable name and a kind without a record both end as an empty pointer, so one check
    // covers them.
    auto event = kind ? EventOfKind(*kind, json) : nullptr;
    if (!event) ZorvikFightLog::Error("[服务器事件更新日志] 服务器下发event解析异常：event: " + name);
    return event;
}

// If one player has sung 2 songs and the other 3, the count is 5 without an id, and 2 or 3 with
// one. A player who isn't listed has 0.
int IM_SingerCardUpdateEvent::GetSuccessCount(std::optional<int64_t> singUserId) const {
    int count = 0;
    for (auto& songs : sungSongs)
        if (!singUserId || songs.userId == *singUserId) count += int(songs.names.size());
    return count;
}

} // namespace Zorvik
