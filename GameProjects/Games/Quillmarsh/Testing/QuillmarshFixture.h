#pragma once
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "setup/testing/GameFixture.h"
#include "standins/games/quillmarsh/QuillmarshStandIn.h"

namespace Quillmarsh {

// The real game against its stand-in, in English; see GameFixture and PlayFixture for the rest.
//     TEST_F(QuillmarshFixture, TheShopOpens) {
//         StartAtLevel(10);
//         hand.Tap("Btn_Shop");
//         hand.See("PurchaseAcornView");
//     }
// Start() alone meets a new user, and so the first guide level.
class QuillmarshFixture : public GameFixture {
protected:
    static constexpr auto RecordPath = "/v2/api/game/user/data";

    QuillmarshFixture();

    // A user past the guides, at this level in every style, with three of each prop; 21 is the end. While the game is
    // closed.
    void StartAtLevel(int level, int energy = 30, int acorns = 200);

    // The player's record in the running game.
    static GameDataHander& Data() { return *GameDataHander::Ins(); }
    // What the server knows.
    const StandIns::Marsh::UserFile& ServerUser() { return world.games.Get<StandIns::QuillmarshStandIn>().User(); }
    // The record that the server has, with the newest key items.
    UserData ServerRecord();
    // The player takes up another device, which goes on from what the server has, and saves so many changes there. The
    // server has them a moment later.
    void PlayElsewhere(int changes, const std::function<void(UserData&)>& play);
    // The next such request is carried out, but its answer breaks off; that may be logged.
    void LoseAnswer(const std::string& path);
    // The next such request never arrives.
    void LoseRequest(const std::string& path);
    // The `info` of each tracked event of that name, such as "clickStart".
    std::vector<Json> Tracked(const std::string& event) const;
};

} // namespace Quillmarsh
