#pragma once
#include "Zorvik/Scripts/GameContext/Game.h"
#include "framework/view/ViewHelper.h"
#include "setup/testing/GameFixture.h"

namespace Zorvik {

// The real game against its stand-in, in English; see GameFixture and PlayFixture for the rest.
//     TEST_F(ZorvikFixture, TheShopAsksOnce) {
//         StartAsVeteran();
//         Run<ShopViewCommand>(true);
//         EXPECT_EQ(Requests("products").size(), 1);
//     }
// Start() alone meets a new user, who is shown the notices and offered the guide.
class ZorvikFixture : public GameFixture {
protected:
    ZorvikFixture();

    // A user as the word "zorvik user veteran" makes one, who is shown no notices.
    void StartAsVeteran(const std::string& extraJson = {});
    // Makes such a user without starting the game, for situations that are to change them first.
    void BecomeVeteran();
    void PublishNoNotices();

    template <class Mediator> static bool IsOpen() { return bool(ViewHelper::GetMediator<Mediator>()); }
    // Lets time pass until that screen has loaded, or has gone.
    template <class Mediator> Held<Mediator> WaitFor() {
        auto find = [] { return ViewHelper::GetMediator<Mediator>(); };
        hand.WaitUntil([&] { return find() && find()->ViewObject(); }, TypeName(typeid(Mediator)) + " has not opened");
        return find();
    }
    template <class Mediator> void WaitUntilClosed() {
        hand.WaitUntil([] { return !IsOpen<Mediator>(); }, TypeName(typeid(Mediator)) + " has not closed");
    }
    // Whether the loading overlay is held.
    static bool IsLoading();
};

} // namespace Zorvik
