#pragma once
#include "engine/core/Fields.h"
#include "engine/io/Random.h"
#include "standins/StandInsModule.h"
#include <optional>

namespace StandIns::Marsh {

// A series for each style.
constexpr int SeriesCount = 4, CardsInASeries = 3;

// Two lines of a song, by the first one's place from 0.
struct Couplet {
    int song, firstLine;
};

// Series and number count from 1.
struct Postcard {
    int series, number;

    static std::optional<Postcard> Of(int64_t id);
    int Id() const { return series * 100 + number; }
    const Couplet& Verse() const;
};

enum class CopyStatus { Unsent, Sent, Unopened, Opened };
enum class SeriesAward { NotEarned, Ready, Claimed };

// Where, when and to or from whom a copy went.
struct Postmark {
    static constexpr int Cities = 4, Weathers = 4;

    int64_t friendId = 0, time = 0;
    // From 0.
    int city = 0, weather = 0;
    FIELDS(friendId, time, city, weather)
};

struct PostcardCopy {
    int id = 0, postcardId = 0;
    CopyStatus status = CopyStatus::Unsent;
    // Says nothing while the copy is unsent.
    Postmark postmark;
    FIELDS(id, postcardId, status, postmark)

    bool IsOwn() const { return status <= CopyStatus::Sent; }
};

// The world as the post sees it at one moment.
struct PostRound {
    uint64_t seed = 0;
    // In milliseconds, and any number that grows with the day.
    int64_t now = 0, day = 0;
    std::vector<int64_t> friendIds;
};

// A user's postcards: won, sent, received and on their way. What answers false has changed nothing.
class PostcardAlbum {
public:
    static constexpr size_t PageSize = 20;

    // Answers the new copy's id.
    int Win(Postcard card);
    // The friend sends a card back 20 to 40 seconds later.
    bool Send(int64_t copyId, int64_t friendId, const PostRound& round);
    // For a received copy; harmless twice.
    bool Open(int64_t copyId);
    bool Claim(int series);

    // Brings what has fallen due, and a card more at the first round of each day but the user's first.
    std::vector<PostcardCopy> Deliver(const PostRound& round);
    // Some friend's card is due at once.
    void ExpectCard(const PostRound& round);
    bool ExpectsCards() const { return !_onTheWay.empty(); }

    std::optional<PostcardCopy> Find(int64_t copyId) const;
    // The unsent ones first.
    std::vector<PostcardCopy> OwnCopies(Postcard card) const;
    // Newest first: those before the copy `lastId`, or for 0 the newest.
    std::vector<PostcardCopy> ReceivedPage(int64_t lastId) const;
    int Count(CopyStatus status) const;
    bool CanSend(Postcard card) const;
    // How many different cards of the series the user has won.
    int Collected(int series) const;
    SeriesAward Award(int series) const;

    FIELDS((_copies, "copies"), (_onTheWay, "onTheWay"), (_claimed, "claimed"), (_lastDay, "lastDay"))

private:
    Random Chance(const PostRound& round) const;
    void PostFrom(int64_t friendId, int64_t due, Random& random);

    // A copy's id is its place here, from 1. Those on their way get theirs when they arrive.
    std::vector<PostcardCopy> _copies, _onTheWay;
    std::vector<int> _claimed;
    std::optional<int64_t> _lastDay;
};

} // namespace StandIns::Marsh
