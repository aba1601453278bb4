/*
 * Sends the launcher the start and close events of a host and checks which game comes out running,
 * and what each game and the host were told on the way. The games' hooks and the host's close
 * notices add words to one `story`. Right after each word an action that a test has put in
 * `meanwhile` may run, so a wish can arrive in the middle of a step. `Wish` turns short words into
 * host events and passing frames, and most tests go back to the lobby between rounds, so that each
 * round begins from the same state.
 */
#include "GameLauncher/Model/RunningGameModel.h"
#include "GameLauncher/Command/CommonGameCommand/HttpCommonCommands.h"
#include "GameLauncher/Command/CommonGameCommand/StartGameCommand.h"
#include "GameLauncher/Command/CommonGameCommand/StopGameCommand.h"
#include "GameLauncher/Command/CommonGameCommand/UnLoadGameCommand.h"
#include "GameLauncher/Command/CommonGameCommand/UpdateGameCommand.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameDynamicParamsModel.h"
#include "GameLauncher/Model/GameManagerModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/UpdateRes/UpdateResManager.h"
#include "engine/assets/Assets.h"
#include "engine/core/Strings.h"
#include "engine/io/Application.h"
#include "engine/io/Encoding.h"
#include "engine/render/Screen.h"
#include "engine/testing/Settings.h"
#include "engine/ui/input/Input.h"
#include "foundation/Log.h"
#include "kit/net/HttpRequestException.h"
#include "kit/net/HttpService.h"
#include "setup/testing/LauncherFixture.h"
#include <random>

using namespace GameLauncher;
using testing::ElementsAre;

namespace {

// "T.launch T.start" and so on. What is to happen in the middle of one of them stands in `meanwhile`.
std::string story;
std::map<std::string, std::function<void()>> meanwhile;

// The entry is taken out of the map before it runs. So an action runs once, and may cause the same
// event again or plant a new action for it without calling itself for ever.
void Meanwhile(const std::string& event) {
    if (auto action = meanwhile.extract(event)) action.mapped()();
}

// The word is written before the action runs, so whatever the action causes stands after it in the
// story, and an action that throws still leaves its event recorded.
void Note(const std::string& event) {
    story += (story.empty() ? "" : " ") + event;
    Meanwhile(event);
}

struct NotingGame : GameBase::GameBaseContext {
    using GameBaseContext::UseSingleTouch;
    // The first letter of the context's name stands for the game: "Tovrin" and "launch" give
    // "T.launch". The `::` is needed, for inside the struct the plain name is this method itself.
    void Note(const std::string& hook) { ::Note(Name().front() + ("." + hook)); }
    void OnLauncher() override {
        // The base goes first, so an action that runs or throws at "launch" meets a context whose
        // own launching is done.
        GameBaseContext::OnLauncher();
        Note("launch");
    }
    void OnStart() override { Note("start"); }
    void OnClose() override { Note("close"); }
    void OnDestroy() override { Note("destroy"); }
};

} // namespace

namespace Tovrin {
struct TovrinContext : NotingGame {};
} // namespace Tovrin
namespace Zorvik {
struct ZorvikContext : NotingGame {};
} // namespace Zorvik
namespace Quillmarsh {
struct QuillmarshContext : NotingGame {};
} // namespace Quillmarsh

namespace {

// The launcher with three games that only take notes. `wished` is reckoned from the wishes alone,
// apart from the launcher, so that the two can be compared.
struct HostsWishes : LauncherFixture {
    void SetUp() override {
        static const TypeList types{Declare<Tovrin::TovrinContext>(), Declare<Zorvik::ZorvikContext>(),
                                    Declare<Quillmarsh::QuillmarshContext>()};
        // The types are added before the launcher boots, so that a start can find a game's
        // context.
        TypeRegistry::Add(types);
        BootLauncher();
        games = Launcher::Model<RunningGameModel>();
        // There is something to unload.
        Assets::GetOrCreatePackage("Common");
        // Both are globals and outlive a fixture. An action left by an earlier test would
        // otherwise go off in this one.
        story.clear();
        meanwhile.clear();
        hearing = world.host.registry.Calling().Subscribe([](const StandIns::HostCall& call) {
            auto line = StandIns::CallRecord::Line(call);
            // The first thing that a start asks of the host.
            if (call.method == "getCacheDir") Meanwhile("parameters");
            // The letter after the first quote names the game: a line that begins with
            // changeState(3, "Tovrin" gives "T.closed".
            if (line.starts_with("changeState(3")) Note(line.substr(line.find('"') + 1, 1) + ".closed");
        });
    }

