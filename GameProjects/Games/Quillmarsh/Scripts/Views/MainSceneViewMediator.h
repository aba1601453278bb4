#pragma once
#include "Quillmarsh/Scripts/Views/SceneRootMediator.h"

namespace Quillmarsh {

// The root of the game's screens. It opens the home, sends a new player into the guide, and then ends the start-up.
class MainSceneViewMediator : public SceneRootMediator {
public:
    // Starts the current level if it is one of the guide's, and ends in the frame after that has begun.
    Task<> CheckLevelGuide(CancellationToken token);

private:
    void OnLoaded() override;
    Task<> OpenFirstScreen(CancellationToken token);
};

class MainSceneView : public BaseScene<MainSceneViewMediator> {};

} // namespace Quillmarsh
