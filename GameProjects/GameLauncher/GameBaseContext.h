#pragma once
#include "GameLauncher/Define/EGameName.h"
#include "engine/core/Property.h"
#include "framework/mvs/BaseContext.h"

namespace GameLauncher {
class LanguageTable;
}

namespace GameBase {

// The base of every game's context. The launcher loads the game's scene and calls OnLauncher, Start in the next
// frame, and OnClose before Destroy. TestGameContext shows what a game does in each.
class GameBaseContext : public BaseContext {
public:
    // Only an iOS host sets it.
    Property<bool> IsIOSBackground;

    // The game is closing, or has not been launched.
    bool IsCancel() const { return !Cancellation() || Token().IsCancelled(); }

    // Overrides call this first. It sets the frame rate and render scale, and Token() is real from here on.
    virtual void OnLauncher();
    virtual void OnClose() {}
    virtual void OnApplicationFocus(bool hasFocus);

    // The way out of a start that has failed: the host's error dialog, after which the game is closed. Only once.
    void ShowErrorExitGame();

    void SetAllFrameRate(int activeFrameRate, int inactiveFrameRate);
    // The rate with focus, or the one without.
    void SetFrameRate(bool isFocus, int frameRate);
    // The display's rate divided by a whole number, and not below the target; -1, the platform's default, for none.
    static int GetEffectiveFPS(int targetFPS);
    static int GetScreenRefreshRate();
    // The share of the screen's resolution at which cameras draw; 0.76 from OnLauncher on.
    static void SetRenderScale(float renderScale);

protected:
    virtual void UpdateFrameRate(bool hasFocus);

    // A second finger is ignored until the context is destroyed.
    void UseSingleTouch();
    // Whether the host has named both the common folder and the game's. Logs an error if not.
    static bool CheckResourceFolders();
    // Makes these the game's texts, for Languages, Game::Text and LanguageText, until the context is destroyed. For
    // when the game's package is there.
    void AddTexts(Held<const GameLauncher::LanguageTable> texts);
    // Adds the SaveDataService of this user.
    void AddSaveData(const std::string& folder, const std::string& gameName);
    // Adds the DownloadCollectionService, whose files go into a subfolder named after the game. What earlier runs have
    // left there is deleted, but for the file that is still in use.
    void AddDownloads(const std::string& folder, const std::string& gameName, const std::string& usedFile = {});

private:
    bool _isFocus = true, _isShowErrorExitGame = false;
    int _activeFrameRate = 60, _inactiveFrameRate = 10;
};

} // namespace GameBase