    // The part of the token before the comma is the user id, so the default one starts a game for
    // user 42. A start of "Chess" leaves `wished` alone, for no such game is known and the start
    // is refused.
    void Start(const std::string& game, std::string token = ToBase64Url("42,secret")) {
        auto& content = world.settings.contentFolder;
        if (game != "Chess") wished = game;
        Launcher::Service<AppBridgeService>()->OnStartGameEvent({game, "en", "test", token, content, content});
    }
    // Without a name it closes whatever there is. A name other than the newest wish's changes
    // nothing in `wished`, just as the launcher is to ignore it.
    void Close(const std::string& game = {}) {
        if (game.empty() || game == wished) wished.clear();
        Launcher::Service<AppBridgeService>()->OnCloseGameEvent(game);
    }

    // "+T" starts Tovrin, "-T" closes it, "-" closes whatever there is, and "|" lets the frames pass that it takes.
    void Wish(const std::string& words) {
        static const std::map<char, std::string> names{
            {'T', "Tovrin"}, {'Z', "Zorvik"}, {'Q', "Quillmarsh"}, {'C', "Chess"}};
        for (auto& word : SplitWords(words)) {
            // A lone "-" has no second letter and so gives the empty id, which closes any game. A
            // letter that is not in the table throws.
            auto game = word.size() > 1 ? names.at(word[1]) : "";
            if (word[0] == '+') Start(game);
            if (word[0] == '-') Close(game);
            if (word[0] == '|') Testing::StepFrames(4);
        }
    }
    // Holds only what these words cause, for the story is emptied first. The added "|" gives the
    // last wish its frames to settle.
    std::string StoryOf(const std::string& words) {
        story.clear();
        Wish(words + " |");
        return story;
    }
    std::string RunningId() const { return games->RunningGame() ? games->RunningGame()->GameId() : ""; }
    // Asks for more than an absent game: the manager must be done with its work and the start
    // scene gone, so a game that is still unloading does not count as the lobby.
    bool IsInLobby() const {
        return !games->RunningGame() && !Launcher::Model<GameManagerModel>()->IsProgressing() &&
               Scenes::IsLoaded("GameLobby") && !Scenes::IsLoaded("GameStartScene");
    }

    Held<RunningGameModel> games;
    Subscription hearing;
    // The game that the host's wishes so far come to.
    std::string wished;
};

} // namespace

// Each row gives the state for the message, the wishes and the whole story expected. In "+T - +Q
// +Z" Quillmarsh leaves no word, for Zorvik takes its place while it waits. In "+T +Z -T" the late
// close names a game that is no longer the newest wish, so Zorvik goes on.
TEST_F(HostsWishes, TheNewestWins) {
    const std::string tovrin = "T.launch T.start", tovrinEnds = tovrin + " T.close T.destroy T.closed";
    // A game that is ended while loading has had no start, so it gets a close but no destroy.
    const std::string zorvik = " Z.launch Z.start", left = "T.launch T.close T.closed";
    const std::tuple<const char*, const char*, std::string> cases[] = {
        {"nothing", "+T", tovrin},
        {"nothing", "-", ""},
        {"nothing", "-T", ""},
        {"a game runs", "+T | +Z", tovrinEnds + zorvik},
        {"a game runs", "+T | +T", tovrin},
        {"a game runs", "+T | +C", tovrin},
        {"a game runs", "+T | -", tovrinEnds},
        {"a game runs", "+T | -T", tovrinEnds},
        {"a game runs", "+T | -Z", tovrin},
        {"it is loading", "+T -", left},
        {"it is loading", "+T +Z", left + zorvik},
        {"it is loading", "+T +Z -T", left + zorvik},
        {"it is loading", "+T +Z -Z", left + " Z.launch Z.close Z.closed"},
        {"it is loading", "+T +Z +T", left + " Z.launch Z.close Z.closed " + tovrin},
        {"unloading", "+T - +Z", left + zorvik},
        {"unloading", "+T - +T", left + " " + tovrin},
        {"unloading", "+T - - -T", left},
        {"unloading, and one waits", "+T - +Q +Z", left + zorvik},
        {"unloading, and one waits", "+T - +Z -Z", left},
        {"unloading, and one waits", "+T - +Z -", left},
        {"unloading, and one waits", "+T - +Z -T", left + zorvik},
        {"unloading, and one waits", "+T - +Z - +Q", left + " Q.launch Q.start"},
    };
    for (auto& [state, wishes, expected] : cases) {
        EXPECT_EQ(StoryOf(wishes), expected) << state << ": " << wishes;
        Wish("- |");
        // Stops at the first row that does not get back, since the rows after it count on an empty
        // lobby.
        ASSERT_TRUE(IsInLobby()) << wishes;
    }
}

