#pragma once
#include "Zorvik/Scripts/GameContext/Service/LobbyService.h"

namespace Zorvik {

class SelectGameService : public LobbyService {
public:
    // A request of the song quiz's server; no screen here makes it.
    Task<EmptyHttpRespose> RequestSelectedSprite(int64_t roomId, std::string playId, int spriteId, int isConfirm,
                                                 CancellationToken token) {
        return Http()->POST("/v3/api/tovrin/selected/sprite",
                            {{"roomId", roomId}, {"playId", playId}, {"spriteId", spriteId}, {"isConfirm", isConfirm}},
                            token);
    }
};

} // namespace Zorvik
