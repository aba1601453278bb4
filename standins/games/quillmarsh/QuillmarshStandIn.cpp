#include "standins/games/quillmarsh/QuillmarshStandIn.h"
#include "engine/core/Format.h"
#include "standins/games/quillmarsh/rules/Items.h"

namespace StandIns {

// weekPasses belongs to the week stored beside it. Once the calendar has moved on, the ranking
// gets 0, though the record still holds the old count.
QuillmarshStandIn::QuillmarshStandIn(World& world)
    : GameStandIn(world, "Quillmarsh"),
      _plugin(world, [this] { return _user->week == this->world.calendar.ThisWeek() ? _user->weekPasses : 0; }) {
    ServeRecords();
    ServeTasks();
    ServePostcards();
    AddSituations();
    world.wallet.AddSpending([this] { return _user->goldSpent; });
}

void QuillmarshStandIn::Require(bool holds, const char* complaint) {
    if (!holds) throw ApiError(ApiError::BadRequest, complaint);
}

void QuillmarshStandIn::Serve(const char* method, const char* path, Handler handler) {
    world.server.On(method, std::string(PathPrefix) + path, [this, handler](const ApiRequest& request) {
        // Comes before Visit, so a request for another game changes nothing in this user's record.
        Require(request.Text("game") == Name(), "This request is for another game");
        Visit();
        // Turns a JsonError from a handler into a refusal of the request.
        try {
            return (this->*handler)(request);
        } catch (const JsonError& error) {
            throw ApiError(ApiError::BadRequest, error.what());
        }
    });
}

void QuillmarshStandIn::Visit() {
    _user.Change([&](auto& user) { user.tasks.Visit(world.calendar.Today()); });
    DeliverCards();
}

// Keeps goldSpent for the new user, because the wallet reads it as spending; at 0, the gold
// already spent would no longer count.
void QuillmarshStandIn::ForgetUser() { _user.Replace({.goldSpent = _user->goldSpent}); }

void QuillmarshStandIn::AddSituations() {
    AddWords("user level N [ENERGY [ACORNS]]", "a user past the guides, at this level in every style; 21 is the end",
             [this](const Words& words) {
                 PutUserAtLevel(words.Number(0), words.Number(1, Marsh::FullEnergy), words.Number(2, 200));
             });
    AddWords("postcards N", "so many cards arrive", [this](const Words& words) { SendCardsNow(words.Number(0)); });
    AddWords("postcard open", "the user taps the newest card in the app", [this] { OpenNewestCard(); });
    AddWords("hurry on|off", "from the next start, levels have 10 s and energy returns in 5 s",
             [this](const Words& words) { _hurried = words.Flag(0); });
    AddWords("shop on|off", "whether acorns can be bought; the game hears of it at its next start",
             [this](const Words& words) { _shopIsOpen = words.Flag(0); });

    // A key runs a line of words, so its text must fit a pattern. "user new" is not among those
    // above and comes from GameStandIn.
    AddCostlyKey("New user", "新用户", "user new");
    AddCostlyKey("Level 4", "第 4 关", "user level 4");
    AddCostlyKey("Level 10", "第 10 关", "user level 10");
    AddCostlyKey("Level 20", "第 20 关", "user level 20");
    AddKey("A postcard", "来一张明信片", "postcards 1");
    AddKey("Tap the card", "点开明信片", "postcard open");
}

void QuillmarshStandIn::PutUserAtLevel(int level, int energy, int acorns) {
    if (level < 1 || level > Marsh::LevelsInAStyle + 1)
        throw Error(Format("A level is 1 to {}, and {} is the end", Marsh::LevelsInAStyle, Marsh::LevelsInAStyle + 1));
    if (energy < 0 || acorns < 0) throw Error("Energy and acorns are 0 or more");
    // The numbers were checked before this, so a bad one leaves the present user alone. The
    // function holds copies of them and can run after this method has returned.
    ReplaceUser([=, this] {
        int secondsForEnergy = Marsh::Edition{.hurried = _hurried}.SecondsForEnergy();
        auto record = Marsh::RecordAtLevel(level, energy, acorns, world.server.Now() / 1000, secondsForEnergy);
        _user.Change([&](Marsh::UserFile& user) {
            user.saved.Store(Marsh::RecordKey::BaseData, record);
            for (auto& earlier : Marsh::AllLevels()) {
                // Skips and does not stop, because the list holds the levels of all styles. Level
                // 4 marks 1 to 3 of each style as passed.
                if (earlier.number >= level) continue;
                user.passed.push_back(earlier.Id());
                // A level that wins no card gives an id that Of does not accept.
                if (auto card = Marsh::Postcard::Of(earlier.PostcardWon())) user.album.Win(*card);
            }
        });
    });
}

void QuillmarshStandIn::SendCardsNow(int count) {
    constexpr int Most = 1000;
    if (count < 1 || count > Most) throw Error(Format("1 to {} cards can arrive at once", Most));
    // Round() runs once, before the change begins, and all the cards share its result.
    _user.Change([&, round = Round()](auto& user) {
        for (int card = 0; card < count; ++card) user.album.ExpectCard(round);
    });
    DeliverCards();
}

void QuillmarshStandIn::OpenNewestCard() {
    // Lets cards that are due arrive first, so that the newest one is really the newest.
    DeliverCards();
    auto newest = _user->album.ReceivedPage(0);
    if (newest.empty()) throw Error("No postcard has arrived yet");
    int postcardId = newest.front().postcardId;
    // A running game hears of the card through its listener. Otherwise the game is started with
    // the card's id in its start parameters.
    if (IsRunning()) return _plugin.OpenPostcard(postcardId);
    world.host.StartGame(Name(), Json(Json::Object{{"postcardId", postcardId}}).Write());
}

} // namespace StandIns