// As a host does that calls on the main thread.
TEST_F(HostsWishes, OneThatComesInTheMiddleOfAnythingIsHeeded) {
    // Tovrin's last three events come only when it ends, so there Quillmarsh replaces it. The wish
    // made in the middle is newer than that one and must win over it too.
    const std::string replaced = "+T | +Q |";
    for (auto& [event, before] : {std::pair<std::string, std::string>{"parameters", "+T |"},
                                  {"T.launch", "+T |"},
                                  {"T.start", "+T |"},
                                  {"T.close", replaced},
                                  {"T.destroy", replaced},
                                  {"T.closed", replaced}}) {
        for (auto& [wish, newest] : {std::pair<std::string, std::string>{"+Z", "Zorvik"},
                                     {"-", ""},
                                     {"+Z -", ""},
                                     {"+Z +T", "Tovrin"},
                                     {"- +T", "Tovrin"}}) {
            // Runs at the first such event only. With "+Z +T" at "T.launch", Tovrin's second
            // launch therefore goes undisturbed and it ends up running.
            meanwhile[event] = [=, this] { Wish(wish); };
            Wish(before);
            EXPECT_EQ(RunningId(), newest) << event << ": " << wish;
            Wish("- |");
            EXPECT_TRUE(IsInLobby());
        }
    }
}

TEST_F(HostsWishes, AStartThatCannotBeCarriedOutLeavesTheRunningGameItsParameters) {
    Wish("+T |");
    std::tuple<const char*, std::string, const char*> cases[] = {
        {"Chess", ToBase64Url("43,"), "无法找到游戏信息"}, {"Zorvik", "secret!", "does not begin with a user id"}};
    for (auto& [game, token, error] : cases) {
        // No frames pass before the check. Had either start been taken up, the name or the user id
        // would no longer read "Tovrin 42".
        Start(game, token);
        EXPECT_TRUE(log.Contains(error)) << game;
        auto params = Launcher::Model<GameStartParamsModel>();
        EXPECT_EQ(Format("{} {}", params->GameName(), params->UserId()), "Tovrin 42");
    }
    // The token "secret!" was refused with an error, and that error must not quote it.
    EXPECT_FALSE(log.Contains("secret"));
    EXPECT_THROW(RunningGame::ContextTypeOf({"Chess", "Chess.ChessContext"}), Error);
}

// No wish of the host comes to this: it is for code that runs a step by itself.
TEST_F(HostsWishes, AStepThatDoesNotFitTheRunningGameIsRefused) {
    auto start = [](auto game) { return Launcher::Command<StartGameCommand>()->Execute(game).Result(); };
    auto stop = [](auto game) { return Launcher::Command<StopGameCommand>()->Execute(game); };
    auto unload = [](auto game) { return Launcher::Command<UnLoadGameCommand>()->Execute(game).Result(); };
    Wish("+T |");
    // All six must be refused for the chain to reach its end, and each refusal logs one error,
    // hence the 6 below. A step that was carried out would cut the chain short.
    EXPECT_FALSE(start("Chess") || start("Tovrin") || stop("") || stop("Zorvik") || unload("") || unload("Tovrin"));
    EXPECT_EQ(log.Errors().size(), 6u);
    EXPECT_EQ(story, "T.launch T.start");
    // The order matters: the first stop ends Tovrin, so the second finds no running game and is
    // refused.
    EXPECT_TRUE(stop("Tovrin") && !stop("Tovrin") && IsInLobby());
}

TEST_F(HostsWishes, EachGameEndsUnderItsOwnNameAndBeginsUnderItsOwn) {
    std::string names;
    // The start parameters are read at each event. Zorvik's may come in only after "T.closed",
    // though its start was wished for before Tovrin's close.
    for (auto event : {"T.close", "T.destroy", "T.closed", "Z.launch"})
        meanwhile[event] = [&] { names += Launcher::Model<GameStartParamsModel>()->GameName() + " "; };
    Wish("+T | +Z |");
    EXPECT_EQ(names, "Tovrin Tovrin Tovrin Zorvik ");
}

