#pragma once
#include "Tovrin/Scripts/FightContext/DataStruct/FightDetailsData.h"
#include "Tovrin/Scripts/FightContext/DataStruct/GameOverMessages.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Tovrin {

// Ends the battle on the screen: the result, the rank if it has changed, then the details, which stay until the user
// leaves. It runs under the game-over token; the dispose state removes the screens.
class GameOverProgressCommand : public BaseCommandAsync<IM_GAMEOVER> {
public:
    // Runs one for the present battle, and lets it go on by itself.
    static void Start(const IM_GAMEOVER& frameData);
    static void RemoveScreens();

private:
    Task<> ExecuteCore(IM_GAMEOVER frameData) override;
    Task<> ShowScreens(IM_GAMEOVER frameData);
    template <class Screen> Task<Held<Screen>> Open(bool isVisible = true);
};

} // namespace Tovrin
