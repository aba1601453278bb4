/*
 * Connects the model viewer's events to the life of a ToothParty. A loaded model begins a party, a
 * released or failed one ends it, and _playsGame decides whether loading begins one at all. The
 * typed situations go round those events: they change the running party, start it anew or hand raw
 * commands to the viewer.
 */
#include "standins/games/voskar/VoskarStandIn.h"
#include "engine/core/Json.h"
#include "engine/core/Strings.h"
#include "engine/io/Paths.h"
#include "standins/host/HostCommands.h"

namespace StandIns {
namespace {

// An argument's word is its type.
constexpr std::string_view ViewerCommands[] = {
    "changeElementColorFactor TEXT FLOAT FLOAT FLOAT FLOAT",
    "changeElementEmissiveFactor TEXT FLOAT FLOAT FLOAT",
    "resetElementMaterial TEXT",
    "showElement TEXT",
    "hideElement TEXT",
    "playAnimator TEXT BOOL TEXT",
    "setAnimatorToLastFrame TEXT TEXT",
    "removeAnimator TEXT",
    "clearAnimators BOOL TEXT",
    "updateMatrix TEXT",
    "updateMaximumRotateDegreeRange FLOAT FLOAT",
    "rotateTo FLOAT FLOAT FLOAT TEXT",
    "provideModelRotateXY TEXT",
    "setTouchEnabled BOOL",
};

} // namespace

VoskarStandIn::VoskarStandIn(World& world) : GameStandIn(world, "Voskar") {
    _listening += _viewer.Loaded.Subscribe([this] { BeginParty(); });
    _listening += _viewer.LoadFailed.Subscribe([this](auto& reason) { OnLoadFailed(reason); });
    _listening += _viewer.Released.Subscribe([this] { EndParty(); });
    _listening += world.host.Game().Subscribe([this](auto&) { this->world.host.screen.showsExit.Set(IsRunning()); });
    AddSituations();
    AddViewerCommands();
}

// Letting go of the pointer would not stop a party that another shared pointer still held, so it
// is stopped by name.
VoskarStandIn::~VoskarStandIn() {
    if (_party) _party->Stop();
}

std::string VoskarStandIn::StartParameters() {
    Json::Object parameters{{"filePath", Paths::Join(world.settings.contentFolder, "StandIns/voskar.gltf")}};
    // The matrix is parsed so that it goes in as a JSON value, not as quoted text. Before the
    // first drag the key is left out.
    if (!_viewer.DraggedMatrix().empty()) parameters["modeMatrix"] = Json::Parse(_viewer.DraggedMatrix());
    return Json(parameters).Write();
}

void VoskarStandIn::AddSituations() {
    AddWords("sore N", "this tooth is the sore one in this round", [this](const Words& words) {
        if (!_party) throw Error("No game is being played");
        _party->SetSore(words.Number(0));
    });
    AddWords("game on|off", "on begins anew; off leaves the model alone", [this](const Words& words) {
        _playsGame = words.Flag(0);
        // Without a model the flag alone is kept, and Loaded begins the party later if it is on.
        if (!_viewer.IsReady()) return;
        // The old party ends first, then touch is given back, and BeginParty does nothing after
        // "game off".
        EndParty();
        _viewer.Send("setTouchEnabled", {true});
        BeginParty();
    });

    AddKey("New game", "新一局", "game on");
    AddKey("Crocodile only", "只看玩具", "game off");
    AddKey("Tooth 1 is sore", "蛀的是 1 号牙", "sore 1");
}

void VoskarStandIn::AddViewerCommands() {
    for (auto usage : ViewerCommands)
        AddWords(std::string(usage), "the host calls the viewer", [this, usage](const Words& words) {
            if (!_viewer.IsReady()) throw Error("The viewer shows no model");
            // The first word of the usage is the listener's method, and the rest give the types.
            // "showElement TEXT" thus sends showElement with one text.
            _viewer.Send(SplitWords(usage)[0], HostValuesFor(usage, words));
        });
}

void VoskarStandIn::BeginParty() {
    if (!_playsGame) return;
    _party = std::make_shared<Snapper::ToothParty>(world, _viewer, _luck);
    _party->Start();
}

void VoskarStandIn::EndParty() {
    // _party is already null while Stop runs, so code that it calls back finds no party, and a
    // second call stops nothing twice.
    if (auto party = std::exchange(_party, nullptr)) party->Stop();
    world.host.screen.CloseDialogs();
}

void VoskarStandIn::OnLoadFailed(const std::string& reason) {
    EndParty();
    auto& host = world.host;
    // Just the reason's first line is shown. Without a line break, find gives npos and substr
    // keeps the whole text.
    auto message = host.Say("The model cannot be shown.\n", "模型无法显示。\n") + reason.substr(0, reason.find('\n'));
    // A dialog that is taken away is answered with no.
    host.screen.ShowDialog({message, host.Say("OK", "确定")}, [this](bool sure) {
        if (sure) world.host.CloseGame(Name());
    });
}

} // namespace StandIns