TEST_F(HostsWishes, ACloseForgetsPageAndDisplayAreaAtOnceAndAReplacementNeither) {
    auto bridge = Launcher::Service<AppBridgeService>();
    auto tell = [&] {
        bridge->OnNoticeOstrelPageCreatedEvent();
        bridge->OnChangeOstrelShowAreaEvent(0, 10, 100, 200);
    };
    // Page and display area must be known together or not at all, so one answer serves for both.
    auto isKnown = [] {
        bool hasPage = Launcher::Model<GameStartParamsModel>()->IsOstrelPageCreated().Value();
        EXPECT_EQ(hasPage, Launcher::Model<GameDynamicParamsModel>()->GetAppRect().has_value());
        return hasPage;
    };
    Wish("+T |");
    tell();
    Wish("+Z |");
    EXPECT_TRUE(isKnown());
    // No "|" here: the close itself must forget them, before any frame passes.
    Wish("-");
    EXPECT_FALSE(isKnown());
    // The next game's come while the last one's packages still unload.
    Wish("+T");
    tell();
    // Zorvik is no longer wished for, so this close does nothing but let the frames pass.
    Wish("-Z |");
    EXPECT_TRUE(isKnown());
    // A host that calls on the main thread may turn to another game in the middle of anything.
    for (auto event : {"parameters", "T.launch", "T.close", "T.destroy", "T.closed"}) {
        Wish("- |");
        // What is told here belongs to Zorvik, the newest wish. The end of Tovrin, which may still
        // be under way, must not wipe it out.
        meanwhile[event] = [&] {
            Wish("- +Z");
            tell();
        };
        Wish("+T | +Q |");
        EXPECT_TRUE(isKnown()) << event;
    }
    // What a game asks to leave by needs the page, also when the host closes the next one meanwhile.
    meanwhile["Z.close"] = [this] { Close(); };
    meanwhile["Z.destroy"] = [] {
        EXPECT_TRUE(Launcher::Model<GameStartParamsModel>()->IsOstrelPageCreated().Value());
    };
    // Zorvik still runs from the last round. Tovrin is to replace it, "Z.close" withdraws Tovrin,
    // and "Z.destroy" must still find the page. Only after that is it forgotten.
    Wish("+T |");
    EXPECT_FALSE(isKnown());
}

TEST_F(HostsWishes, HoweverFarAGameHasGotItsAnswersToTheServersErrorsGoWithIt) {
    // Closed while loading, replaced while loading, and closed after its start.
    for (auto wishes : {"+T -", "+T +Z", "+T | -"}) {
        meanwhile["T.launch"] = [] { Launcher::Command<RegisterHttpCommonCommand>()->Execute(); };
        Wish(wishes);
        world.host.SetOnline(false);
        // With none of the game's answers left, the failure comes to the caller as an exception.
        EXPECT_THROW(Testing::Await(Launcher::Service<HttpService>()->GET("/v3/api/gifts")), HttpRequestException)
            << wishes;
        world.host.SetOnline(true);
        Wish("- |");
    }
}

TEST_F(HostsWishes, NoEventOfTheHostReachesAGameThatIsGone) {
    int told = 0;
    meanwhile["T.launch"] = [&] {
        auto host = Launcher::Service<AppBridgeService>();
        host->RegisterOnAndroidAppAreaClicked([&] { ++told; });
        host->RegisterOnRefreshHomePage([&] { ++told; });
        host->RegisterAppGoldChange([&](int64_t) { ++told; });
    };
    // Raises each of the three events once. So `told` is 3 while Tovrin runs and must stay 3 when
    // all are raised again after its end.
    auto tellAll = [&] {
        for (auto event : {"onAppAreaClicked", "refreshHomePage"}) world.host.Tell(event);
        world.host.TellGold();
        Testing::StepFrames(2);
    };
    Wish("+T |");
    tellAll();
    EXPECT_EQ(told, 3);
    // As when the game's end closes a page of the host's that lies over it.
    meanwhile["T.close"] = [] { Launcher::Service<AppBridgeService>()->OnNotifyOstrelActiveEvent(true, false); };
    Wish("- |");
    tellAll();
    EXPECT_EQ(told, 3);
    EXPECT_THAT(log.Errors(), ElementsAre());
}

