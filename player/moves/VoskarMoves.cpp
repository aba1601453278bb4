#include "player/moves/VoskarMoves.h"
#include "engine/core/Format.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "standins/games/voskar/VoskarStandIn.h"

namespace Player {
namespace {

Move TapOnModel(std::string hint, std::string part) {
    // The part is looked up and projected only when the move is made, so the tap goes where the
    // model is by then.
    return {std::move(hint), [part](Hand& hand) {
                // Above its middle, where no neighbour hides a tooth.
                Vec3 point = Scenes::FindObject(part)->GetTransform()->ToWorld({0, 0.2, 0});
                hand.Tap(Camera::Main()->WorldToScreen(point));
            }};
}

} // namespace

Adviser VoskarAdviser(StandIns::World& world) {
    using StandIns::Snapper::ToothParty;
    return [&world]() -> std::optional<Move> {
        auto* party = world.games.Get<StandIns::VoskarStandIn>().Party();
        if (!party || party->Awaits() == ToothParty::Awaiting::Nothing) return std::nullopt;
        if (party->Awaits() == ToothParty::Awaiting::Waking) return TapOnModel("tap Snapper", "snout");

        int tooth = party->Match().Standing().front();
        return TapOnModel(Format("press tooth {}", tooth), ToothParty::ToothName(tooth));
    };
}

} // namespace Player
