#pragma once
#include "engine/core/Event.h"
#include "standins/WorldSettings.h"
#include "standins/host/HostPage.h"
#include <map>

namespace StandIns {

class HostApp;

// The host's pages and sheets that belong to no single game.
class AppPages {
public:
    using OnEmote = std::function<void(std::string emoteJson)>;
    using OnQuickLine = std::function<void(std::string text, std::string groupName)>;

    // What the wallet's gold is called, and how the addresses of its pictures begin.
    struct Currency {
        std::string english = "gold", chinese = "金币", pictures = "gold";
    };

    explicit AppPages(HostApp& host) : _host(host) {}

    void OpenLink(const std::string& link);
    // Gives gold for nothing, and tells the game.
    void OpenRecharge();
    // 0 is the dress-up, 6 the props.
    void OpenBackpack(int section);
    void OpenUserPanel(const UserRecord& user);

    // A sheet answers once, and not at all when it is dismissed. With `onLine`, its last row leads to the quick lines.
    void OpenEmotes(OnEmote onEmote, OnQuickLine onLine = {});
    void OpenQuickLines(OnQuickLine onLine);

    // Just before these pages show. A game's stand-in may fill them, and learn of their end through `onClosed`.
    Event<const std::string& /*link*/, HostPage&> linkOpening;
    Event<int /*section*/, HostPage&> backpackOpening;
    Event<const UserRecord&, HostPage&> userPanelOpening;
    // By game.
    std::map<std::string, Currency> currencies;

private:
    HostApp& _host;
};

} // namespace StandIns
