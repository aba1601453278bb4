/*
 * Checks how contexts, models, services and commands start, end, fail and cancel, by comparing
 * what their hooks wrote down. Classes built on Noting append a sign and their letter to the
 * shared string calls, and TakeCalls reads and empties it, so the next comparison starts from
 * nothing. The Framework fixture supplies a started Plain context and a log capture. Asynchronous
 * commands mostly wait for tasks that the test completes itself, which fixes the moment at which
 * their callers resume.
 */
#include "framework/mvs/Contexts.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/mvs/CommonResult.h"
#include <gmock/gmock.h>

using namespace Orbel::Kit::MVS;
using testing::ElementsAre;

namespace {

std::string calls;
std::string TakeCalls() { return std::exchange(calls, ""); }

template <class Base, char Letter, bool Fails = false> struct Noting : Base {
    void Note(char sign) {
        // The letter is written before the throw, so a failing hook still shows up in the expected
        // strings.
        calls += {sign, Letter};
        if (Fails) throw Error("broken");
    }
    void OnStart() override { Note('+'); }
    void OnDestroy() override { Note('-'); }
};
using ModelA = Noting<BaseModel, 'a', true>;
using ModelB = Noting<BaseModel, 'b'>;
using ServiceS = Noting<BaseService, 's'>;
using ServiceT = Noting<BaseService, 't'>;
using Plain = Noting<BaseContext, 'P'>;
using Broken = Noting<BaseContext, 'X', true>;

struct Game : Noting<BaseContext, 'G'> {
    void OnCreate() override {
        // The number given to a service decides its place: ServiceT with 1 starts before ServiceS
        // with 2, though it is declared later. ModelB is filed under BaseModel, so a look-up by
        // ModelB itself finds nothing. The z model names Plain as its context and must stay out of
        // Game.
        static const TypeList types{Declare<ModelA>(ContextModelAttribute{typeid(Game)}),
                                    Declare<ModelB>(ContextModelAttribute{typeid(Game), &typeid(BaseModel)}),
                                    Declare<ServiceS>(ContextServiceAttribute{typeid(Game), nullptr, 2}),
                                    Declare<ServiceT>(ContextServiceAttribute{typeid(Game), nullptr, 1}),
                                    Declare<Noting<BaseModel, 'z'>>(ContextModelAttribute{typeid(Plain)})};
        AutoRegistModelService(types);
    }
};

struct Relay : BaseCommandResultAsync<int, Task<int>>, IUniqueCommand {
    int runs = 0;
    Task<int> ExecuteCore(Task<int> work) override {
        ++runs;
        co_return co_await work;
    }
};

struct GetSongs : BaseCommandResultAsync<std::vector<std::string>> {
    Task<std::vector<std::string>> ExecuteCore() override { co_return std::vector<std::string>{"Twinkle"}; }
};

struct Background : BaseCommandAsync<Task<int>> {
    Task<> ExecuteCore(Task<int> work) override { co_await work; }
};

struct ThrowsEarly : BaseCommandAsync<> {
    // Without co_await or co_return this is an ordinary function: the error leaves the call
    // itself, before any Task exists.
    Task<> ExecuteCore() override { throw Error("early"); }
};

struct Counter : BaseCommandResult<int>, IUniqueCommand {
    int count = 0;
    int ExecuteCore() override { return ++count; }
    void OnDispose() override { throw Error("cannot dispose"); }
};

struct Framework : testing::Test {
    // The members are built before SetUp runs, so this drops the +P that starting the context has
    // written.
    void SetUp() override { calls.clear(); }
    void TearDown() override { frame.Shutdown(); }

    Testing::LogCapture log;
    Held<Plain> context = Contexts::Restart<Plain>();
};

} // namespace

TEST(ChildContext, KeepsItsParentAlive) {
    // The parent is a temporary, so after this statement only the child can be holding it.
    auto child = BaseContext::Create<BaseContext>(BaseContext::Create<BaseContext>());
    EXPECT_TRUE(child->Parent());
}

TEST_F(Framework, ItemsStartAndEndInOrderAndAFailingOneStopsNothing) {
    auto game = Contexts::Restart<Game>();
    EXPECT_EQ(TakeCalls(), "+t+s+a+b+G");
    auto token = game->GetService<ServiceS>()->Token();

    EXPECT_EQ(Contexts::Restart<Game>(), game);
    // Models end first, then services, each group in its starting order, and Game last; then the
    // same object starts afresh.
    EXPECT_EQ(TakeCalls(), "-a-b-t-s-G+t+s+a+b+G");
    EXPECT_TRUE(token.IsCancelled());
    EXPECT_FALSE(game->Token().IsCancelled());
    // ModelA throws at its first start, at its end and at its second start.
    EXPECT_EQ(log.Count("broken"), 3);
    EXPECT_TRUE(game->GetModel<BaseModel>() && !game->GetModel<ModelB>());
}

