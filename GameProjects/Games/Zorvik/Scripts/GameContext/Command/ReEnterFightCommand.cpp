#include "GameProjects/Games/Zorvik/Scripts/GameContext/Command/ReEnterFightCommand.h"

namespace Zorvik {

// PENDING: waits for the fight's commands.

} // namespace Zorvik
