/*
 * Turns an event into a JSON message for the host app. Report looks up the event's form by name,
 * ValuesOf lists the values, and Fill puts them where the form has their numbers. Those numbers
 * are positions in the list, so reordering or inserting a value in ValuesOf means changing the
 * form in the table too. The values come from the arguments, the player's record, the blackboard
 * and the map downloader at the moment of the call.
 */
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "GameLauncher/Command/CommonBridgeCommand/ReportCommands.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Config/Tables.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/EventTrack/EventBlackboard.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "foundation/Lang/StringEvalute.h"
#include "foundation/Log.h"

namespace Quillmarsh {
namespace {

using Texts = std::vector<std::string>;

// One text for each value; a list gives all of its own.
template <class... A> Texts Values(const A&... values) {
    Texts texts;
    auto add = [&]<class T>(const T& value) {
        // A list is spliced in, so what follows it moves on by its length.
        if constexpr (std::is_same_v<T, Texts>)
            texts.insert(texts.end(), value.begin(), value.end());
        else
            texts.push_back(Format("{}", value));
    };
    (add(values), ...);
    return texts;
}

// Gives four values: style, difficulty, level and map. The downloader's map goes before the one in
// the configuration, and a missing row is replaced by a default one, so the count stays four.
Texts LevelInfo() {
    auto& level = GameDataHander::Ins()->CurEnterLevel();
    auto row = LevelConfigHelper::Ins()->GetLevelConfigle(level.styleType, level.LevelId).value_or(LevelConfigle());
    auto map = GameMapDownloader::Ins()->GetLevel(level.styleType, level.LevelId);
    return Values(level.styleType, row.DifficultyLabel, level.LevelId,
                  map ? map->mapid : row.GetMapId(ELevelSong::Own));
}

// Gives two values, the style and its current level. A name that is no StyleType raises.
Texts StyleInfo(const std::string& name) {
    return Values(name, GameDataHander::Ins()->LevelData().GetLevelIDByStyle(ParseEnum<StyleType>(name).value()));
}

Texts OwnedItems() {
    Texts names, counts;
    for (auto& item : GameDataHander::Ins()->GameData().Items) {
        // Items that are used up may still be in the record with a count of 0.
        if (item.count < 1) continue;
        names.push_back(EnumName(item.itemType));
        counts.push_back(std::to_string(item.count));
    }
    // Two values even when nothing is owned, so later numbers hold. Counts stand in the order of
    // the names: 2 of one and 1 of another give "2|1".
    return {Join(names, "|"), Join(counts, "|")};
}

Texts Settings() {
    auto data = GameDataHander::Ins();
    // Both settings are stored as mutes, so true is reported as off.
    bool isMuted = data->SettingData().AudioMute.Value(), isStill = data->SettingData().ShakeMute.Value();
    return Values(data->isGameScence ? "游戏界面" : "主界面", isMuted ? "关" : "开", isStill ? "关" : "开",
                  isMuted ? 0 : 100);
}

// What fills the event's form, in the order of its numbers.
Texts ValuesOf(TrackingEventsEnum event, const Texts& given) {
    auto board = EventBlackboard::Ins();
    auto progress = board->GetElimanateProgress(), play = board->gameId;
    // Outside a level the last gameId may still be set, so "0" is sent instead.
    auto playInLevel = GameDataHander::Ins()->isGameScence ? play : "0";
    int cost = board->costTime;
    auto owned = [] { return GameDataHander::Ins()->BaseData(); };
    // Arguments arrive as text. One that is missing or not a number raises here, and the event is
    // not sent.
    auto number = [&](size_t index) { return ParseInt64(given.at(index)).value(); };

    switch (event) {
        using enum TrackingEventsEnum;
    case EnterGame:
    case ExitGame: return given;
    case ChangeSettings: return Values(Settings(), playInLevel);
    case OpenPowerPanel: return Values(given.at(0), owned().PowerN);
    // The form wants the energy before, which is worked out: 5 added and 35 after give 30.
    case AddPower: return Values(given.at(0), number(1), number(2) - number(1), number(3));
    case OpenAcornPanel: return Values(given.at(0), owned().AcornN);
    // The acorns before the purchase, in the same way: 10 bought and 25 after give 15.
    case BuyAcorn: return Values(number(0), number(1) - number(0), number(2), number(3), playInLevel);
    // Two values for each style, so the chosen one begins at number 2.
    case SelectStyle: return Values(StyleInfo(given.at(0)), StyleInfo(given.at(1)));
    case ClickStart:
        return Values(LevelInfo(), owned().PowerN, UserGameModel::Ins()->IsInfinitePower() ? "无限体力" : "非无限体力",
                      play);
    case OpenPausePanel: return Values(given.at(0), LevelInfo(), progress, cost, play);
    case ClickExitLevel:
    case CloseFailPanel: return Values(LevelInfo(), progress, cost, play);
    case SuccessPanel: return Values(LevelInfo(), cost, number(0), given.at(1), play);
    // LevelInfo takes 0 to 3, progress 4, the owned items 5 and 6, acorns 7, coins 8 and the try
    // 9.
    case LevelTimeout: return Values(LevelInfo(), progress, OwnedItems(), owned().AcornN, owned().GoldN, play);
    case ClickSkipLevel: return Values(LevelInfo(), progress, given.at(0), number(1), owned().AcornN, cost, play);
    case ClickContinueLevel: return Values(LevelInfo(), progress, cost, given.at(0), number(1), owned().AcornN, play);
    case BuyItemSuccess: return Values(given.at(0), owned().AcornN, number(1), play);
    case UseItemSuccess: return Values(given.at(0), cost, LevelInfo(), progress, play);
    // The source is given first but listed last, after style and level.
    case FindMapFail: return Values(given.at(1), number(2), given.at(0));
    }
    // Reached by an event that was added to the enum without a case above.
    throw Error(Format("Log Error!! Unspecified eventName = {}", event));
}

// The form is split before it is filled, so a value may hold commas and colons.
Json Fill(const std::string& form, const Texts& values) {
    // A number beyond the end of the list raises, which gives up the whole event and not just this
    // entry.
    auto valueAt = [&](size_t, std::string_view index) { return values.at(ParseInt(index).value()); };
    Json::Object info;
    for (auto& pair : Split(form, ',')) {
        auto pieces = Split(pair, ':');
        // Skips a piece that isn't exactly one name and one value, such as one with a second
        // colon.
        if (pieces.size() != 2) continue;
        // A repeated name is logged and the rest of the form is still filled.
        if (!info.Add(pieces[0], StringEvalute::Evaluate(pieces[1], '{', '}', valueAt)))
            Log::Exception(Error(Format("The form \"{}\" has {} twice", form, pieces[0])));
    }
    return info;
}

} // namespace

void EventTrackingHelper::Report(TrackingEventsEnum event, const Texts& arguments) const {
    Guard([&] {
        auto name = EnumName(event);
        // The table and the action write the name with a small first letter: EnterGame becomes
        // enterGame, and the action quillmarsh_enterGame.
        name = ToLower(name.substr(0, 1)) + name.substr(1);
        auto* row = Tables::Ins()->TbTrackConfig.GetOrDefault(name);
        // An event without a row is not reported, and its values are not even gathered.
        if (!row) return;
        Json message =
            Json::Object{{"action", "quillmarsh_" + name}, {"info", Fill(row->EventData, ValuesOf(event, arguments))}};
        Launcher::Command<ReportBusinessCommand>()->Execute(message.Write(JsonStyle::Indented));
    });
}

} // namespace Quillmarsh
