#include "standins/host/HostCommands.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "standins/host/HostApp.h"
#include <algorithm>

namespace StandIns {
namespace {

using Words = std::vector<std::string>;

template <class T> T Required(std::optional<T> value, const std::string& word, std::string_view expected) {
    if (!value) throw Error(Format("\"{}\" is not {}", word, expected));
    return *value;
}

bool Flag(const std::string& word) {
    if (word == "true" || word == "on" || word == "yes") return true;
    if (word == "false" || word == "off" || word == "no") return false;
    throw Error(Format("\"{}\" is neither on nor off", word));
}

HostLanguage Language(const std::string& word) {
    const Words codes{"zh", "zh-tw", "en", "zh-hk", "ja", "ko"};
    auto found = std::ranges::find(codes, word);
    if (found == codes.end()) throw Error(Format("\"{}\" is none of {}", word, Join(codes, ", ")));
    return HostLanguage(found - codes.begin());
}

std::string Optional(const Words& words, size_t index) { return index < words.size() ? words[index] : ""; }

void Start(HostApp& host, const Words& words) { host.StartGame(words[0], Optional(words, 1)); }
void Close(HostApp& host, const Words& words) { host.CloseGame(Optional(words, 0)); }

struct Command {
    // The name, then a word for each argument; those in brackets may be left out.
    std::string_view usage;
    void (*run)(HostApp&, const Words& arguments);
};

constexpr Command Commands[] = {
    {"start GAME [JSON]", Start},
    {"onStartGame GAME [JSON]", Start},
    {"close [GAME]", Close},
    {"onCloseGame [GAME]", Close},
    {"focus on|off", [](HostApp& host, const Words& words) { host.SetFocus(Flag(words[0])); }},
    {"network on|off", [](HostApp& host, const Words& words) { host.SetOnline(Flag(words[0])); }},
    {"back", [](HostApp& host, const Words&) { host.PressBack(); }},
    {"language zh|zh-tw|en|zh-hk|ja|ko",
     [](HostApp& host, const Words& words) { host.language.Set(Language(words[0])); }},
    {"answer yes|no",
     [](HostApp& host, const Words& words) {
         if (!host.screen.AnswerDialog(Flag(words[0]))) throw Error("The host shows no dialog");
     }},
    {"message GROUP JSON", [](HostApp& host, const Words& words) { host.server.rooms.SendText(words[0], words[1]); }},
};

// The listeners' methods. An argument's word is its type.
constexpr std::string_view AppEvents[] = {
    "onStartGame text int text text text text text",
    "onCheckCurrentGame",
    "onNotifyGoldChange long",
    "onNotifyOstrelActive bool bool",
    "onChangeOstrelShowArea int int int int",
    "onBackPressed",
    "onOstrelPageCreated",
    "onAppAreaClicked",
    "refreshHomePage",
    "canEnterOtherRoom text",
};
constexpr std::string_view MessageEvents[] = {
    "onJoinRoomSucceed", "onJoinRoomFailed", "onReceivedIMGroupRecycled", "onReconnected",
    "onDisconnected",    "onUserOffline",    "onReceivedIMMessage text",
};
constexpr std::string_view VoiceEvents[] = {
    "onRtcConnectStatusChanged text int",
    "onUserSpeakingStatusChanged int bool bool",
    "onRemoteUserEnterRoom text int",
    "onRemoteUserLeaveRoom text int int",
    "onRealtimeDetect text text int int text long text",
    "onSingingSingerWorksStopped bool text text text text int int int long text",
    "onMidiScoreStarted",
    "onMidiScoreDetecting",
    "onMidiScoreStopped int text int text",
    "onReceivedCustomCmdMsg int int text",
    "pauseBGM",
    "resumeBGM",
};

bool Fits(std::string_view usage, const Words& words) {
    auto expected = SplitWords(usage);
    size_t optional = std::ranges::count(usage, '[');
    return words[0] == expected[0] && words.size() <= expected.size() && words.size() >= expected.size() - optional;
}

HostValue Convert(const std::string& type, const std::string& word) {
    if (type == "bool") return Flag(word);
    if (type == "int") return Required(ParseInt(word), word, "an int");
    if (type == "long") return Required(ParseInt64(word), word, "a long");
    return word;
}

// None when the words are no event of this list.
std::optional<HostValues> EventArguments(std::span<const std::string_view> events, const Words& words) {
    auto event = std::ranges::find_if(events, [&](auto usage) { return Fits(usage, words); });
    if (event == events.end()) return std::nullopt;
    auto types = SplitWords(*event);
    HostValues values;
    for (size_t index = 1; index < words.size(); ++index) values.push_back(Convert(types[index], words[index]));
    return values;
}

[[noreturn]] void Explain(const std::string& name) {
    Words usages, names;
    for (auto& usage : HostCommandHelp()) {
        names.push_back(SplitWords(usage)[0]);
        if (names.back() == name) usages.push_back(usage);
    }
    if (!usages.empty()) throw Error("Expected: " + Join(usages, ", or "));
    throw Error(Format("The host knows no \"{}\", but: {}", name, Join(names, ", ")));
}

} // namespace

void RunHostCommand(HostApp& host, const Words& words) {
    if (words.empty()) Explain("");
    for (auto& command : Commands)
        if (Fits(command.usage, words)) return command.run(host, {words.begin() + 1, words.end()});
    if (auto arguments = EventArguments(AppEvents, words)) return host.Tell(words[0], *arguments);
    if (auto arguments = EventArguments(MessageEvents, words)) return host.messages.Tell(words[0], *arguments);
    if (auto arguments = EventArguments(VoiceEvents, words)) return host.voice.Tell(words[0], *arguments);
    Explain(words[0]);
}

Words HostCommandHelp() {
    Words lines;
    for (auto& command : Commands) lines.emplace_back(command.usage);
    for (auto& usage : AppEvents) lines.emplace_back(usage);
    for (auto& usage : MessageEvents) lines.emplace_back(usage);
    for (auto& usage : VoiceEvents) lines.emplace_back(usage);
    return lines;
}

} // namespace StandIns
