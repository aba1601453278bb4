/*
 * Turns presses on the panel into requests to the host and world, and redraws the panel from what
 * the host reports back. Follow must come first, since it sets the pointers and the subscriptions
 * that the other methods live on. Presses come in through Press and Release as points in the
 * picture, find a Button and click it, and its handler acts on the host. Update moves the newest
 * calls into the list, while Picture hands out the drawn result.
 */
#include "player/host/HostSide.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/io/Application.h"
#include "engine/media/SoundOutput.h"
#include "engine/render/Compositor.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/CanvasLayers.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/input/Pointers.h"
#include <algorithm>

namespace Player {

using namespace StandIns;

namespace {

constexpr double SecondsBetweenListings = 0.25;
constexpr Color Resting = Color::Rgb(0xCFC7D6), Starting = Color::Rgb(0xFFC933), Running = Color::Rgb(0x2FCF9C);

Ref<Text> LabelOf(const Button& key) { return key.Owner()->GetInChildren<Text>(); }

} // namespace

void HostSide::Follow(World& world, const std::vector<std::string>& games) {
    auto& host = world.host;
    _world = &world;
    _host = &host;
    for (auto& game : games) AddStartKey(game);
    for (auto language : EnumValues<HostLanguage>()) AddLanguage(language);

    // It takes any argument, for it serves both the game's name and the language: the labels of
    // the situations depend on the two alike.
    auto showGame = [this](auto&) {
        ShowStatus();
        ShowSituations();
    };
    Keep(host.Game().SubscribeChanges(showGame));
    Keep(host.language.Subscribe(showGame));
    Keep(host.State().SubscribeChanges([this](auto) { ShowStatus(); }));
    Keep(host.Online().Subscribe([this](bool online) { Network->SetSelected(online); }));
    Keep(host.Focused().Subscribe([this](bool focused) { Focus->SetSelected(focused); }));

    Keep(SoundOutput::HasDevice().Subscribe([this](bool hasDevice) { Silence->SetActive(!hasDevice); }));

    // What follows a departure is handed to Leave as a callback, because the person may first have
    // to answer a question, and a no means that it does not run.
    Keep(CloseKey->Clicked.Subscribe([&host] { host.Leave([&host] { host.CloseGame(); }); }));
    Keep(BackKey->Clicked.Subscribe([&host] { host.PressBack(); }));
    // The key does not touch its own look. It changes the host's value, and the subscription above
    // selects it, so it also follows changes made elsewhere.
    Keep(Network->Clicked.Subscribe([&host] { host.SetOnline(!host.Online().Value()); }));
    Keep(Focus->Clicked.Subscribe([&host] { host.SetFocus(!host.Focused().Value()); }));
    // The label is read at the press, so the toast speaks the language of that moment.
    Keep(NextDayKey->Clicked.Subscribe([this] { CallUp(LabelOf(*NextDayKey)->GetText(), {"days", "1"}); }));
}

void HostSide::AddStartKey(const std::string& game) {
    auto key = Instantiate(StartKey, StartKey->Owner()->Parent());
    key->Owner()->SetName(game);
    key->Owner()->SetActive(true);
    LabelOf(*key)->SetText(game);
    // The running game's own key is disabled, and comes back once another game or none is started.
    Keep(_host->Game().Subscribe([key, game](auto& started) { key->SetInteractable(started != game); }));
    Keep(key->Clicked.Subscribe([this, game] { _host->Leave([this, game] { _host->StartGame(game); }); }));
}

void HostSide::AddLanguage(HostLanguage language) {
    auto key = Languages.at(size_t(language));
    Keep(_host->language.Subscribe([key, language](auto chosen) { key->SetSelected(chosen == language); }));
    Keep(key->Clicked.Subscribe([this, language] { ChangeLanguage(language); }));
}

// A game learns the language only when it starts.
void HostSide::ChangeLanguage(HostLanguage language) {
    if (language == _host->language.Value()) return;
    // This comes before the question, so the chosen language stays even if the person then refuses
    // to leave the game.
    _host->language.Set(language);
    if (_host->Game().Value().empty()) return;
    _host->Leave([this] {
        // A copy, because CloseGame changes the value that a reference would still point to, and
        // StartGame needs the old name.
        std::string game = _host->Game().Value();
        _host->CloseGame();
        _host->StartGame(game);
    });
}

void HostSide::ShowStatus() {
    auto& game = _host->Game().Value();
    bool runs = _host->State().Value() == GameLayerState::StartGame;
    auto line = game.empty() ? _host->Say("No game running", "没有游戏在运行")
                : runs       ? _host->Say("{} is running", "{} 正在运行")
                             : _host->Say("{} is starting", "{} 正在启动");
    // The line for no game has no braces and passes through unchanged.
    Status->SetText(ReplaceAll(line, "{}", game));
    Lamp->SetColor(game.empty() ? Resting : runs ? Running : Starting);
    CloseKey->SetInteractable(!game.empty());
}

void HostSide::ShowSituations() {
    std::vector<GameStandIn::Key> keys;
    if (auto* game = _world->games.Find(_host->Game().Value())) keys = game->Keys();
    if (keys.size() > SituationKeys.size())
        EngineLog::Error(Format("The side has room for {} situations of a game", SituationKeys.size()));
    SituationGrid->Owner()->SetActive(!keys.empty());

    // The buttons are reused from game to game. Without this a press would also call up the
    // situation of the game before.
    _situationPresses.Dispose();
    for (size_t index = 0; index < SituationKeys.size(); ++index) {
        auto button = SituationKeys[index];
        button->Owner()->SetActive(index < keys.size());
        if (index >= keys.size()) continue;
        LabelOf(*button)->SetText(_host->Say(keys[index].english, keys[index].chinese));
        _situationPresses += button->Clicked.Subscribe([this, key = keys[index]] { Press(key); });
    }
}

void HostSide::Press(const GameStandIn::Key& key) {
    auto label = _host->Say(key.english, key.chinese);
    if (!key.isCostly) return CallUp(label, key.words);
    auto question = _host->Say("\"{}\" writes over what you have won in {}. Nothing brings it back.",
                               "“{}”会覆盖你在 {} 里赢得的一切，无法恢复。");
    HostDialog dialog{Format(question, label, _host->Game().Value()), _host->Say("Go ahead", "继续"),
                      _host->Say("Keep it", "保留"), true};
    // A second press asks nothing new.
    if (_host->screen.Asks(dialog)) return;
    // Label and words are copied, for the answer may come after the key that was pressed is gone.
    _host->screen.ShowDialog(dialog, [this, label, words = key.words](bool sure) {
        if (sure) CallUp(label, words);
    });
}

// An Error from the situation ends up in the toast, in place of its result.
void HostSide::CallUp(const std::string& label, const std::vector<std::string>& words) try {
    auto lines = _world->situations.Run(words);
    _host->screen.ShowToast(lines.empty() ? label : Join(lines, "\n"));
} catch (const Error& error) {
    _host->screen.ShowToast(error.what());
}

void HostSide::Update() {
    // The wait begins after a listing that found something. With lines shown at 10.0 the next look
    // is at 10.25, but after a quiet spell a new call appears in the next frame.
    if (!_host || frame.RealTime() < _nextListing) return;
    auto lines = _host->calls.TakeNewLines();
    for (auto& line : lines) ShowCall(line);
    // Some games call in every frame, and each time the whole side would be drawn again.
    if (!lines.empty()) _nextListing = frame.RealTime() + SecondsBetweenListings;
}

void HostSide::ShowCall(std::string_view line) {
    // From the bottom up, or the first row would be copied into all the others.
    for (size_t row = Calls.size() - 1; row > 0; --row) {
        Calls[row].Method->SetText(Calls[row - 1].Method->GetText());
        Calls[row].Arguments->SetText(Calls[row - 1].Arguments->GetText());
    }
    // The line jumpToOtherRoom(true, "room 7") is cut into jumpToOtherRoom and the rest from the
    // bracket on. A line must have a bracket, since substr throws without one.
    size_t bracket = line.find('(');
    Calls[0].Method->SetText(line.substr(0, bracket));
    Calls[0].Arguments->SetText(ReplaceAll(line.substr(bracket), "\n", " "));
}

void HostSide::SetSize(int width, int height) {
    SideCamera->SetTarget(Texture::CreateTarget(width, height));
    // The new target is empty though the vertices may be the same as before, so forgetting them
    // forces a drawing.
    _drawn.clear();
}

Texture& HostSide::Picture() {
    for (auto& layer : CanvasLayers::Sorted()) {
        auto vertices = std::as_bytes(std::span(layer->list.vertices));
        if (layer->root != Get<Canvas>().Get() || std::ranges::equal(vertices, _drawn)) continue;
        _drawn.assign(vertices.begin(), vertices.end());
        Compositor::DrawTarget(*SideCamera);
    }
    return *SideCamera->Target();
}

void HostSide::Press(Vec2 point) {
    _pressed = KeyAt(point);
    if (_pressed) Pointers::Send(_pressed->Owner(), PointerAction::Down, {});
}

void HostSide::Release(Vec2 point) {
    // The key gets its Up even when the release is elsewhere, so that it does not stay pressed.
    // The click needs the same key under both points.
    auto key = std::exchange(_pressed, nullptr);
    if (!key) return;
    Pointers::Send(key->Owner(), PointerAction::Up, {});
    if (KeyAt(point) == key) key->Click();
}

void HostSide::CloseWindow() {
    if (!_closing.expired()) return Application::Quit();
    // The callback owns this and _closing merely watches it. Once the question is answered or
    // replaced the callback goes, and the next press of the window's key asks afresh.
    auto closing = std::make_shared<int>();
    _closing = closing;
    _host->Leave([closing] { Application::Quit(); });
}

Ref<Button> HostSide::KeyAt(Vec2 point) const {
    for (auto& key : Owner()->GetAllInChildren<Button>())
        if (HitTest::Contains(*key->GetTransform(), point)) return key;
    return nullptr;
}

} // namespace Player
