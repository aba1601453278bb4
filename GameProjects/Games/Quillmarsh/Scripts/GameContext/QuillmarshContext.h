#pragma once
#include "GameLauncher/GameBaseContext.h"
#include "Quillmarsh/Scripts/GameContext/Model/InitLoadingModel.h"

namespace Quillmarsh {

// The game from its start to its close. Its models and services are listed in ContextTypes.cpp, and reached through
// Game.h.
class QuillmarshContext : public GameBase::GameBaseContext {
public:
    // Tells the player of an error, once, and then leaves the game.
    void ExitGame() { ShowErrorExitGame(); }

private:
    // In the order in which they come.
    void OnLauncher() override;
    void OnStart() override;
    Task<> OnResUpdateDone(CancellationToken token);
    void OnClose() override;
    void OnDestroy() override;

    Task<bool> LoadFonts(CancellationToken token);
    void AddKitServices();
    void ListenToHost();
    void ClearSingleton();
};

} // namespace Quillmarsh
