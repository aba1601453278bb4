/*
 * Shows the song pad and passes taps and keys on to it. Input goes to the pad alone, and the pad's
 * change then calls Show, which draws everything anew from the pad's state. Without a take there
 * are titles to choose from, with one there are the keys and the notes. Follow must run before
 * Update or Show, since both use the pointers it sets.
 */
#include "player/host/SongPadView.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/input/Input.h"
#include <algorithm>

namespace Player {
namespace {

using StandIns::PadTake;
using StandIns::PadTune;
using StandIns::PitchStep;

// The keys below this index stand for the PitchStep of the same number, so Keys must keep the
// order Lower, Same, Higher, Again.
constexpr int AgainKey = 3;
constexpr float NoteWidth = 72, NotesInView = 9;

// Above the middle of the staff, which the tune's range fills.
float HeightOf(int pitch, const PadTune& tune) {
    constexpr float Lowest = -30, Highest = 62;
    auto [low, high] = std::ranges::minmax(tune.notes, {}, &PadTune::Note::pitch);
    // In a tune from 60 to 64 the pitch 62 lies halfway, at 16. The lower bound of 1 avoids a
    // division by zero when the notes share one pitch. The tune must have a note.
    return Lerp(Lowest, Highest, float(pitch - low.pitch) / std::max(high.pitch - low.pitch, 1));
}

Color ColorOf(PadTake::Mark mark) {
    return Color::Rgb(mark == PadTake::Mark::Right ? 0x1A73E8 : mark == PadTake::Mark::Hinted ? 0xF9AB00 : 0xD93025);
}

} // namespace

void SongPadView::Follow(StandIns::SongPad& pad, const StandIns::HostApp& host) {
    _pad = &pad;
    _host = &host;
    for (int key = 0; key < AgainKey; ++key)
        Keep(Keys[key].Key->Clicked.Subscribe([&pad, key] { pad.Sing(PitchStep(key)); }));
    Keep(Keys[AgainKey].Key->Clicked.Subscribe([&pad] { pad.Again(); }));
    for (size_t title = 0; title < Titles.size(); ++title)
        Keep(Titles[title].Key->Clicked.Subscribe([&pad, title] { pad.Choose(title); }));
    Keep(Fold->Clicked.Subscribe([this] { Unfold(!Body->ActiveSelf()); }));
    Keep(pad.Changed().Subscribe([this] { Show(); }));
}

void SongPadView::Update() {
    // Keys typed while the game is in the background or something covers it are not meant for the
    // pad.
    if (!_host->Focused().Value() || _host->screen.Covered().Value()) return;
    if (Input::KeyWentDown(KeyCode::DownArrow)) _pad->Sing(PitchStep::Lower);
    if (Input::KeyWentDown(KeyCode::Space)) _pad->Sing(PitchStep::Same);
    if (Input::KeyWentDown(KeyCode::UpArrow)) _pad->Sing(PitchStep::Higher);
    if (Input::KeyWentDown(KeyCode::Backspace)) _pad->Again();
}

void SongPadView::Show() {
    // This must be read before SetActive below. The pad unfolds when it opens, but later changes
    // leave it folded if the person folded it.
    bool opens = _pad->IsOpen() && !Owner()->ActiveSelf();
    Owner()->SetActive(_pad->IsOpen());
    if (!_pad->IsOpen()) return;
    if (opens) Unfold(true);

    auto& take = _pad->Current();
    Line->SetText(_pad->Line());
    Singing->SetActive(take.has_value());
    Choosing->SetActive(!take);
    if (!take) return ShowTitles();
    ShowKeys();
    ShowNotes(*take);
}

void SongPadView::Unfold(bool unfolded) {
    Body->SetActive(unfolded);
    FoldSign->SetLocalScale({1, unfolded ? 1.f : -1.f, 1});
    if (unfolded) Entrance->Restart();
}

void SongPadView::ShowTitles() {
    auto& titles = _pad->Titles();
    for (size_t index = 0; index < Titles.size(); ++index) {
        Titles[index].Key->Owner()->SetActive(index < titles.size());
        if (index >= titles.size()) continue;
        Titles[index].Label->SetText(titles[index].text);
        // A recognised title gets the tick if it is the one asked for, otherwise the cross. One
        // not yet recognised gets neither.
        bool counts = _pad->IsAskedFor(titles[index]);
        Titles[index].Tick->SetActive(titles[index].recognised && counts);
        Titles[index].Cross->SetActive(titles[index].recognised && !counts);
    }
}

void SongPadView::ShowKeys() {
    const std::string labels[] = {_host->Say("Lower", "更低"), _host->Say("Same", "不变"),
                                  _host->Say("Higher", "更高")};
    for (int key = 0; key < AgainKey; ++key) {
        bool isLit = _pad->Hint() == PitchStep(key);
        Keys[key].Label->SetText(labels[key]);
        // A take that is over turns the keys grey, even one that is hinted at.
        Keys[key].Face->SetColor(Color::Rgb(_pad->Current()->IsOver() ? 0xB8C4D6 : isLit ? 0xE37400 : 0x1A73E8));
    }
    Keys[AgainKey].Label->SetText(_pad->Titles().empty() ? _host->Say("Again", "重唱") : _host->Say("Songs", "换歌"));
}

void SongPadView::ShowNotes(const PadTake& take) {
    auto& tune = take.Tune();
    auto& sung = take.Notes();
    // Notes are kept from tune to tune, so those beyond the end of a shorter one must stay hidden.
    for (auto& note : _notes) note->Owner()->SetActive(false);
    for (size_t index = 0; index < tune.notes.size(); ++index) {
        auto note = NoteAt(index);
        note->Owner()->SetActive(true);
        note->Word->SetText(tune.notes[index].word);
        // With three notes sung, words 0 to 3 are dark, the last being the one to sing next, while
        // dots stand at 0 to 2.
        note->Word->SetColor(Color::Rgb(index <= sung.size() ? 0x202124 : 0x5F6B7C));
        note->Dot->SetEnabled(index < sung.size());
        if (index >= sung.size()) continue;
        note->Dot->SetColor(ColorOf(sung[index].mark));
        note->Dot->GetTransform()->SetAnchoredPosition({0, HeightOf(sung[index].pitch, tune)});
    }

    // The ring stays at the last note's height, for it must not give the next one away.
    Next->Owner()->SetActive(!take.IsOver());
    // Before the first note there is no last one, so the ring starts at the tune's own first
    // pitch.
    int lastPitch = sung.empty() ? tune.notes[0].pitch : sung.back().pitch;
    Next->SetAnchoredPosition({(sung.size() + 0.5f) * NoteWidth, HeightOf(lastPitch, tune)});

    // The row stands still for five notes, then moves so that the next stays in view. With 10 of
    // 20 sung, 4.6 notes have passed and x becomes -321.2. A tune of nine notes or fewer does not
    // slide.
    float passed = std::clamp(sung.size() - NotesInView * 0.6f, 0.f, std::max(tune.notes.size() - NotesInView, 0.f));
    // The slide before may still be running and would pull the row to its old place.
    _sliding.Kill();
    _sliding = Tweens::SlideX(Notes, 10 - passed * NoteWidth, sung.empty() ? 0 : 0.2).SetClock(Clock::Real);
}

Ref<SongPadNote> SongPadView::NoteAt(size_t index) {
    // One note is added at a time, so a new index may be at most the present count, as in the
    // rising loop of ShowNotes.
    if (index == _notes.size()) {
        _notes.push_back(Instantiate(Note, Notes->Owner()));
        _notes.back()->GetTransform()->SetAnchoredPosition({index * NoteWidth, 0});
    }
    return _notes[index];
}

} // namespace Player