TEST_F(Framework, AnItemStartsInsideItsAddOnlyInAStartedContext) {
    EXPECT_TRUE(context->AddModel<ModelB>());
    EXPECT_FALSE(context->AddModel<ModelB>());
    context->Destroy();
    context->Destroy();
    // The context has ended, so the service is accepted but writes no +s; the second Destroy
    // leaves no trace either.
    EXPECT_TRUE(context->AddService<ServiceS>());
    EXPECT_EQ(TakeCalls(), "+b-b-P");
    EXPECT_FALSE(context->GetModel<ModelB>()->Context());
}

TEST_F(Framework, LookUpsGoOneLevelUpAndAMissingItemIsAnOrdinaryError) {
    context->AddModel<ModelB>();
    auto child = BaseContext::Create<Plain>(context), grandchild = BaseContext::Create<Plain>(child);
    EXPECT_TRUE(child->GetModel<ModelB>(true));
    // The flag reaches the direct parent only: the grandchild asks child, which has no ModelB of
    // its own.
    EXPECT_FALSE(child->GetModel<ModelB>() || grandchild->GetModel<ModelB>(true));
    EXPECT_THROW((Contexts::GetModel<Game, ModelB>()->Context()), MissingReference);
}

TEST_F(Framework, TheRegistryKeepsTheFirstOfAClass) {
    auto second = Contexts::Add(BaseContext::Create<Plain>());
    EXPECT_EQ(Contexts::Get<Plain>(), context);
    EXPECT_FALSE(Contexts::Start<Game>());
    EXPECT_TRUE(Contexts::Remove(context));
    EXPECT_FALSE(Contexts::Remove(second));
    EXPECT_EQ(TakeCalls(), "-P");
}

TEST_F(Framework, QuittingEndsEveryContextWhateverFails) {
    // The error of the start goes to the caller and not to the log. Broken is registered all the
    // same, so Shutdown ends it too, and the one logged "broken" comes from that end.
    EXPECT_THROW(Contexts::Restart<Broken>(), Error);
    context->GetCommand<Counter>()->Execute();
    EXPECT_EQ(context->GetCommand<Counter>()->Execute(), 2);
    frame.Shutdown();
    EXPECT_EQ(TakeCalls(), "+X-X-P");
    EXPECT_THAT(log.Errors(), ElementsAre("Error: broken", "Error: cannot dispose"));
    EXPECT_FALSE(Contexts::Get<Plain>());
}

TEST_F(Framework, WorkThatNeverSuspendsHasEndedWhenExecuteReturns) {
    auto command = context->GetCommand<Relay>();
    auto task = command->Execute(CompletedTask(4));
    EXPECT_EQ(task.Result(), 4);
    EXPECT_EQ(command->Result(), 4);
    EXPECT_TRUE(command->IsDisposed());
    // The finished run has left the cache, so the context makes a new Relay, while the old one
    // answers 4 again and ignores the 5.
    EXPECT_NE(context->GetCommand<Relay>(), command);
    EXPECT_EQ(command->Execute(CompletedTask(5)).Result(), 4);
}

TEST_F(Framework, AFinishedCommandKeepsItsResultHoweverOftenItIsAsked) {
    auto command = context->GetCommand<GetSongs>();
    // Each round must leave the stored vector whole; if the result were moved out, the second
    // round would find it empty.
    for (int asked = 0; asked < 3; ++asked) EXPECT_THAT(command->Execute().Result(), ElementsAre("Twinkle"));
    EXPECT_THAT(command->Result(), ElementsAre("Twinkle"));
}

TEST_F(Framework, AnErrorBeforeTheFirstSuspensionArrivesOnlyThroughTheTask) {
    auto command = context->GetCommand<ThrowsEarly>();
    auto task = command->Execute();
    EXPECT_EQ(command->Status(), AsyncStatus::Faulted);
    EXPECT_EQ(task.Exception(), command->Exception());
    EXPECT_THAT(log.Errors(), ElementsAre());
    Forget(context->GetCommand<ThrowsEarly>()->Execute());
    EXPECT_THAT(log.Errors(), ElementsAre("Error: early"));
}

TEST_F(Framework, CallersJoinAUniqueRunAndMayStartTheNextAsTheyResume) {
    TaskSource<int> first, second;
    auto command = context->GetCommand<Relay>();
    // Taking the closure by value copies it into the coroutine's frame. The lambda is a temporary
    // that dies with this statement, while the coroutine is still waiting for first.
    auto twice = [&](this auto) -> Task<int> {
        int value = co_await command->Execute(first.Task());
        co_return value + co_await context->GetCommand<Relay>()->Execute(second.Task());
    }();
    // The run is already under way, so this call joins it: the 100 is ignored and the result will
    // be 1.
    auto joined = context->GetCommand<Relay>()->Execute(CompletedTask(100));
    // The coroutine resumes inside this call, fetches a new Relay and starts it on second. That
    // one must stay in the cache, hence Executing on the next line; in the end twice holds 1 + 2 =
    // 3.
    first.Complete(1);
    EXPECT_EQ(context->GetCommand<Relay>()->Status(), AsyncStatus::Executing);
    second.Complete(2);
    EXPECT_EQ(joined.Result(), 1);
    EXPECT_EQ(twice.Result(), 3);
    EXPECT_EQ(command->runs, 1);
}

