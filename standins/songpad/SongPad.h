#pragma once
#include "engine/media/Voice.h"
#include "standins/host/HostApp.h"
#include "standins/songbook/Songbook.h"
#include "standins/songpad/PadTake.h"

namespace StandIns {

// What the voice room listens to in place of a microphone. A person sings by saying where the tune goes next. It opens
// when a game has a snippet scored or a singer's songs recognised; the game knows nothing of it, and the player draws
// it.
class SongPad {
public:
    struct Title {
        const Song* song;
        std::string text;
        bool recognised = false;
    };

    SongPad(HostApp& host, const Songbook& songbook);

    bool IsOpen() const { return _isOpen; }
    // What to do, or what has come of it, in the host's language.
    std::string Line() const;
    // The songs to choose from while a singer's are asked for; else none.
    const std::vector<Title>& Titles() const { return _titles; }
    // Whether it is one of that singer's. The others may be recognised too.
    bool IsAskedFor(const Title& title) const { return title.song->singer == _singer; }
    // None while a title is to be chosen.
    const std::optional<PadTake>& Current() const { return _take; }
    // The key that is lit.
    std::optional<PitchStep> Hint() const;
    const Event<>& Changed() const { return _changed; }

    // What is out of place does nothing.
    void Choose(size_t title);
    void Sing(PitchStep step);
    // A snippet begins anew, and the best take counts; a song is given up for the list.
    void Again();

    // With a score, the pad stays shut and sings by itself: every take scores that, and from 50 on a new song of the
    // singer is recognised every few seconds. Counts from the next opening on.
    std::optional<int> standingScore;

private:
    void OpenSnippet(const Scoring& scoring);
    void OpenSinger(const Recognition& pass);
    // False where it only goes on with what it was at.
    bool Open(std::string task);
    void OnStopped();
    void Close();

    void ListTitles(int singer, uint64_t seed);
    void Begin(std::optional<PadTake> take);
    void Sound(int pitch, int ms);
    void RingOut();
    void FinishSong();
    void SingUnheardSong();
    void Recognise(Title& title);
    void Report(std::string humming);
    int BestScore() const;

    HostApp& _host;
    const Songbook& _songbook;
    // Names the snippet, or the room, play, card and round of a singer's songs.
    std::string _task;
    bool _isOpen = false, _isHinting = false;
    std::optional<PadTake> _take;
    int _bestScore = 0;
    double _takeStart = 0;

    std::vector<Title> _titles;
    size_t _chosen = 0;
    int _singer = 0;
    std::string _verdict;
    // What was sung between two passes waits for the next.
    std::optional<std::string> _unreported;

    // Two, so that a note rings on under the next.
    std::array<Voice, 2> _voices;
    Event<> _changed;
    Subscription _hinting, _ringing, _speaking, _closing, _singingAlone;
    Subscriptions _listening;
};

} // namespace StandIns
