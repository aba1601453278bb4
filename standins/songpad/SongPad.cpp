/*
 * Turns the voice room's listening events and the player's key presses into scores and recognised
 * songs. A snippet begins a take at once, while a singer's pass lists titles, one of which must be
 * chosen first. Each key press goes through Sing, which marks and sounds the note; after the last
 * one a snippet rings out, and a song is judged and reported. The task's name ties the passes
 * together: a pass with the same name goes on with the take and titles there are, and a new name
 * starts afresh.
 */
#include "standins/songpad/SongPad.h"
#include "engine/assets/packing/Synthesiser.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/io/Random.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Timer.h"
#include <algorithm>
#include <ranges>

namespace StandIns {
namespace {

// Eight notes make seven steps, so a song is recognised with two mistakes and not with three.
// Hinted steps count as right here.
constexpr int OpeningNotes = 8, StepsToBeRecognised = 5, OwnTitles = 5, Strays = 2, PassMark = 50;

PadTune OpeningOf(const Song& song, const HostApp& host) {
    PadTune tune{.hintMs = 1000};
    auto tongue = TongueFor(host.LanguageCode());
    for (auto& note : song.Notes() | std::views::take(OpeningNotes)) {
        auto syllable = ReplaceAll(note.syllable.In(tongue), "-", "");
        tune.notes.push_back({note.pitch, int(song.Seconds(note.beats) * 1000), host.Say(syllable, syllable)});
    }
    return tune;
}

std::optional<PadTune> TuneIn(const std::string& midi) {
    try {
        auto tune = ReadJson<PadTune>(midi);
        // A shorter tune has no step to score, and PadTake::Score would divide by zero.
        if (tune.notes.size() >= 2) return tune;
    } catch (const Error&) {
        // Not every game's melody is meant for the pad.
    }
    return std::nullopt;
}

} // namespace

SongPad::SongPad(HostApp& host, const Songbook& songbook) : _host(host), _songbook(songbook) {
    auto& listening = host.voice.listening;
    _listening += listening.scoringStarted.Subscribe([this](auto& scoring) { OpenSnippet(scoring); });
    _listening += listening.recognitionStarted.Subscribe([this](auto& pass) { OpenSinger(pass); });
    _listening += listening.stopped.Subscribe([this] { OnStopped(); });
    // The function that was there is kept and still answers for melodies that are not the pad's. A
    // take is needed even with a standing score, since BestScore is worked out either way and
    // reads it.
    listening.score = [this, otherwise = listening.score](const Scoring& scoring) {
        return scoring.midi == _task && _take ? StandIns::Score{standingScore.value_or(BestScore())}
                                              : otherwise(scoring);
    };
    listening.recognise = [this, otherwise = listening.recognise](const Recognition& pass) {
        // While titles are listed, the answer comes by Report when a song has been sung, so
        // nothing is recognised here.
        return _titles.empty() ? otherwise(pass) : std::nullopt;
    };
}

std::string SongPad::Line() const {
    if (!_take)
        return !_verdict.empty() ? _verdict
                                 : _host.Say("Choose a song of this singer, and sing its first eight notes.",
                                             "选一首这位歌手的歌，唱出开头八个音。");
    if (!_take->IsOver())
        return _host.Say("Sing from memory: is the next note lower, the same or higher? Start with any button.",
                         "凭记忆唱：下一个音是更低、不变，还是更高？按任意键唱第一个音。");
    if (_ringing) return _host.Say("And hold the last note until the song is over…", "把最后一个音拖到歌曲结束……");
    auto score = std::to_string(_take->Score());
    if (BestScore() > _take->Score()) score += Format(" ({} {})", _host.Say("best", "最高"), BestScore());
    return ReplaceAll(_host.Say("Score #. Now press the game's Submit key, or sing again.",
                                "得分 #。请点游戏里的“提交”，或者再唱一遍。"),
                      "#", score);
}

// A lit hint implies a take that is not over: Sing and Begin put the light out, and its timer is
// set just while notes are left.
std::optional<PitchStep> SongPad::Hint() const { return _isHinting ? std::optional(_take->RightStep()) : std::nullopt; }

void SongPad::Choose(size_t title) {
    // With a take begun, another title can be chosen only after Again has given it up.
    if (!_isOpen || _take || title >= _titles.size()) return;
    _chosen = title;
    _verdict.clear();
    Begin(PadTake(OpeningOf(*_titles[title].song, _host)));
}

void SongPad::Sing(PitchStep step) {
    if (!_isOpen || !_take || _take->IsOver()) return;
    // The clock starts with the first note, so time spent before it does not count as singing.
    if (_take->Notes().empty()) _takeStart = frame.RealTime();
    // Puts out the light and tells the take whether it was lit. The first note has no hint, as the
    // timer is first set after it.
    _take->Sing(step, std::exchange(_isHinting, false));
    Sound(_take->Notes().back().pitch, _take->Tune().notes[_take->Notes().size() - 1].ms);

    _hinting.Dispose();
    auto lightHint = [this] {
        _isHinting = true;
        _changed();
    };
    if (!_take->IsOver())
        _hinting = Timer::After(_take->Tune().hintMs / 1000.0, lightHint, Clock::Real);
    else if (!_titles.empty())
        return FinishSong();
    else
        RingOut();
    _changed();
}

// However fast it was sung, a take lasts as long as its song: games question a shorter one.
void SongPad::RingOut() {
    // A tune of 1.5 seconds sung in 1.1 rings for 0.4 more. With nothing left no timer is set, and
    // Line shows the score at once.
    double left = _takeStart + _take->Tune().Seconds() - frame.RealTime();
    auto end = [this] {
        // Line takes a live timer to mean that the song still rings, so it has to go before the
        // change is raised.
        _ringing.Dispose();
        _changed();
    };
    if (left > 0) _ringing = Timer::After(left, end, Clock::Real);
}

void SongPad::Again() {
    if (!_isOpen || !_take) return;
    // Must come before Begin, which replaces the take that BestScore reads.
    _bestScore = BestScore();
    Begin(_titles.empty() ? std::optional(PadTake(_take->Tune())) : std::nullopt);
}

void SongPad::OpenSnippet(const Scoring& scoring) {
    auto tune = TuneIn(scoring.midi);
    if (!tune) return Close();
    // The take is begun even if a standing score keeps the pad shut, because the score function
    // asks for one. The same snippet again, before the pad has closed, leaves the take as it is.
    if (Open(scoring.midi)) Begin(PadTake(*tune));
}

void SongPad::OpenSinger(const Recognition& pass) {
    // A target that is no JSON or names no singer gives 0. Clearing the titles then leaves
    // recognition to the function that was there before.
    int singer = Json::TryParse(pass.target).value_or(Json())["singerId"].As<std::optional<int>>().value_or(0);
    if (!singer || _songbook.SongsOf(singer).empty()) return _titles.clear();

    if (Open(Format("{} {} {} {}", pass.roomId, pass.playId, pass.pipelineId, pass.singerTurn))) {
        // Seeded with the card's id, so the same card lists the same titles in the same order.
        ListTitles(singer, pass.pipelineId);
        Begin(std::nullopt);
    }
    constexpr double SecondsForASong = 5;
    // An empty standing score compares as less than the mark. A timer that already runs is kept,
    // or frequent restarts would keep putting off the next song.
    if (standingScore >= PassMark && !_singingAlone)
        _singingAlone = Timer::Every(SecondsForASong, [this] { SingUnheardSong(); }, Clock::Real);
    // Open has dropped what was left from another task, so a held result goes to the pass of the
    // singer it was sung for.
    if (auto humming = std::exchange(_unreported, std::nullopt)) Report(*humming);
}

bool SongPad::Open(std::string task) {
    // A pass that begins within the linger time keeps the pad from closing.
    _closing.Dispose();
    _isOpen = !standingScore;
    if (task == _task) {
        _changed();
        return false;
    }
    _task = std::move(task);
    _bestScore = 0;
    _titles.clear();
    _verdict.clear();
    _unreported.reset();
    _singingAlone.Dispose();
    return true;
}

// A game stops and restarts its listening all the time, and the pad must not flicker.
void SongPad::OnStopped() {
    constexpr double LingerSeconds = 0.3;
    _closing = Timer::After(LingerSeconds, [this] { Close(); }, Clock::Real);
}

void SongPad::Close() {
    _isOpen = false;
    _singingAlone.Dispose();
    // A singer's ticks and the song that is begun wait for the next pass; a snippet that comes again is sung again.
    if (!_titles.empty()) return _changed();
    // Without its name the same snippet counts as new next time, with a best score of 0.
    _task.clear();
    Begin(std::nullopt);
}

void SongPad::ListTitles(int singer, uint64_t seed) {
    Random random(seed);
    auto songs = _songbook.SongsOf(singer), strays = _songbook.KnownSongs();
    std::erase_if(strays, [&](auto* song) { return song->singer == singer; });
    random.Shuffle(songs);
    random.Shuffle(strays);
    // Shuffled before the cut, so the seed decides which songs are left out: of six, five stay,
    // and two strays make seven titles. The minimum keeps resize from adding null pointers for a
    // singer with fewer.
    songs.resize(std::min<size_t>(songs.size(), OwnTitles));
    std::ranges::copy(strays | std::views::take(Strays), std::back_inserter(songs));
    random.Shuffle(songs);

    _singer = singer;
    for (auto* song : songs) _titles.push_back({song, _host.Say(song->title.en, song->title.zh)});
}

// The one place where the take changes. The old take's timers must end with it, or a late hint
// would light up on the new take, or on none.
void SongPad::Begin(std::optional<PadTake> take) {
    _take = std::move(take);
    _isHinting = false;
    _hinting.Dispose();
    _ringing.Dispose();
    _changed();
}

void SongPad::Sound(int pitch, int ms) {
    // Very short notes stay audible, and long ones do not drag on under the next key press.
    double seconds = std::clamp(ms / 1000.0, 0.2, 0.6);
    Engine::Score score{.rate = 22050, .reverb = 0, .level = 0.45};
    score.tracks.push_back({.instrument = ReadInstrument("voice"),
                            .notes = {{0, seconds, float(pitch), float(pitch), 1}},
                            .end = seconds});
    // The count has just grown by one, so the two voices take turns: the previous note fades on
    // one while the new one starts on the other. Its volume is set again because the last fade
    // left it at 0.
    size_t turn = _take->Notes().size() % 2;
    _voices[1 - turn].FadeTo(0, 0.06);
    _voices[turn].SetVolume(1);
    _voices[turn].Play(Synthesise(score));

    int user = _host.settings.user.userId;
    // Announced once for a run of notes. Each note sets the timer anew, so the silence comes 0.4
    // seconds after the last one has ended.
    if (!_speaking) _host.voice.UserSpeaks(user, true);
    auto fallSilent = [this, user] {
        _speaking.Dispose();
        _host.voice.UserSpeaks(user, false);
    };
    _speaking = Timer::After(seconds + 0.4, fallSilent, Clock::Real);
}

void SongPad::FinishSong() {
    if (_take->StepsRight() >= StepsToBeRecognised) {
        Recognise(_titles[_chosen]);
    } else {
        _verdict = _host.Say("That tune was not recognised. Try it again, or another.",
                             "没听出这是哪首歌。再试一次，或者换一首。");
        Report("none");
    }
    // Comes last, since the judgement above reads the take. It brings the list back with the
    // verdict set.
    Begin(std::nullopt);
}

void SongPad::SingUnheardSong() {
    // Strays are passed over, and once the singer's listed songs are all recognised, nothing more
    // is sung.
    auto unheard = [this](const Title& title) { return IsAskedFor(title) && !title.recognised; };
    if (auto title = std::ranges::find_if(_titles, unheard); title != _titles.end()) Recognise(*title);
}

void SongPad::Recognise(Title& title) {
    auto& singer = SingerOf(title.song->singer);
    title.recognised = true;
    _verdict = Format("{}{} · {}",
                      IsAskedFor(title) ? _host.Say("Recognised: ", "听出来了：")
                                        : _host.Say("Another singer's: ", "这是别的歌手的歌："),
                      title.text, _host.Say(singer.english, singer.simplified));
    Report(std::to_string(title.song->id));
}

void SongPad::Report(std::string humming) {
    if (_host.voice.listening.Recognising())
        _host.voice.listening.Report(humming);
    else
        _unreported = std::move(humming);
}

// Needs a take, which each caller checks for first.
int SongPad::BestScore() const { return std::max(_bestScore, _take->Score()); }

} // namespace StandIns
