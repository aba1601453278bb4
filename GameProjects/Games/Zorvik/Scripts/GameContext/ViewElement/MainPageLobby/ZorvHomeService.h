#pragma once
#include "GameLauncher/Common/BaseNotice/NoticeData.h"
#include "Zorvik/Scripts/GameContext/Service/LobbyService.h"
#include "Zorvik/Scripts/GameContext/ViewElement/LoadGameView/ArchiveRecords.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/HomeRecords.h"

namespace Zorvik {

struct NewGuideGameResponseData;

// A `factionId` comes from FactionIdOf.
class ZorvHomeService : public LobbyService {
public:
    Task<ZorvHomeResponse> RequestHome(CancellationToken token);
    Task<GetFactionResponseData> GetFaction(std::string factionId, CancellationToken token);
    Task<GetFactionsResponseData> GetFactions(CancellationToken token);
    // Joins the camp.
    Task<EmptyHttpRespose> PostFaction(std::string factionId, CancellationToken token);
    // Reports what the personality test has suggested.
    Task<EmptyHttpRespose> PostFinishTest(std::string factionId, CancellationToken token);
    Task<GetArchivesResponseData> GetArchives(int64_t lastTime, CancellationToken token);
    Task<NoticeListData> GetNotices(CancellationToken token);
    Task<ZorvikResourceResponse> GetResource();
    // For developers: where the tables lie that the server would hand out next.
    Task<ZorvikUpdatedConfigResponse> GetConfigTable();
    Task<NewGuideGameResponseData> GetNewGuideGameData();
    // "finished" or "skip".
    Task<EmptyHttpRespose> PostNewGuideFinish(std::string status);
};

} // namespace Zorvik