TEST_F(HostsWishes, HoweverFarAGameHasGotASecondFingerCountsAfterIt) {
    // As a command does that is still at work.
    std::vector<Held<BaseContext>> held;
    // The context is kept alive in `held`, so multi-touch must come back through the end of the
    // game and cannot wait for the context's destruction.
    auto useSingleTouch = [&] {
        held.push_back(Launcher::GameContext());
        held.back().As<NotingGame>()->UseSingleTouch();
    };
    for (auto wishes : {"+T +Z", "+T | +Z", "+T - +Z |"}) {
        // Assigns the whole map, which also drops an action that the last round left unused.
        meanwhile = {{"T.launch", useSingleTouch}, {"Z.launch", useSingleTouch}};
        Wish(wishes);
        EXPECT_FALSE(Input::MultiTouchEnabled()) << wishes;
        Wish("- |");
        EXPECT_TRUE(Input::MultiTouchEnabled()) << wishes;
    }
}

TEST_F(HostsWishes, AGameThatIsReplacedLeavesNoSceneToTheNext) {
    // Loaded in Single mode, the scene takes the place of the lobby, so the change of games has to
    // bring the lobby back as well as remove the scene.
    meanwhile["Q.start"] = [] { Assets::LoadScene("VoskarScene", LoadMode::Single); };
    Wish("+Q | +T |");
    EXPECT_TRUE(Scenes::IsLoaded("GameLobby") && !Scenes::IsLoaded("VoskarScene"));
}

TEST_F(HostsWishes, AClosedGamesPackagesAreUnloaded) {
    Wish("+T |");
    auto common = Assets::GetOrCreatePackage("Common"), own = Assets::GetOrCreatePackage("Tovrin");
    for (auto& package : {common, own}) package->Open(world.settings.contentFolder + "/" + package->Name());
    // The next game needs "Common" too, so only Tovrin's own package goes. With the close below no
    // game is left to need it.
    Wish("+Z");
    EXPECT_TRUE(common->Ready() && !own->Ready());
    Wish("-");
    EXPECT_FALSE(common->Ready());
}

TEST_F(HostsWishes, WhicheverHookFailsTheGameCanBeClosedAndStartedAgain) {
    for (std::string hook : {"launch", "start", "close", "destroy"}) {
        // Thrown after the word is noted, so the story is the same whichever hook fails. Each
        // round starts the same game again, which shows that the last failure left nothing behind.
        meanwhile["Z." + hook] = [] { throw Error("broken"); };
        EXPECT_EQ(StoryOf("+Z | -"), "Z.launch Z.start Z.close Z.destroy Z.closed") << hook;
        EXPECT_TRUE(IsInLobby()) << hook;
    }
    EXPECT_EQ(log.Count("broken"), 4);
}

TEST_F(HostsWishes, InAnyOrderAStartedGameHasItsSceneAndEveryLaunchedOneEndsOnce) {
    // One seed fixes the whole run, so a failure can be repeated with the same setting.
    std::mt19937 random(Testing::Setting("OSTREL_SEED", 1));
    const char* wishes[] = {"+T", "+Z", "+Q", "+C", "-T", "-Z", "-Q", "-", "|"};
    const char* events[] = {".launch", ".start", ".close", ".destroy", ".closed"};
    auto any = [&](auto& list) { return std::string(list[random() % std::size(list)]); };
    for (int wish = 0; wish < 1000 && !HasFailure(); ++wish) {
        if (random() % 3 == 0) {
            // Takes the last letter of a wish: "+T" may give "T.start". From "-", "|" or "+C" come
            // names such as "-.start" that no event has, and those actions stay unused.
            auto event = random() % 9 ? any(wishes).back() + any(events) : "parameters";
            // The words are drawn now and not when the action runs, so the order of events does
            // not shift the random numbers. "|" is passed over, since an event may itself come
            // while frames are being stepped.
            meanwhile[event] = [this, words = any(wishes)] {
                if (words != "|") Wish(words);
            };
        }
        if (random() % 9 == 0) meanwhile[any(wishes).back() + any(events)] = [] { throw Error("broken"); };
        Wish(any(wishes));
        // None to two frames, fewer than a "|" gives, so the next wish often meets a game halfway.
        Testing::StepFrames(random() % 3);
        auto game = games->RunningGame();
        if (game && game->GameContext()->Status() == BaseContext::STATUS_STARTED)
            EXPECT_TRUE(Scenes::IsLoaded("GameStartScene"));
        // Every tenth wish is given time to settle. `wished` is read anew at each step, for an
        // action that runs meanwhile may change it.
        if (wish % 10 == 0) EXPECT_TRUE(Testing::StepUntil([this] { return RunningId() == wished; })) << wished;
    }
    // No planted wish or error may disturb the last close.
    meanwhile.clear();
    Wish("- |");
    EXPECT_TRUE(IsInLobby());

    auto told = SplitWords(story);
    for (std::string game : {"T", "Z", "Q"}) {
        auto count = [&](std::string event) { return std::ranges::count(told, game + event); };
        // Guards the counts below, which would also agree if hardly any game had started.
        EXPECT_GT(count(".start"), 10);
        EXPECT_EQ(count(".launch"), count(".close"));
        EXPECT_EQ(count(".launch"), count(".closed"));
        // Launches match closes, but a destroy belongs to a start: a game that is ended while
        // loading has neither.
        EXPECT_EQ(count(".start"), count(".destroy"));
    }
}

