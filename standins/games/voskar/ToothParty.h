#pragma once
#include "engine/core/Geometry.h"
#include "engine/core/Shared.h"
#include "engine/tasks/Cancellation.h"
#include "standins/World.h"
#include "standins/games/voskar/SoreTooth.h"
#include "standins/games/voskar/VoskarPlugin.h"
#include <set>
#include <span>

namespace StandIns::Snapper {

// Plays Sore Tooth with the user on the viewer's model, match after match. It answers each report in a later frame, and
// stands still while the app is in the background.
class ToothParty : public Shared {
public:
    enum class Awaiting { Nothing, Waking, Press };
    // What goes on from one party to the next.
    struct Luck {
        Random soreTeeth, rivalsMoves;
        size_t matches = 0;
    };

    ToothParty(World& world, VoskarPlugin& viewer, Luck& luck);

    // The viewer's name of a lower tooth.
    static std::string ToothName(int tooth) { return "lower_teeth." + std::to_string(tooth); }

    void Start();
    // Leaves the model as it is, and takes the scoreboard away.
    void Stop();

    // What a tap of the user would do now.
    Awaiting Awaits() const { return _touchEnabled.value_or(false) ? _awaits : Awaiting::Nothing; }
    const SoreTooth& Match() const { return _match; }
    // Raises an Error outside a round.
    void SetSore(int tooth);

private:
    Task<> Run();
    Task<> Sleep();
    Task<> PlayMatch();
    Task<> OpenRound();
    Task<int> UsersChoice();
    Task<int> RivalsChoice();
    Task<bool> Press(int tooth);
    Task<> Bite(int tooth);
    Task<> Celebrate();
    Task<bool> AskForAnother();

    void OnClicked(const std::string& element);
    // Says for a moment why a tap was no move.
    Task<> Object(std::string why);
    Task<> Nudge(std::string upperTooth);
    void UpdateTouch();
    void Hide(std::span<const int> teeth);
    // Sends a command with a new callback id after these arguments, and ends when the viewer has answered that.
    Task<> Command(std::string method, HostValues arguments);
    Task<> Until(std::function<bool()> holds);
    Task<> Pause(double seconds);
    void AskForPress();
    // With a side, it is that one's turn.
    void Announce(std::string line, std::optional<Side> turn = {});

    World& _world;
    HostApp& _host;
    VoskarPlugin& _viewer;
    Luck& _luck;

    SoreTooth _match;
    UserRecord _rival;
    Awaiting _awaits = Awaiting::Nothing;
    int _tapped = 0;
    std::optional<bool> _touchEnabled;
    std::set<std::string> _answered;
    // How the user had turned the model before the rival's turn, and the way back to that.
    Vec2 _usersAngles;
    Task<> _turningBack = CompletedTask();
    CancellationSource _running;
    Subscriptions _listening;
};

} // namespace StandIns::Snapper
