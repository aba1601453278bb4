/*
 * Keeps a user's postcard album. A won card becomes a copy that can be sent to a friend, whose
 * answer waits in a second list until a delivery moves it among the copies. The draws for a card
 * start from the round's seed and the number of cards so far, so no state of a generator has to be
 * saved. Copies are only ever added, which lets a copy's place serve as its id.
 */
#include "standins/games/quillmarsh/rules/Postcards.h"
#include <algorithm>

namespace StandIns::Marsh {
namespace {

constexpr int QuickestAnswerMs = 20'000, SlowestAnswerMs = 40'000;

Postmark NewPostmark(int64_t friendId, int64_t time, Random& random) {
    return {friendId, time, random.Range(0, Postmark::Cities), random.Range(0, Postmark::Weathers)};
}

} // namespace

// Takes the id apart: 203 is card 3 of series 2, while 104 gives nothing because a series ends at
// card 3. The range is checked before the casts, so a huge id can't wrap into a valid one.
std::optional<Postcard> Postcard::Of(int64_t id) {
    auto series = id / 100, number = id % 100;
    if (series < 1 || series > SeriesCount || number < 1 || number > CardsInASeries) return std::nullopt;
    return Postcard{int(series), int(number)};
}

// It tells of what the card's picture shows.
const Couplet& Postcard::Verse() const {
    static constexpr Couplet verses[SeriesCount][CardsInASeries] = {
        {{21, 6}, {9, 4}, {6, 0}},
        {{5, 6}, {9, 6}, {6, 2}},
        {{20, 0}, {10, 0}, {11, 6}},
        {{12, 0}, {17, 0}, {15, 0}},
    };
    return verses[series - 1][number - 1];
}

int PostcardAlbum::Win(Postcard card) {
    _copies.push_back({int(_copies.size()) + 1, card.Id()});
    return _copies.back().id;
}

// All tests come before the first change, so a refused copy keeps its status. Posting the answer
// touches only the other list, and the found copy stays valid.
bool PostcardAlbum::Send(int64_t copyId, int64_t friendId, const PostRound& round) {
    auto copy = std::ranges::find(_copies, copyId, &PostcardCopy::id);
    if (copy == _copies.end() || copy->status != CopyStatus::Unsent) return false;
    if (!std::ranges::count(round.friendIds, friendId)) return false;
    auto random = Chance(round);
    copy->status = CopyStatus::Sent;
    copy->postmark = NewPostmark(friendId, round.now, random);
    PostFrom(friendId, round.now + random.Range(QuickestAnswerMs, SlowestAnswerMs), random);
    return true;
}

bool PostcardAlbum::Open(int64_t copyId) {
    auto copy = std::ranges::find(_copies, copyId, &PostcardCopy::id);
    if (copy == _copies.end() || copy->IsOwn()) return false;
    copy->status = CopyStatus::Opened;
    return true;
}

bool PostcardAlbum::Claim(int series) {
    if (Award(series) != SeriesAward::Ready) return false;
    _claimed.push_back(series);
    return true;
}

std::vector<PostcardCopy> PostcardAlbum::Deliver(const PostRound& round) {
    // The first round only notes its day. A gap of several days still brings one card, which is
    // due now and so arrives in the loop below.
    if (_lastDay && round.day > *_lastDay) ExpectCard(round);
    // Keeps the latest day, so that going from day 6 back to 5 and again to 6 brings no second
    // card.
    _lastDay = std::max(round.day, _lastDay.value_or(round.day));

    std::vector<PostcardCopy> arrived;
    // The list is sorted by due time, so the loop may stop at the first card that is not due yet.
    while (ExpectsCards() && _onTheWay.front().postmark.time <= round.now) {
        arrived.push_back(_onTheWay.front());
        arrived.back().id = _copies.size() + 1;
        _copies.push_back(arrived.back());
        _onTheWay.erase(_onTheWay.begin());
    }
    return arrived;
}

void PostcardAlbum::ExpectCard(const PostRound& round) {
    auto random = Chance(round);
    PostFrom(round.friendIds.at(random.Range(0, int(round.friendIds.size()))), round.now, random);
}

// Differs from card to card, and is the same after a restart.
Random PostcardAlbum::Chance(const PostRound& round) const {
    // Winning or posting a card raises the sum of the sizes by one. An arrival moves a card from
    // one list to the other and leaves the sum as it was.
    return Random(Random(round.seed + _copies.size() + _onTheWay.size()).Next());
}

void PostcardAlbum::PostFrom(int64_t friendId, int64_t due, Random& random) {
    Postcard card{random.Range(1, SeriesCount + 1), random.Range(1, CardsInASeries + 1)};
    // Goes behind cards with the same due time, which keeps those in the order of posting.
    auto later = std::ranges::upper_bound(_onTheWay, due, {}, [](auto& copy) { return copy.postmark.time; });
    _onTheWay.insert(later, {0, card.Id(), CopyStatus::Unopened, NewPostmark(friendId, due, random)});
}

std::optional<PostcardCopy> PostcardAlbum::Find(int64_t copyId) const {
    auto copy = std::ranges::find(_copies, copyId, &PostcardCopy::id);
    return copy == _copies.end() ? std::nullopt : std::optional(*copy);
}

std::vector<PostcardCopy> PostcardAlbum::OwnCopies(Postcard card) const {
    std::vector<PostcardCopy> own;
    for (auto status : {CopyStatus::Unsent, CopyStatus::Sent})
        for (auto& copy : _copies)
            if (copy.postcardId == card.Id() && copy.status == status) own.push_back(copy);
    return own;
}

std::vector<PostcardCopy> PostcardAlbum::ReceivedPage(int64_t lastId) const {
    std::vector<PostcardCopy> page;
    for (auto copy = _copies.rbegin(); copy != _copies.rend() && page.size() < PageSize; ++copy)
        if (!copy->IsOwn() && (lastId == 0 || copy->id < lastId)) page.push_back(*copy);
    return page;
}

int PostcardAlbum::Count(CopyStatus status) const { return std::ranges::count(_copies, status, &PostcardCopy::status); }

bool PostcardAlbum::CanSend(Postcard card) const {
    return std::ranges::count(OwnCopies(card), CopyStatus::Unsent, &PostcardCopy::status);
}

int PostcardAlbum::Collected(int series) const {
    int cards = 0;
    // Adds one for a card with any own copy, so duplicates count once and a sent card still
    // counts.
    for (int number = 1; number <= CardsInASeries; ++number) cards += !OwnCopies({series, number}).empty();
    return cards;
}

SeriesAward PostcardAlbum::Award(int series) const {
    // Claims are looked at first, or a full series would be ready again after its claim.
    if (std::ranges::count(_claimed, series)) return SeriesAward::Claimed;
    return Collected(series) == CardsInASeries ? SeriesAward::Ready : SeriesAward::NotEarned;
}

} // namespace StandIns::Marsh
