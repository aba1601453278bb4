#include "Zorvik/Testing/FightFixture.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/BossData.h"
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "Zorvik/Scripts/GameContext/Command/EnterFightCommand.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementMediator.h"
#include "engine/tasks/Frame.h"
#include "fightsync/Contexts/RemoteModel.h"
#include "standins/games/zorvik/ZorvikStandIn.h"

namespace Zorvik {

namespace {

// A message leaves half a second after the reply to its request.
constexpr double MessageDelay = 0.8;

} // namespace

// The notices are emptied before the launcher boots, and a launcher that is already there is kept.
// The defaults make the words "zorvik duel 101 first".
void FightFixture::EnterFight(const std::string& levelId, bool isFirst) {
    PublishNoNotices();
    if (!Contexts::Get<GameLauncherContext>()) BootLauncher();
    Say("zorvik duel " + levelId + (isFirst ? " first" : " second"));
    WaitForReEntry();
}

void FightFixture::WaitForReEntry() {
    WaitUntilRunning();
    auto isRefused = [] { return Setup::IsVisible("Retry"); };
    // A refusal ends the wait as well, so that it can be answered with a tap instead of running
    // into the time limit.
    auto hasCome = [=] {
        return isRefused() || (FightScreens::Game() && !IsLoading() && !Setup::IsVisible("InitLoadingView"));
    };
    // Where replies are lost, a person tries again.
    for (int tries = 0; tries < 5; ++tries, hand.Wait(1), hand.Tap("Retry"), hand.Wait(1)) {
        // Each refusal leads to a tap on Retry with a second before and after it; the fifth one
        // ends in the Error.
        hand.WaitUntil(hasCome, "the fight has not been entered");
        if (!isRefused()) return;
    }
    throw Error("The fight cannot be entered");
}

void FightFixture::BeginFightAsMatched(const std::string& levelId, bool isFirst) {
    StartAsVeteran();
    auto home = Game::Model<ZorvHomeModel>();
    // The room below takes its TrtcConfig from the home's data, so the command cannot be run
    // before that has come.
    hand.WaitUntil([&] { return home->IsRequestHomeSuccess; }, "the home has no data");
    auto& server = world.games.Get<StandIns::ZorvikStandIn>();
    auto pairing = server.backstage.Pair(levelId, server.backstage.Stranger(0));
    pairing.userIsFirst = isFirst;

    FightRoom room{pairing.room.roomId, pairing.room.groupId, pairing.trtcRoomId, home->TrtcConfig()};
    auto giveUp = [](std::string) { return CompletedTask(false); };
    // The server's fight begins when the command calls this, not when the pair is made.
    auto begin = [&](CancellationToken) {
        server.fights.Begin(pairing);
        return CompletedTask(true);
    };
    ASSERT_TRUE(Run<EnterFightCommand>(FightEntry{room, giveUp, begin}));
}

// Where a missing fight is a normal case, ask IsRunningOnServer first, as IsAtRest and ShownAdvice
// do.
const StandIns::CatBand::Arena::Fight& FightFixture::Server() {
    if (!IsRunningOnServer()) throw Error("No fight runs on the server");
    return *world.games.Get<StandIns::ZorvikStandIn>().fights.Running();
}

bool FightFixture::IsRunningOnServer() { return world.games.Get<StandIns::ZorvikStandIn>().fights.IsRunning(); }

bool FightFixture::IsAtRest() {
    if (!FightScreens::Game() || Model()->IsOnSnapshot || IsMasked() || FightManager::Ins()->IsShowing()) return false;
    // After the fight has ended on the server, the room's own last number is used, so the game can
    // still come to rest. With 12 as the last number and 11 completed, it is not at rest.
    int64_t last = IsRunningOnServer() ? Server().LastNumber() : world.server.rooms.LastNumber(Model()->RoomId());
    return Fight::Model<TBS::RemoteModel>()->LocalCompetedNewestNum() == last;
}

void FightFixture::WaitUntilAtRest(double seconds) {
    hand.WaitUntil([this] { return IsAtRest(); }, "the fight has not come to rest", seconds);
}

// One mask that cannot be closed is enough.
bool FightFixture::IsMasked() {
    auto masks = Fight::Model<GameMaskModel>();
    return !masks->IsCanClose(MaskType::BottomMask) || !masks->IsCanClose(MaskType::TopMask);
}

// Empty while no fight runs, while it is paused, before the screen is at rest, and when Advise
// itself has nothing to propose.
std::optional<FightFixture::Advice> FightFixture::ShownAdvice() {
    return IsRunningOnServer() && !Server().IsPaused() && IsAtRest() ? Advise(Server()) : std::nullopt;
}

FightFixture::Advice FightFixture::WaitForAdvice() {
    hand.WaitUntil([this] { return ShownAdvice().has_value(); }, "nothing is asked of the person", 180);
    return *ShownAdvice();
}

void FightFixture::Follow(const Advice& advice) {
    EXPECT_TRUE(Send(advice)) << advice.hint;
    // The message leaves 0.5 seconds after the reply, so 0.8 leaves 0.3 for it to arrive.
    hand.Wait(MessageDelay);
}

bool FightFixture::Send(const Advice& advice) {
    auto api = Fight::Service<FightApiService>();
    // Room, round and play are those that the game knows, so a model that lags behind the server
    // sends an outdated round.
    int room = Model()->RoomId(), round = Model()->Round();
    std::string play = Model()->PlayId();
    // Time passes in here until the reply has come, so the fight may have moved on when Send
    // returns.
    auto sent = [this](AnyTask request) {
        hand.WaitUntil([&] { return request.Finished(); }, "the request has not been answered");
        return request.Succeeded();
    };
    switch (advice.deed) {
    case Advice::Pick: return sent(api->PlayerSelectCard(room, play, round, advice.cardId));
    case Advice::Play: return sent(api->PlayerPlayCard(room, play, round, advice.cardId, advice.targetCardId));
    case Advice::Pass: return sent(api->PlayerSkipRound(room, play, round));
    case Advice::Choose: return sent(api->SelectSnippet(room, play, round, advice.songId));
    // The score is the fixture's own, 95 unless a test sets another.
    case Advice::Sing: return sent(api->ReportSingScore(room, play, round, advice.songId, score, 0, {}));
    case Advice::Answer:
        return sent(api->SubmitSongQuizAnswer(room, play, round, advice.questionNumber, advice.answerId));
    case Advice::SingSong:
        return sent(api->ReportSingerSing(room, play, round, 0, 0, 0, std::to_string(advice.songId), 0));
    case Advice::Revive: return sent(api->Revive(room, play, round));
    case Advice::GiveUp: return sent(api->SkipRevive(room, play, round));
    }
    // Reached only by a deed without a case above, which then counts as a failed request.
    return false;
}

void FightFixture::PlayUntil(const std::function<bool()>& holds, double seconds) {
    for (double end = frame.RealTime() + seconds; !holds();) {
        if (frame.RealTime() >= end) throw Error("The fight has not come to what was waited for");
        // The wait also ends when the condition holds, as there may be no further advice by then.
        // It gets only the time that is left: after 300 of 900 seconds, 600.
        hand.WaitUntil([&] { return holds() || ShownAdvice(); }, "the fight has not come to what was waited for",
                       end - frame.RealTime());
        // The condition is tested again because it may be what ended the wait, and then there need
        // not be any advice to send. A failed request is recorded and the play goes on.
        if (!holds()) EXPECT_TRUE(Send(*ShownAdvice()));
    }
}

void FightFixture::PlayUntil(Phase phase) {
    // The phase alone is not enough, since the server is ahead of the screen. If the fight ends
    // before the phase comes, Server() raises its Error here.
    PlayUntil([&] { return Server().CurrentPhase() == phase && IsAtRest(); });
}

// Asks the screen alone, so it still works once no fight runs on the server.
void FightFixture::PlayToTheSettlement() { PlayUntil(IsOpen<ZorvSettlementMediator>); }

std::string FightFixture::DifferencesFromServer() {
    auto& server = Server().Rules().now;
    auto model = Model();
    std::string differences;
    // Adds a line only for unequal values, such as "round: 3 in place of 4", so an empty text
    // means that all agree.
    auto compare = [&](const std::string& what, int64_t shown, int64_t real) {
        if (shown != real) differences += Format("{}: {} in place of {}\n", what, shown, real);
    };
    compare("round", model->Round(), server.round);
    compare("team's HP", model->PlayerHp, server.teamHp);
    compare("damage", model->BossData->TotalDeductedHp, server.damage);
    // The server numbers the cells in one row, the model by row and column: cell 5 is row 1,
    // column 2.
    for (int cell = 0; cell < 9; ++cell)
        compare(Format("cell {}", cell), model->CardTable[cell / 3][cell % 3].CardId(),
                server.table.cards[cell].cardId);
    for (auto seat : {0, 1}) {
        auto& shown = (seat == 0 ? model->FirstPlayerInfo : model->SecondPlayerInfo)->CurrentCard;
        auto& held = server.fighters[seat].hand;
        // An empty hand counts as card 0, so two empty hands are equal and a card on one side only
        // is a difference.
        compare(Format("hand {}", seat), shown ? shown->CardId() : 0, held ? held->cardId : 0);
    }
    auto& user = world.games.Get<StandIns::ZorvikStandIn>().backstage.User();
    for (auto type : {ZorvikPropType::marrowbeckSwap, ZorvikPropType::hammer, ZorvikPropType::eraser}) {
        auto prop = model->SelfPlayerInfo->GetPropData(type);
        // A prop that the model does not have is passed over, not counted as 0.
        if (prop) compare(EnumName(type), prop->AvailableNum(), user.Stock(prop->PropId()));
    }
    return differences;
}

} // namespace Zorvik
