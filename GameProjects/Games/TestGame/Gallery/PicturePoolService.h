#pragma once
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "TestGame/TestGameModule.h"

namespace TestGame {

// Keeps the pool of portraits and other pictures open for as long as the game runs.
class PicturePoolService : public BaseService {
    void OnStart() override { LoadBridgeImagePool::Instance()->Init(Context()); }
    void OnDestroy() override {
        if (auto pool = LoadBridgeImagePool::Instance()) pool->DestroyAllImage(true);
    }
};

} // namespace TestGame
