/*
 * Answers the game's postcard requests from the user's album and lets cards arrive. ServePostcards
 * ties the paths to handlers, which read the album through _user and alter it inside _user.Change,
 * where a complaint thrown midway leaves the record as it was. The later helpers write the parts
 * that several answers share. DeliverCards runs on each visit and after a card is sent, and then
 * calls itself by timer for as long as the album expects cards.
 */
#include "engine/core/Format.h"
#include "engine/tasks/Timer.h"
#include "standins/games/quillmarsh/QuillmarshStandIn.h"
#include "standins/games/quillmarsh/rules/Styles.h"

namespace StandIns {
namespace {

using Marsh::CardsInASeries, Marsh::CopyStatus, Marsh::Postcard;

constexpr auto AwardForSending = "18,10";
// Sized by Postmark::Cities, so a town too many does not compile, while a town too few would leave
// an empty name at the end.
constexpr Bilingual<std::string_view> MarshTowns[Marsh::Postmark::Cities] = {
    {"Reed Bend", "芦苇湾"}, {"Lily Quay", "睡莲渡"}, {"Mill Pond", "磨坊塘"}, {"Heron Point", "白鹭洲"}};

Postcard CardNamedIn(const ApiRequest& request) {
    if (auto card = Postcard::Of(request.Number("postcardId"))) return *card;
    throw ApiError(ApiError::BadRequest, "There is no such postcard");
}

int SeriesNamedIn(const ApiRequest& request) {
    if (auto series = request.Number("seriesId"); series >= 1 && series <= Marsh::SeriesCount) return series;
    throw ApiError(ApiError::BadRequest, "There is no such series");
}

// With the counts that head the collection.
Json AlbumList(const Marsh::PostcardAlbum& album, Json::Array rows) {
    int collected = 0;
    for (int series = 1; series <= Marsh::SeriesCount; ++series) collected += album.Collected(series);
    // The count of received cards takes in unopened and opened copies, but not those still unsent.
    return Json::Object{{"total", Marsh::SeriesCount * CardsInASeries},
                        {"unlock", collected},
                        {"received", album.Count(CopyStatus::Unopened) + album.Count(CopyStatus::Opened)},
                        {"list", std::move(rows)}};
}

} // namespace

// Serve puts the common prefix before these paths and runs Visit before the handler, so cards that
// are due have arrived by the time an answer is written.
void QuillmarshStandIn::ServePostcards() {
    Serve("GET", "postcard/home", &QuillmarshStandIn::PostcardHome);
    Serve("GET", "postcard/list", &QuillmarshStandIn::AllSeries);
    Serve("GET", "postcard/series", &QuillmarshStandIn::OneSeries);
    Serve("GET", "postcard/received", &QuillmarshStandIn::ReceivedCards);
    Serve("GET", "postcard/details", &QuillmarshStandIn::CopyDetails);
    Serve("GET", "postcard/info", &QuillmarshStandIn::CardInfo);
    Serve("POST", "postcard/postcard", &QuillmarshStandIn::WinCard);
    Serve("POST", "postcard/view", &QuillmarshStandIn::ViewCard);
    Serve("POST", "postcard/send", &QuillmarshStandIn::SendCard);
    Serve("POST", "postcard/series/award", &QuillmarshStandIn::ClaimSeries);
}

Json QuillmarshStandIn::PostcardHome(const ApiRequest&) {
    // Counts the series whose award is ready, since each comparison adds 0 or 1.
    int awards = 0;
    for (int series = 1; series <= Marsh::SeriesCount; ++series)
        awards += _user->album.Award(series) == Marsh::SeriesAward::Ready;
    return Json::Object{{"award", awards}, {"received", _user->album.Count(CopyStatus::Unopened)}};
}

Json QuillmarshStandIn::AllSeries(const ApiRequest& request) {
    auto& album = _user->album;
    Json::Array rows;
    for (int series = 1; series <= Marsh::SeriesCount; ++series) {
        auto& style = Marsh::StyleOf(series);
        bool canSend = false;
        for (int number = 1; number <= CardsInASeries; ++number) canSend |= album.CanSend({series, number});
        // A series is pictured by its first card and can be posted from if a single card in it
        // can. The award goes out as the number of its enum value, so the values of SeriesAward
        // are part of what the game reads.
        rows.push_back(Json::Object{{"seriesId", series},
                                    {"name", request.Say(style.english, style.chinese)},
                                    {"image", Picture({series, 1})},
                                    {"canPost", int(canSend)},
                                    {"unlockNumber", album.Collected(series)},
                                    {"number", CardsInASeries},
                                    {"rewardReceive", int(album.Award(series))},
                                    {"awards", std::string(style.seriesAward)}});
    }
    return AlbumList(album, std::move(rows));
}

Json QuillmarshStandIn::OneSeries(const ApiRequest& request) {
    auto& album = _user->album;
    int series = SeriesNamedIn(request), collected = album.Collected(series);
    Json::Array rows;
    for (Postcard card{series, 1}; card.number <= CardsInASeries; ++card.number) {
        auto& title = world.songbook.Get(card.Verse().song).title;
        // The number here covers the user's own copies and not the received ones.
        rows.push_back(Json::Object{{"postcardId", card.Id()},
                                    {"canPost", int(album.CanSend(card))},
                                    {"thumbnail", Picture(card)},
                                    {"number", int(album.OwnCopies(card).size())},
                                    {"name", request.Say(title.en, title.zh)}});
    }
    // The places are numbered because the Chinese text names the total first. With 3 collected,
    // {0} is 3 in both languages.
    auto sentence =
        request.Say("You have collected [b]{0}[/b] of {1} postcards", "本系列共 {1} 张，已收集 [b]{0}[/b] 张");
    return Json::Object{
        {"collectNumber", collected}, {"collectDisc", Format(sentence, collected, CardsInASeries)}, {"list", rows}};
}

Json QuillmarshStandIn::ReceivedCards(const ApiRequest& request) {
    Json::Array rows;
    // Without a lastId the page is the one for 0, which begins with the newest card.
    for (auto& copy : _user->album.ReceivedPage(request.Number("lastId", 0))) {
        // value() throws if the id names no card, so ids that saved albums hold must stay valid.
        auto card = Postcard::Of(copy.postcardId).value();
        // Postmarks hold calendar time, which runs ahead of the clock after the days have been
        // moved on, so the game is given clock time.
        rows.push_back(Json::Object{{"id", copy.id},
                                    {"postcardId", copy.postcardId},
                                    {"status", int(copy.status)},
                                    {"thumbnail", Picture(card)},
                                    {"user", Correspondent(copy.postmark)},
                                    {"receiveTime", world.calendar.ToClock(copy.postmark.time)},
                                    {"beat", Snippet(card)}});
    }
    return AlbumList(_user->album, std::move(rows));
}

Json QuillmarshStandIn::CopyDetails(const ApiRequest& request) {
    // With an id this is that one copy, own or received. Without one it is all of the user's own
    // copies of the card in postcardId. Either way, finding none is refused.
    std::vector<Marsh::PostcardCopy> copies;
    if (!request.parameters.Contains("id"))
        copies = _user->album.OwnCopies(CardNamedIn(request));
    else if (auto copy = _user->album.Find(request.Number("id")))
        copies = {*copy};
    Require(!copies.empty(), "The user has no such copy");

    Json::Array rows;
    for (auto& copy : copies) {
        auto& row = rows.emplace_back(CardFace(Postcard::Of(copy.postcardId).value(), request));
        row.Set("id", copy.id);
        row.Set("status", int(copy.status));
        row.Set("awards", copy.IsOwn() ? AwardForSending : "");
        // An unsent copy has no postmark to show yet.
        if (copy.status == CopyStatus::Unsent) continue;
        // The remainder keeps the index inside the table whatever number the record holds: with
        // four towns, city 5 shows as the second, Lily Quay.
        auto& town = MarshTowns[copy.postmark.city % std::size(MarshTowns)];
        // The postmark counts its weather from 0, but the answer counts from 1 and is a text, so 2
        // goes out as "3".
        row.Set("postInfo", Json::Object{{"user", Correspondent(copy.postmark)},
                                         {"time", world.calendar.ToClock(copy.postmark.time)},
                                         {"city", request.Say(town.en, town.zh)},
                                         {"weather", std::to_string(copy.postmark.weather + 1)}});
    }
    return Json::Object{{"list", rows}};
}

Json QuillmarshStandIn::CardInfo(const ApiRequest& request) {
    auto card = CardNamedIn(request);
    auto info = CardFace(card, request);
    // This is the id of the card, whereas in CopyDetails the same key holds the id of a copy.
    info.Set("id", card.Id());
    info.Set("beat", Snippet(card));
    return info;
}

Json QuillmarshStandIn::WinCard(const ApiRequest& request) {
    auto card = CardNamedIn(request);
    // Change passes on what the function returns, here the id of the copy just won.
    return Json::Object{{"id", _user.Change([&](auto& user) { return user.album.Win(card); })}};
}

Json QuillmarshStandIn::ViewCard(const ApiRequest& request) {
    _user.Change([&](auto& user) { Require(user.album.Open(request.Number("id")), "No such card was received"); });
    return Json::Object();
}

Json QuillmarshStandIn::SendCard(const ApiRequest& request) {
    auto round = Round();
    auto friendId = request.Number("userId");
    // The game names the user, and means any friend.
    if (friendId == UserId()) friendId = round.friendIds.at(random.Range(0, int(round.friendIds.size())));
    // The sending and the count for the daily task are one change, so a refused copy does not
    // count as sent.
    _user.Change([&](auto& user) {
        Require(user.album.Send(request.Number("id"), friendId, round), "This copy cannot be sent to this user");
        user.tasks.Count(Marsh::Chore::SendPostcard);
    });
    // Sending may leave the album expecting a card, and this call sets the timer for it.
    DeliverCards();
    return Json::Object();
}

Json QuillmarshStandIn::ClaimSeries(const ApiRequest& request) {
    _user.Change([&](auto& user) { Require(user.album.Claim(SeriesNamedIn(request)), "This award is not due"); });
    return Json::Object();
}

Json QuillmarshStandIn::CardFace(Postcard card, const ApiRequest& request) const {
    auto& verse = card.Verse();
    // A card shows two lines in a row, so the song must have another line after firstLine.
    auto* lines = &world.songbook.Get(verse.song).lines.at(verse.firstLine);
    auto couplet = [&](Tongue tongue) { return lines[0].Text(tongue) + '\n' + lines[1].Text(tongue); };
    return Json::Object{{"templateId", card.number},
                        {"postcardPic", Picture(card)},
                        {"lyricTxt", request.Say(couplet(Tongue::English), couplet(Tongue::Chinese))}};
}

Json QuillmarshStandIn::Snippet(Postcard card) {
    auto& verse = card.Verse();
    // Series count from 1 and flavours from 0, so a card of series 1 is played by the band of
    // flavour 0.
    Recipe recipe{.take = {.song = verse.song, .firstLine = verse.firstLine}, .band = Flavour(card.series - 1)};
    return Json::Object{{"snippetUrl", world.recordings.Address(recipe)}, {"musicBegins", ""}, {"musicEnd", ""}};
}

Json QuillmarshStandIn::Correspondent(const Marsh::Postmark& postmark) const {
    // A sender who is no longer among the people becomes an empty record, so the card can still be
    // listed.
    auto person = world.people.Find(postmark.friendId).value_or(UserRecord{});
    auto written = Json::From(person);
    // Here alone the gender is a text.
    written.Set("gender", std::to_string(person.gender));
    return written;
}

std::string QuillmarshStandIn::Picture(Postcard card) const {
    return world.pictures.Address(Format("postcard_{}", card.Id()), "jpg");
}

Marsh::PostRound QuillmarshStandIn::Round() const {
    // Gathers what the album needs to send or deliver cards. The chance comes from RandomFor,
    // which goes by the world's seed and not by the visit.
    Marsh::PostRound round{RandomFor("post").Next(), world.calendar.Now(), world.calendar.Today()};
    for (auto& person : world.people.Friends()) round.friendIds.push_back(person.userId);
    return round;
}

void QuillmarshStandIn::DeliverCards() {
    auto arrived = _user.Change([&](auto& user) { return user.album.Deliver(Round()); });
    if (!arrived.empty()) {
        // Announces the last arrival alone, so a hundred cards at once show one message and not a
        // hundred.
        _plugin.AnnounceCard(Correspondent(arrived.back().postmark)["nickname"].AsText());
        if (IsRunning()) world.host.Tell("refreshHomePage");
    }
    // _postman holds one timer at most. Each call replaces it, so calls from visits and from the
    // timer itself do not pile up, and an empty Subscription ends the round once no card is
    // expected.
    _postman = _user->album.ExpectsCards() ? Timer::After(1, [this] { DeliverCards(); }, Clock::Real) : Subscription();
}

} // namespace StandIns
