/*
 * Checks the counter tree through its model, from plain numbers to the dots on the screen. The
 * fixture starts a context with a fresh model for each test, and Watch writes down every count it
 * hears as "path=count". Heard hands over that record and empties it, so each expectation covers
 * only what has happened since the one before. AddDot builds a dot by hand, and Look reads what it
 * shows.
 */
#include "GameLauncher/Common/RedPoint/RedPointModel.h"
#include "GameLauncher/Views/RedPoint/RedPointBehaviour.h"
#include "engine/core/Format.h"
#include "framework/mvs/Contexts.h"
#include <gmock/gmock.h>

namespace GameLauncher {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class DottedGame : public BaseContext {};

class RedPointTest : public testing::Test {
protected:
    RedPointTest() {
        static const TypeList types{Declare<DottedGame>()};
        TypeRegistry::Add(types);
        auto game = Contexts::Restart<DottedGame>();
        game->AddModel<RedPointModel>();
        tree = game->GetModel<RedPointModel>();
    }

    void Watch(std::initializer_list<std::string> paths) {
        for (auto& path : paths)
            _watching +=
                tree->Regist(path, [this, path](int count) { _heard.push_back(Format("{}={}", path, count)); });
    }
    std::vector<std::string> Heard() { return std::exchange(_heard, {}); }

    static Ref<RedPointBehaviour> AddDot(const std::string& path, const std::string& context = "DottedGame") {
        auto dot = SceneObject::Create("RedDot")->Add<RedPointBehaviour>();
        dot->go_root = SceneObject::Create("Dot", dot->Owner());
        dot->txt_text = dot->go_root->Add<Text>();
        dot->ContextFullName = context;
        dot->SetTreeNode(path);
        return dot;
    }
    static std::string Look(Ref<RedPointBehaviour> dot) {
        return dot->go_root->ActiveSelf() ? dot->txt_text->GetText() : "off";
    }

    Held<RedPointModel> tree;

private:
    std::vector<std::string> _heard;
    // Declared after _heard, so the subscriptions go before the list that their receivers write
    // to.
    Subscriptions _watching;
};

TEST_F(RedPointTest, ChangesClimbFromChildToParent) {
    Watch({"A", "A.B", "A.C", "A..D", "A."});
    tree->SetRedShow("A.B", true);
    EXPECT_THAT(Heard(), ElementsAre("A.B=1", "A=1"));
    tree->Increment("A.C", 4);
    tree->Increment("A.C", -1);
    EXPECT_THAT(Heard(), ElementsAre("A.C=4", "A=5", "A.C=3", "A=4"));
    // The number is 3 already, so the change is 0, yet both nodes tell their count again.
    tree->SetRedNum("A.C", 3);
    EXPECT_THAT(Heard(), ElementsAre("A.C=3", "A=4"));
    // The path splits into "A", "" and "D". A now counts 1 + 3 + 2 = 6, while the watcher of "A."
    // hears nothing.
    tree->SetRedNum("A..D", 2);
    EXPECT_THAT(Heard(), ElementsAre("A..D=2", "A=6")) << "the node without a name counts, but tells nobody";
    tree->SetRedNum("", 7);
    EXPECT_THAT(Heard(), IsEmpty());

    auto root = tree->GetNode("A")->GetParent();
    EXPECT_EQ(root->GetNum(), 6);
    std::vector<Held<RedPointNode>> leaves;
    root->PairsChild(leaves);
    std::vector<std::string> paths;
    for (auto& leaf : leaves) paths.push_back(leaf->FullPath(root));
    // The nameless node is missing here because it has a child and so is no leaf.
    EXPECT_THAT(paths, ElementsAre("A.B", "A.C", "A..D"));
}

TEST_F(RedPointTest, ARemovedBranchTakesItsShareAlongAndAClearedOneKeepsIt) {
    tree->SetRedNum("A.B.C", 2);
    tree->SetRedNum("A.D", 1);
    Watch({"A", "A.B", "A.B.C"});
    tree->ClearNodeAndChildrens("A.B");
    EXPECT_THAT(Heard(), ElementsAre("A.B=0", "A.B.C=0"));
    // Clearing only sends out zeros: A still counts 2 + 1.
    EXPECT_EQ(tree->GetNode("A")->GetNum(), 3);

    // Removing a path that does not exist must not create the nodes on the way.
    tree->RemoveTreeNode("A.X.C");
    EXPECT_FALSE(tree->GetNode("A")->GetChild("X"));
    tree->RemoveTreeNode("A.B");
    EXPECT_THAT(Heard(), ElementsAre("A.B=0", "A.B.C=0", "A=1"));
    // GetNode makes a new branch here, which starts from 0 and not from the old 2.
    EXPECT_EQ(tree->GetNode("A.B.C")->GetNum(), 0);
}

// When the watcher is called, A already counts the 5. The removal takes them off again, and as the
// node is gone by then, a repeated call finds nothing to remove.
TEST_F(RedPointTest, AWatcherMayRemoveItsOwnNode) {
    auto removing = tree->Regist("A.B", [this](int) { tree->RemoveTreeNode("A.B"); });
    auto dot = AddDot("A");
    tree->SetRedNum("A.B", 5);
    EXPECT_EQ(tree->GetNode("A")->GetNum(), 0);
    EXPECT_EQ(Look(dot), "off");
}

TEST_F(RedPointTest, ADotFollowsItsNodeWhileItIsShown) {
    auto dot = AddDot("A");
    EXPECT_EQ(Look(dot), "off");
    tree->SetRedNum("A.B", 12);
    EXPECT_EQ(Look(dot), "12");
    dot->SetMaxNum(9);
    EXPECT_EQ(Look(dot), "9");

    dot->Owner()->SetActive(false);
    // The hidden dot keeps its old look, and catches up with the 3 when it is shown again.
    tree->SetRedNum("A.B", 3);
    EXPECT_EQ(Look(dot), "9");
    dot->Owner()->SetActive(true);
    EXPECT_EQ(Look(dot), "3");

    // The dot now follows C, so the change below A leaves it at 2.
    tree->GoWatchAndSet(dot->Owner(), "C", 2);
    tree->SetRedNum("A.B", 4);
    EXPECT_EQ(Look(dot), "2");
    // A transform is no RedPointBehaviour, so the one beside it is used. A keeps its count of 4,
    // which the dot takes over.
    tree->ComWatch(dot->GetTransform(), "A");
    EXPECT_EQ(Look(dot), "4");
    EXPECT_EQ(Look(AddDot("A", "NoSuchGame")), "off");
}

TEST_F(RedPointTest, SwitchedOffItCountsSilently) {
    auto dot = AddDot("A");
    tree->SetRedNum("A", 1);
    Watch({"A"});
    tree->SetSystemEnable(false, true);
    tree->SetRedNum("A", 2);
    EXPECT_EQ(Look(dot), "off");
    tree->SetSystemEnable(true, true);
    EXPECT_EQ(Look(dot), "2");
    // Neither the change nor the switching reaches a receiver; only the dots are refreshed.
    EXPECT_THAT(Heard(), IsEmpty());
}

} // namespace
} // namespace GameLauncher