TEST_F(HostsWishes, APackageIsUpdatedAheadOnlyUntilAGameStarts) {
    auto update = [] { return Launcher::Command<UpdateGameCommand>()->Execute("Quillmarsh"); };
    auto isUpdating = [] { return UpdateResManager::Instance()->CurrentUpdateState() != EUpdateResState::Idle; };
    EXPECT_TRUE(update() && isUpdating());
    // Refused because the first update is still under way. Zorvik's start then ends that one, and
    // while Zorvik runs a new one is refused as well.
    EXPECT_FALSE(update());
    Wish("+Z");
    EXPECT_FALSE(isUpdating());
    EXPECT_FALSE(update() || isUpdating());
}

TEST_F(HostsWishes, TheStartParametersComeFromTokenAndFoldersAndTheTokenIsNotLogged) {
    std::string lines;
    auto listening = Log::InfoEvent.Subscribe([&](auto&, auto& text) { lines += text; });
    // This id is 2^53 + 1. A double would turn it into 9007199254740992, so it has to be read as a
    // whole number.
    Start("Zorvik", ToBase64Url("9007199254740993,secret"));
    auto params = Launcher::Model<GameStartParamsModel>();
    EXPECT_EQ(params->UserId(), 9007199254740993);
    EXPECT_EQ(params->Environment(), KestoEnv::EnvType::TEST);
    EXPECT_TRUE(lines.contains("Zorvik") && !lines.contains(params->UserToken()));

    auto common = Assets::GetOrCreatePackage("Common");
    common->Open(world.settings.contentFolder + "/Common");
    EXPECT_EQ(Launcher::Model<GameConfigModel>()->GetGameResVersion(EGameName::Common), common->Version());
    // Joined to the folder, "../Common" would lead to the package just opened. As a package name
    // it must yield no version.
    EXPECT_EQ(params->GetResVesion(world.settings.contentFolder + "/Builtin", "../Common"), "");
}

TEST_F(HostsWishes, TheFrameRateFollowsFocusAndDisplay) {
    Screen::SetRefreshRate(143.86);
    Start("Zorvik");
    // 143.86 counts as 144, and 72 is half of it. Below, 45 becomes 48, a third of 144, while 0
    // and 200 lie outside the display's range and give -1.
    EXPECT_EQ(Application::TargetFrameRate(), 72);
    world.host.SetFocus(false);
    EXPECT_TRUE(Testing::StepUntil([] { return Application::TargetFrameRate() == 10; }));
    for (auto [target, rate] : {std::pair(45, 48), {0, -1}, {200, -1}})
        EXPECT_EQ(GameBase::GameBaseContext::GetEffectiveFPS(target), rate);
    // A display that does not say its own rate.
    for (auto& [supported, rate] : {std::pair(std::vector<double>{60, 120, NAN}, 120), {{-1.}, 60}, {{}, 60}}) {
        // A rate of 0 makes the supported ones count: the highest usable is taken, NAN and -1 are
        // passed over, and 60 stands in when none is left.
        Screen::SetRefreshRate(0, supported);
        EXPECT_EQ(GameBase::GameBaseContext::GetScreenRefreshRate(), rate);
    }

    // The host gets its own back, whether or not the game was in front at its end.
    Wish("- |");
    EXPECT_EQ(Application::TargetFrameRate(), 60);
    EXPECT_EQ(Engine::Screen::RenderScale(), 1);
}
