#pragma once
#include "standins/games/GameStandIn.h"
#include "standins/games/quillmarsh/QuillmarshPlugin.h"
#include "standins/games/quillmarsh/documents/Edition.h"
#include "standins/games/quillmarsh/documents/SongMaps.h"
#include "standins/games/quillmarsh/rules/DailyTasks.h"
#include "standins/games/quillmarsh/rules/Postcards.h"
#include "standins/games/quillmarsh/rules/SavedGame.h"

namespace StandIns {

namespace Marsh {

// All that the server knows of a user.
struct UserFile {
    SavedGame saved;
    // The ids of the levels that were reported as passed.
    std::vector<int> passed;
    // The passes of a week as the game has reported them last, and the calendar's week at that time.
    int weekPasses = 0, week = 0;
    int64_t goldSpent = 0;
    DailyTasks tasks;
    PostcardAlbum album;
    FIELDS(saved, passed, weekPasses, week, goldSpent, tasks, album)
};

} // namespace Marsh

// The other side of the lyrics puzzle. The game plays its levels and keeps its economy by itself; the server hands out
// tables and maps, stores two records, and runs the acorn shop, the daily tasks and the postcards.
class QuillmarshStandIn : public GameStandIn {
public:
    static constexpr auto PathPrefix = "/v2/api/game/";

    explicit QuillmarshStandIn(World& world);

    const Marsh::UserFile& User() const { return *_user; }

private:
    using Handler = Json (QuillmarshStandIn::*)(const ApiRequest&);

    // Raises the error with which the server refuses whatever is unknown, malformed or not due.
    static void Require(bool holds, const char* complaint);
    void Serve(const char* method, const char* path, Handler handler);
    void Visit();
    void ForgetUser() override;
    void AddSituations();
    void PutUserAtLevel(int level, int energy, int acorns);
    void SendCardsNow(int count);
    void OpenNewestCard();

    // RecordRequests.cpp
    void ServeRecords();
    Json UserData(const ApiRequest& request);
    Json StoreUserData(const ApiRequest& request);
    Json Products(const ApiRequest& request);
    Json Buy(const ApiRequest& request);
    Json ReportEvent(const ApiRequest& request);
    const Json& Documents(const Marsh::Edition& edition);

    // TaskRequests.cpp
    void ServeTasks();
    Json Tasks(const ApiRequest& request);
    Json TaskNotification(const ApiRequest& request);
    Json ClaimTask(const ApiRequest& request);
    void OnLinkOpening(const std::string& link, HostPage& page);

    // PostcardRequests.cpp
    void ServePostcards();
    Json PostcardHome(const ApiRequest& request);
    Json AllSeries(const ApiRequest& request);
    Json OneSeries(const ApiRequest& request);
    Json ReceivedCards(const ApiRequest& request);
    Json CopyDetails(const ApiRequest& request);
    Json CardInfo(const ApiRequest& request);
    Json WinCard(const ApiRequest& request);
    Json ViewCard(const ApiRequest& request);
    Json SendCard(const ApiRequest& request);
    Json ClaimSeries(const ApiRequest& request);
    Json CardFace(Marsh::Postcard card, const ApiRequest& request) const;
    Json Snippet(Marsh::Postcard card);
    Json Correspondent(const Marsh::Postmark& postmark) const;
    std::string Picture(Marsh::Postcard card) const;
    Marsh::PostRound Round() const;
    // Brings what is due, and goes on looking while cards are on their way.
    void DeliverCards();

    Kept<Marsh::UserFile> _user{Name(), world.settings.user};
    Marsh::SongMaps _maps{world.songbook, world.recordings, world.cdn};
    Marsh::QuillmarshPlugin _plugin;
    std::map<Marsh::Edition, Json> _documents;
    bool _hurried = false, _shopIsOpen = true;
    Subscription _links, _postman;
};

} // namespace StandIns
