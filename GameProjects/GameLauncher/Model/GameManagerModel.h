#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
#include "engine/core/Property.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace GameLauncher {

// One request of the host. One to close carries only the game's name.
struct GameMsgData : StartGameRequest {
    bool IsStartGame = false;
    // For a close: how many pages the host had announced when it asked. A later one is the next game's.
    int PagesAnnounced = 0;
};

// The host's requests to start and close games, which are carried out one at a time.
class GameManagerModel : public BaseModel {
public:
    // The newest start replaces any that waits. False for no name and for the game that runs, unless its close is
    // waiting.
    bool PushGameStartMsg(const StartGameRequest& request);
    // No name means the game that runs. It withdraws the game's waiting start, and gives false unless the game runs.
    bool PushGameCloseMsg(std::string gameName);
    // The oldest, or empty.
    Held<GameMsgData> PopMsgData();
    bool HasWaitingMsg() const { return !_waiting.empty(); }

    // True while a start or close is under way.
    const Property<bool>& IsProgressingRP() const { return _isProgressing; }
    bool IsProgressing() const { return _isProgressing.Value(); }
    // The request taken last, until the flag falls.
    const Held<GameMsgData>& RunProgressingGame() const { return _progressing; }
    // Does nothing without such a request. Clearing the flag runs the next request inside the call.
    void ChangeProgressingState(bool isProgressing);
    // The subscription's end clears the flag, unless a later request has been taken since, whose flag it is by then.
    Subscription ClearProgressAtEnd();
    // For a game's launch: sets the flag as well. A game that is closed meanwhile cannot clear another's flag this way.
    Subscription HoldProgress();

protected:
    void OnDestroy() override { _isProgressing.Dispose(); }

private:
    bool HasWaitingClose(const std::string& gameName) const;

    std::vector<GameMsgData> _waiting;
    Held<GameMsgData> _progressing;
    Property<bool> _isProgressing;
};

} // namespace GameLauncher
