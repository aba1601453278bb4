#pragma once
#include "standins/World.h"
#include "standins/host/GameObject.h"

namespace StandIns::Marsh {

// What the host does for the lyrics puzzle alone: it sends postcards, shows the week's ranking, and tells the game of a
// card that the user has tapped.
class QuillmarshPlugin {
public:
    static constexpr auto ClassName = "com.zv.libostrel.plugin.FendrelPluginEntry";

    QuillmarshPlugin(World& world, std::function<int()> passesThisWeek);

    void AnnounceCard(const std::string& sender);
    // Nothing happens while the game does not listen.
    void OpenPostcard(int postcardId);

private:
    using Listener = GameObject<"IAppToOstrelFendrelListener">;
    using Callback = GameObject<"IOstrelToAppFendrelCallback">;

    void Share(int copyId, Callback callback);
    void AnswerShare(const Callback& callback, bool sent);
    void OpenRanking();

    World& _world;
    std::function<int()> _passesThisWeek;
    Listener _listener;
    size_t _shares = 0;
};

} // namespace StandIns::Marsh
