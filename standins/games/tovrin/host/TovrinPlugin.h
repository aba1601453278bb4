#pragma once
#include "standins/games/tovrin/host/QuizPages.h"
#include "standins/host/GameObject.h"

namespace StandIns::SongQuiz {

// What the host does for the song quiz alone. The game draws the tab bar, and the host the pages above it.
class TovrinPlugin {
public:
    static constexpr auto ClassName = "com.zv.libostrel.plugin.TovrinPluginEntry";
    // Numbered as the game is told.
    enum class Version { Latest, AppTooOld, PackagesTooOld };

    TovrinPlugin(World& world, KeptCareer& career);

    // What the next check of the versions finds.
    Version nextCheck = Version::Latest;

private:
    using Listener = GameObject<"IAppToOstrelTovrin">;
    using Callback = GameObject<"IOstrelToAppSongQuizCallback">;

    void Initialize(Listener listener);
    void Release();
    void OpenEmotionPanel(Callback callback);
    void OpenShortcutPanel(Callback callback);
    void ShowTabMask(bool shown, int alpha, int red, int green, int blue);
    void GetSeasonLevelResource(int levelId, Callback callback);
    int CheckResVersion(std::string, std::string, std::string, std::string, std::string);

    HostApp& _host;
    QuizPages _pages;
    Subscription _covering;
};

} // namespace StandIns::SongQuiz