TEST_F(Framework, ATokenCancelledBeforeTheWorkReturnedWinsOverItsResult) {
    CancellationSource source;
    source.Cancel();
    auto command = context->GetCommand<Relay>(source.Token());
    EXPECT_EQ(command->Execute(CompletedTask(1)).Status(), TaskStatus::Cancelled);
    EXPECT_EQ(command->Status(), AsyncStatus::Cancel);
    EXPECT_EQ(command->runs, 1);
}

TEST_F(Framework, DisposingARunningCommandCancelsItsCallersAndTheWorkEndsLaterWithoutHarm) {
    TaskSource<int> work, nextWork;
    auto command = context->GetCommand<Relay>();
    auto task = command->Execute(work.Task());
    command->Dispose();
    EXPECT_EQ(task.Status(), TaskStatus::Cancelled);
    EXPECT_EQ(command->Status(), AsyncStatus::Pending);

    auto next = context->GetCommand<Relay>();
    Forget(next->Execute(nextWork.Task()));
    // The abandoned run records its Success now. Its command left the cache when it was disposed,
    // so it must not take next out in its place.
    work.Complete(3);
    EXPECT_EQ(command->Status(), AsyncStatus::Success);
    EXPECT_EQ(context->GetCommand<Relay>(), next);
}

TEST_F(Framework, ARestartCancelsTheCallersBeforeTheModelsEndButSparesThoseWithTheirOwnToken) {
    context->AddModel<ModelB>();
    TaskSource<int> work;
    CancellationSource own;
    auto note = [](this auto, AnyTask task) -> Task<> {
        calls += (co_await Attempt(task)).Status == TaskStatus::Cancelled ? " cancelled " : " done";
    };
    Forget(note(context->GetCommand<Relay>()->Execute(work.Task())));
    Forget(note(context->GetCommand<Background>()->Execute(work.Task())));
    Forget(note(context->GetCommand<Background>(own.Token())->Execute(work.Task())));
    TakeCalls();
    // The first two waits end with the context, before -b is written. The third has its own token
    // and goes on until the work completes, which puts " done" last.
    Contexts::Restart<Plain>();
    work.Complete(1);
    EXPECT_EQ(TakeCalls(), " cancelled  cancelled -b-P+b+P done");
    EXPECT_THAT(log.Errors(), ElementsAre());
}

TEST_F(Framework, ARestartFromInsideTheDestructionLeavesNoTokenUncancelled) {
    CancellationToken later;
    // Runs while Destroy is cancelling the token, and begins a new life in the middle of the old
    // one's end. Destroy has to end that life as well, so one call leaves two -P and a cancelled
    // later.
    auto resumed = context->Token().Register([&] { later = Contexts::Restart<Plain>()->Token(); });
    context->Destroy();
    EXPECT_TRUE(later.IsCancelled());
    EXPECT_EQ(TakeCalls(), "-P+P-P");
}

TEST_F(Framework, ACommandThatIsNeverRunIsReported) {
    // Background is not unique, so nothing keeps the command and it dies at the end of this
    // statement without having run.
    context->GetCommand<Background>();
    EXPECT_EQ(log.Count("Background CoreCommandAsync 被终结器释放"), 1);
}

TEST(CommonResult, TheSideThatDoesNotApplyRaises) {
    CommonResult<int> failed = Failure(-1, "x");
    EXPECT_THAT([&] { failed.Value(); },
                testing::ThrowsMessage<Error>("Cannot access Value on a failed result. Error: x, Code: -1"));
    EXPECT_THROW(Success().Error(), Error);
    EXPECT_THROW(Success(1).ErrorCode(), Error);
    EXPECT_EQ(Success(7).ToString(), "Success: 7");
    EXPECT_EQ(Success(std::optional<int>()).ToString(), "Success: ");
    EXPECT_EQ(Success().ToString(), "Success");
    EXPECT_EQ(CommonResult<>(failed.AsFailure()).ToString(), "Failure: x Code: -1");
    EXPECT_EQ(CommonResult<>().ToString(), "Failure:  Code: 0");
    EXPECT_TRUE(CommonResult<>().IsUnanswered() && failed.IsUnanswered());
    EXPECT_FALSE(Success().IsUnanswered());
}
