#pragma once
#include "GameLauncher/Model/GameMsgData.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"

namespace GameLauncher {

// What the host wishes, where the newest wish wins. CheckGameStartOrCloseCommand carries the wishes out, one at a time.
class GameManagerModel : public BaseModel {
public:
    // False, changing nothing, for the host's present game and for a start that cannot be carried out, which is logged.
    bool PushGameStartMsg(const GameMsgData& start);
    // Closes the host's newest game, which may still wait for its start. Without a name it is whichever there is; false
    // for any other, since a close may come after the next start.
    bool PushGameCloseMsg(const std::string& gameName = {});

    // A newer wish than the one that is being carried out waits.
    bool HasMsgData() const { return !_gameMsgDatas.empty(); }
    // The oldest, which is the RunProgressingGame until the flag falls; none when none waits.
    std::optional<GameMsgData> PopMsgData();

    // While a wish is carried out: until a game has been launched, or the packages of a closed one are unloaded. It
    // does nothing without a RunProgressingGame.
    void ChangeProgressingState(bool isProgressing);
    const Property<bool>& IsProgressingRP() const { return _isProgressing; }
    bool IsProgressing() const { return _isProgressing.Value(); }
    const std::optional<GameMsgData>& RunProgressingGame() const { return _runProgressingGame; }

protected:
    void OnDestroy() override;

private:
    std::string HostsGame() const;
    bool CanStart(const GameMsgData& start) const;
    void Push(GameMsgData wish);

    // At most one close, and the start that follows it.
    std::vector<GameMsgData> _gameMsgDatas;
    std::optional<GameMsgData> _runProgressingGame;
    Property<bool> _isProgressing;
};

} // namespace GameLauncher
