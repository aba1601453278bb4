/*
 * Turns each of the home's requests into one HTTP call and hands back its task without awaiting
 * it, so that the reply or failure reaches whoever awaits. The class adds no state of its own, and
 * what a reply changes is left to the caller.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeService.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/NewGuideGameResponseData.h"

namespace Zorvik {

Task<ZorvHomeResponse> ZorvHomeService::RequestHome(CancellationToken token) {
    return Http()->GET<ZorvHomeResponse>(Path("home"), HttpParams::None(), token);
}

Task<GetFactionResponseData> ZorvHomeService::GetFaction(std::string factionId, CancellationToken token) {
    return Http()->GET<GetFactionResponseData>(Path("faction"), {{"factionId", factionId}}, token);
}

Task<GetFactionsResponseData> ZorvHomeService::GetFactions(CancellationToken token) {
    return Http()->GET<GetFactionsResponseData>(Path("factions"), HttpParams::None(), token);
}

// Shares its path with GetFaction; the verb alone tells joining from reading.
Task<EmptyHttpRespose> ZorvHomeService::PostFaction(std::string factionId, CancellationToken token) {
    return Http()->POST(Path("faction"), {{"factionId", factionId}}, token);
}

Task<EmptyHttpRespose> ZorvHomeService::PostFinishTest(std::string factionId, CancellationToken token) {
    return Http()->POST(Path("finish/test"), {{"factionId", factionId}}, token);
}

Task<GetArchivesResponseData> ZorvHomeService::GetArchives(int64_t lastTime, CancellationToken token) {
    return Http()->GET<GetArchivesResponseData>(Path("archives"), {{"lastTime", lastTime}}, token);
}

Task<NoticeListData> ZorvHomeService::GetNotices(CancellationToken token) {
    return Http()->GET<NoticeListData>(Path("notices"), HttpParams::None(), token);
}

// Takes no token, so a caller cannot cancel it through one, as with the three requests below.
Task<ZorvikResourceResponse> ZorvHomeService::GetResource() {
    return Http()->GET<ZorvikResourceResponse>(Path("config"));
}

Task<ZorvikUpdatedConfigResponse> ZorvHomeService::GetConfigTable() {
    return Http()->GET<ZorvikUpdatedConfigResponse>(Path("debug/mock/updated/config"));
}

// The header only declares the reply's type. Whoever awaits this must include its definition, as
// is done here.
Task<NewGuideGameResponseData> ZorvHomeService::GetNewGuideGameData() {
    return Http()->GET<NewGuideGameResponseData>(Path("newbie/guide/game/data"));
}

// The word goes out as given, so callers must keep to the two that the header names.
Task<EmptyHttpRespose> ZorvHomeService::PostNewGuideFinish(std::string status) {
    return Http()->POST(Path("newbie/finish"), {{"status", status}});
}

} // namespace Zorvik
