#pragma once
#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "engine/core/Strings.h"
#include "engine/motion/Tweens.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/audio/AudioSource.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Timer.h"
#include "engine/ui/input/Input.h"
#include "setup/testing/GameFixture.h"
#include "setup/testing/OpenViews.h"
#include "setup/testing/Witness.h"
#include <array>
#include <gmock/gmock.h>
#include <set>

namespace GameLauncher {

// Adds to a game's fixture what its tests under chance need: dice, a careful finger, and a look at what a close leaves.
template <std::derived_from<GameFixture> Base> class ChancyFixture : public Base {
protected:
    using Base::hand;
    using Base::world;

    // What always holds in every game. Patience is for what is on its way, and for a last sound.
    ChancyFixture() {
        if (std::getenv("OSTREL_MOODS")) _starting = Timer::Every(1, [this] { StartAgainAfterFailure(); }, Clock::Real);
        constexpr double SlowestReply = 8, SeveralSlowReplies = 75;
        witness.Always("nobody hears a player whose key says that the microphone is off",
                       [this] { return !IsMicrophoneKeyVisible(false) || !this->world.host.voice.MicrophoneOn(); });
        witness.Always(
            "a microphone is on where its key says so, and off without a room",
            [this] { return IsMicrophoneOnAsShown(); }, SlowestReply);
        auto shown = [this] { return this->world.host.Game().Value(); };
        witness.Always(
            "the game that runs is the one that the host shows", [=] { return RunningGame() == shown(); }, 1);
        witness.Always("only the game that runs is heard", [=, this] { return IsHeardOnly(shown()); }, 2);
        auto isTouchable = [] {
            auto loading = Launcher::Model<LoadingModel>();
            return !loading || loading->IsCanClose();
        };
        witness.Always("the loading overlay comes to an end", isTouchable, SeveralSlowReplies);
        witness.Always(
            "every pop-up lies on what it was opened for", [] { return Setup::ExpectViewsInPlace(), true; }, 3);
    }

    void Seed(int seed) {
        Random::Common() = Random(seed);
        dice = Random(Random::Common().Next());
        AddMoods(seed);
    }

    bool TapIfFree(std::string_view nameOrText) {
        for (auto key : Setup::FindVisible(nameOrText)) {
            if (Setup::CoverOf(*key, Gestures::CenterOf(key))) continue;
            hand.Tap(key);
            return true;
        }
        return false;
    }
    // A good player's move, as far as the screen lets it.
    void TryToMake(const auto& move) {
        try {
            move.make(hand);
        } catch (const Error&) {
            // Something has come between the finger and its key.
        }
    }
    static std::string Screen() {
        std::string lines;
        for (auto& line : Setup::DescribeVisibleObjects()) lines += "\n| " + line;
        return lines;
    }

    // Presses the back key on a screen that has come to rest, and expects that something happens, unless one of these
    // objects is visible: their screens are to ignore the key.
    void ExpectAnAnswerToBack(const std::vector<std::string>& deafScreens) {
        auto names = [] {
            std::set<std::string> found;
            for (auto& line : Setup::DescribeVisibleObjects()) found.insert(line.substr(0, line.find(" [")));
            return found;
        };
        bool isBusy =
            world.host.screen.Dialog().Value() || !world.host.screen.Pages().empty() || !Launcher::GameContext();
        if (isBusy || std::ranges::any_of(deafScreens, [](auto& name) { return Setup::IsVisible(name); })) return;
        auto before = names();
        auto calls = world.host.calls.Lines().size();
        world.host.PressBack();
        hand.Wait(1.5);
        EXPECT_TRUE(names() != before || world.host.calls.Lines().size() != calls) << "The back key does nothing.\n"
                                                                                   << witness.Story() << Screen();
    }

    // After a first start, learns what outlives the game by right: the server has a timer from its first reply on.
    void CloseAndTakeStock() {
        this->Close();
        hand.Wait(1 + hand.extraPatience);
        _coroutines = RunningCoroutines();
        _tweens = Tweens::Count();
    }
    // Also for a game that is just starting, or has been left. `stopServer` ends what the server would go on with.
    void CloseAndExpectNothingLeft(const std::function<void()>& stopServer = [] {}) {
        hand.WaitUntil([&] { return world.host.Game().Value().empty() || Launcher::GameContext(); },
                       "it does not start", 30);
        _failedStart.clear();
        _isLeaving = true;
        Subscription left([this] { _isLeaving = false; });
        std::weak_ptr<BaseContext> game = Launcher::GameContext();
        if (!game.expired()) this->Close();
        stopServer();
        // A download waits for as long as the host keeps its callback, also when the game that began it has gone.
        world.host.answers.ReleaseHeld();
        world.host.screen.CloseDialogs();
        while (!world.host.screen.Pages().empty()) world.host.screen.ClosePage();
        // The other side has timers of its own, such as an invitation's, which run out.
        for (int waited = 0; waited < 70 && RunningCoroutines() > _coroutines; ++waited) hand.Wait(1);
        // A silent host may still have kept something when stock was taken.
        EXPECT_LE(RunningCoroutines(), _coroutines) << "Something of the game still runs.";
        hand.Wait(1);
        EXPECT_TRUE(game.expired());
        EXPECT_EQ(Tweens::Count(), _tweens);
        EXPECT_EQ(frame.TimeScale(), 1);
        EXPECT_TRUE(Input::MultiTouchEnabled());
        EXPECT_EQ(Engine::Screen::RenderScale(), 1);
        EXPECT_THAT(world.host.voice.audio.Sources(), testing::IsEmpty());
        EXPECT_EQ(world.host.voice.RoomId(), "");
        for (auto& line : Setup::DescribeVisibleObjects()) EXPECT_FALSE(line.contains("View [")) << line;
    }

    Random dice;
    Setup::Witness witness{this->clock, hand, world};

private:
    // In seconds.
    static constexpr double SlowestMood = 20, LongestSilence = 95;

    // Few plays are written for servers and hosts that have them. OSTREL_MOODS=1 gives some by chance, a name that one,
    // and "silent enableMicrophone" a host that is silent for these calls only.
    void AddMoods(int seed) {
        auto* asked = std::getenv("OSTREL_MOODS");
        if (!asked) return;
        hand.extraPatience = SlowestMood;
        // By design, the games log what they do not know of a newer version, and what the host leaves unanswered.
        for (auto text :
             {"HomeDressUp", "没有加载该动作", "查找商品配置表失败", "not find", "has no such Sprite", "加入失败",
              "SeasonLevelResource", "The operation was canceled", "异常返回", "向App请求道具数据错误",
              "找不到 PropResInfo", "未找到相关道具缓存", "失败: -3", "Errno:  -3", "The network is busy",
              "InitializeCommand"})
            this->AllowError(text);
        auto words = SplitWords(asked);
        std::vector<StandIns::Mood> moods;
        if (words.size() > 1)
            world.moods.AddSilence({words.begin() + 1, words.end()}, seed);
        else if (words[0] != "1")
            world.moods.Add(moods.emplace_back(ParseEnum<StandIns::Mood>(words[0]).value()), seed);
        else
            moods = world.moods.AddSome(seed);
        for (auto mood : moods) witness.Note("mood " + EnumName(mood));
        // A start makes two requests that may each be held back, and are then asked once more.
        if (std::ranges::count(moods, StandIns::Mood::silent)) hand.extraPatience = LongestSilence;
    }

    // A start whose reply was lost ends in a dialog and then a close, and a person tries it again.
    void StartAgainAfterFailure() {
        if (_isLeaving) return;
        auto& host = world.host;
        bool isStarting = !host.Game().Value().empty() && host.State().Value() != StandIns::GameLayerState::StartGame;
        if (isStarting && host.screen.Dialog().Value()) {
            _failedStart = host.Game().Value();
            host.screen.AnswerDialog(true);
        } else if (!_failedStart.empty() && host.Game().Value().empty()) {
            host.StartGame(std::exchange(_failedStart, ""));
        }
    }

    // Of Zorvik's team room, of its fight and of Tovrin's duel.
    static bool IsMicrophoneKeyVisible(bool isOn) {
        auto isAnyVisible = [](auto... keys) { return (Setup::IsVisible(keys) || ...); };
        return isOn ? isAnyVisible("MicOnBtn", "Btn_Microphone/Face/Icon", "MicOpenButton")
                    : isAnyVisible("MicOffBtn", "Btn_Microphone/Face/Close", "MicCloseButton");
    }
    bool IsMicrophoneOnAsShown() const {
        auto& voice = world.host.voice;
        return IsMicrophoneKeyVisible(true) ? voice.MicrophoneOn() : !voice.MicrophoneOn() || !voice.RoomId().empty();
    }

    static std::string RunningGame() {
        auto games = Launcher::Model<RunningGameModel>();
        return games && games->RunningGame() ? games->RunningGame()->GameId() : "";
    }

    bool IsHeardOnly(const std::string& game) const {
        auto isIts = [&](auto& source) {
            auto isOf = [&](auto name) { return name != game && source.contains("/" + std::string(name) + "/"); };
            return !game.empty() && std::ranges::none_of(std::array{"Quillmarsh", "Tovrin", "Zorvik"}, isOf);
        };
        auto isSilent = [](auto& source) { return !source->IsPlaying(); };
        return std::ranges::all_of(world.host.voice.audio.Sources(), isIts) &&
               (!game.empty() || std::ranges::all_of(Scenes::FindAll<AudioSource>(), isSilent));
    }

    std::string _failedStart;
    bool _isLeaving = false;
    Subscription _starting;
    int _coroutines = 0;
    size_t _tweens = 0;
};

} // namespace GameLauncher
