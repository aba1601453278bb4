/*
 * Checks the order of the hooks and the rules for switching. The fixture starts with A, B and C in
 * the machine and none of them current; the states write their calls into one shared list, and the
 * log captures refusals and errors. Some tests plug code into onEnter or onExit to make a hook
 * fail or drop the machine.
 */
#include "engine/testing/LogCapture.h"
#include "kits/statemachine/BaseState.h"
#include <gmock/gmock.h>

namespace Orbel::Kit::StateMachine {
namespace {

using testing::ElementsAre;

struct Phase : BaseState {
    std::string name;
    std::vector<std::string>& calls;
    std::function<void()> onEnter = [] {}, onExit = [] {};

    Phase(Held<class StateMachine> machine, std::string name, std::vector<std::string>& calls)
        : BaseState(machine), name(std::move(name)), calls(calls) {}
    std::string Name() const override { return name; }
    void Enter(const StateParams& params) override {
        BaseState::Enter(params);
        // Recorded before onEnter runs, so the call is on the list even if that throws.
        calls.push_back("enter " + name + (params.empty() ? "" : std::any_cast<const char*>(params[0])));
        onEnter();
    }
    void Exit() override {
        BaseState::Exit();
        calls.push_back("exit " + name);
        onExit();
    }
};

struct StateMachineTest : testing::Test {
    Testing::LogCapture log;
    std::vector<std::string> calls;
    Held<StateMachine> machine = std::make_shared<StateMachine>();
    // Add uses calls and machine, which therefore have to be declared, and so built, before these.
    Held<Phase> a = Add("A"), b = Add("B"), c = Add("C");

    Held<Phase> Add(std::string name) {
        auto phase = std::make_shared<Phase>(machine, name, calls);
        machine->AddState(phase);
        return phase;
    }
};

TEST_F(StateMachineTest, NextWalksTheStatesInOrderAndStopsAtTheLast) {
    machine->OnUpdate();
    EXPECT_TRUE(machine->Next() && machine->Next({"!"}) && machine->Next());
    EXPECT_FALSE(machine->Next());
    EXPECT_THAT(calls, ElementsAre("enter A", "exit A", "enter B!", "exit B", "enter C"));
    EXPECT_EQ(log.Count("已经没有可以顺序切换的状态"), 1);
    machine->OnUpdate();
    EXPECT_EQ(b->StateStatus(), Status::OnExit);
    EXPECT_EQ(c->StateStatus(), Status::OnUpdate);
}

TEST_F(StateMachineTest, RefusesTheCurrentAnUnknownAndAnEmptyName) {
    EXPECT_FALSE(machine->ChangeState("Z"));
    EXPECT_TRUE(log.Errors().empty());
    EXPECT_TRUE(machine->ChangeState("B"));
    EXPECT_FALSE(machine->ChangeState("B"));
    EXPECT_TRUE(log.Contains("需要切换的状态与当前状态相同，不可以切换 StateMachine B"));
    Add("");
    EXPECT_EQ(machine->StateCount(), 3);
    EXPECT_TRUE(log.Contains("状态名称不可以为空，state：Phase"));
}

TEST_F(StateMachineTest, AReplacedStateKeepsItsPlaceAlsoWhileItIsCurrent) {
    auto newB = Add("B");
    machine->Next();
    machine->Next();
    EXPECT_EQ(machine->CurrentState(), newB);
    // The current object is no longer the one in the table, but its name still finds the second
    // place, so Next goes on to C.
    Add("B");
    machine->Next();
    EXPECT_EQ(machine->CurrentState(), c);
}

TEST_F(StateMachineTest, AFailingEnterSwitchesAndAFailingExitDoesNot) {
    a->onEnter = a->onExit = [] { throw Error("broken"); };
    EXPECT_TRUE(machine->ChangeState("A"));
    EXPECT_TRUE(machine->ChangeState("B"));
    // Entering A threw after A had become current, and leaving it threw before B could.
    EXPECT_EQ(machine->CurrentState(), a);
    EXPECT_EQ(log.Count("broken"), 2);
}

TEST_F(StateMachineTest, AHookMayDropTheMachine) {
    a->onExit = [&] { machine = nullptr; };
    machine->Next();
    // The exit hook drops the fixture's hold on the machine in mid-switch. ChangeState's own lock
    // keeps it until the switch is over, after which b finds it gone.
    machine.get()->Next();
    EXPECT_FALSE(b->StateMachine());
}

} // namespace
} // namespace Orbel::Kit::StateMachine
