#include "standins/host/HostCommands.h"
#include "engine/core/Strings.h"
#include "standins/Situations.h"
#include "standins/host/HostApp.h"
#include <algorithm>

namespace StandIns {
namespace {

// The listeners' methods. An argument's word is its type.
constexpr std::string_view AppEvents[] = {
    "onStartGame TEXT INT TEXT TEXT TEXT TEXT TEXT",
    "onCheckCurrentGame",
    "onNotifyGoldChange LONG",
    "onNotifyOstrelActive BOOL BOOL",
    "onChangeOstrelShowArea INT INT INT INT",
    "onBackPressed",
    "onOstrelPageCreated",
    "onAppAreaClicked",
    "refreshHomePage",
    "canEnterOtherRoom TEXT",
};
constexpr std::string_view MessageEvents[] = {
    "onJoinRoomSucceed", "onJoinRoomFailed", "onReceivedIMGroupRecycled", "onReconnected",
    "onDisconnected",    "onUserOffline",    "onReceivedIMMessage TEXT",
};
constexpr std::string_view VoiceEvents[] = {
    "onRtcConnectStatusChanged TEXT INT",
    "onUserSpeakingStatusChanged INT BOOL BOOL",
    "onRemoteUserEnterRoom TEXT INT",
    "onRemoteUserLeaveRoom TEXT INT INT",
    "onRealtimeDetect TEXT TEXT INT INT TEXT LONG TEXT",
    "onSingingSingerWorksStopped BOOL TEXT TEXT TEXT TEXT INT INT INT LONG TEXT",
    "onMidiScoreStarted",
    "onMidiScoreDetecting",
    "onMidiScoreStopped INT TEXT INT TEXT",
    "onReceivedCustomCmdMsg INT INT TEXT",
    "pauseBGM",
    "resumeBGM",
};

HostValue Convert(const std::string& type, const Words& words, size_t index) {
    if (type == "BOOL") return words.Flag(index);
    if (type == "INT") return words.Number(index);
    if (type == "FLOAT") return words.Fraction(index);
    if (type == "LONG") return words.Long(index);
    return words[index];
}

template <class Teller> void AddEvents(Situations& commands, std::span<const std::string_view> events, Teller& teller) {
    for (auto usage : events)
        commands.Add(std::string(usage), "", [&teller, usage](const Words& words) {
            teller.Tell(SplitWords(usage)[0], HostValuesFor(usage, words));
        });
}

Situations CommandsOf(HostApp& host) {
    Situations commands;
    auto add = [&](std::string usage, std::function<void(const Words&)> run) { commands.Add(usage, "", run); };
    auto start = [&host](const Words& words) { host.StartGame(words[0], words.Text(1)); };
    auto close = [&host](const Words& words) { host.CloseGame(words.Text(0)); };
    add("start GAME [JSON]", start);
    add("onStartGame GAME [JSON]", start);
    add("close [GAME]", close);
    add("onCloseGame [GAME]", close);
    add("focus on|off [camera]", [&host](const Words& words) { host.SetFocus(words.Flag(0), words.size() > 1); });
    add("network on|off", [&host](const Words& words) { host.SetOnline(words.Flag(0)); });
    add("back", [&host](const Words&) { host.PressBack(); });
    add("language zh|zh-tw|en|zh-hk|ja|ko", [&host](const Words& words) {
        const Lines codes{"zh", "zh-tw", "en", "zh-hk", "ja", "ko"};
        host.language.Set(HostLanguage(std::ranges::find(codes, words[0]) - codes.begin()));
    });
    add("microphone on|off", [&host](const Words& words) { host.common.allowsMicrophone = words.Flag(0); });
    add("real-name on|off", [&host](const Words& words) { host.common.isRealName = words.Flag(0); });
    add("resources on|off", [&host](const Words& words) { host.common.resourcesAreCurrent = words.Flag(0); });
    add("answer yes|no", [&host](const Words& words) {
        if (!host.screen.AnswerDialog(words.Flag(0))) throw Error("The host shows no dialog");
    });
    add("row N", [&host](const Words& words) {
        if (!host.screen.PressRow(words.Number(0) - 1)) throw Error("The host shows no such row to press");
    });
    add("open recharge|emotes", [&host](const Words& words) {
        auto toast = [&host](std::string text, auto...) { host.screen.ShowToast(text); };
        words[0] == "recharge" ? host.pages.OpenRecharge() : host.pages.OpenEmotes(toast, toast);
    });
    add("message GROUP JSON", [&host](const Words& words) { host.server.rooms.SendText(words[0], words[1]); });
    AddEvents(commands, AppEvents, host);
    AddEvents(commands, MessageEvents, host.messages);
    AddEvents(commands, VoiceEvents, host.voice);
    return commands;
}

} // namespace

HostValues HostValuesFor(std::string_view usage, const Words& words) {
    auto types = SplitWords(usage);
    HostValues values;
    for (size_t index = 0; index < words.size(); ++index) values.push_back(Convert(types[index + 1], words, index));
    return values;
}

void RunHostCommand(HostApp& host, const std::vector<std::string>& words) { CommandsOf(host).Run(words); }

std::vector<std::string> HostCommandHelp(HostApp& host) {
    auto commands = CommandsOf(host);
    Lines lines;
    for (auto& command : commands.All()) lines.push_back(command.usage);
    return lines;
}

} // namespace StandIns
