/*
 * Tests opening, hiding, caching and removal by writing each hook call into one string and
 * comparing it with the expected order. The fixture builds a scene with Root and opens Home under
 * it, which already notes calls. A test therefore takes those away before it compares its own.
 * Through onCall a test can also act or fail inside a hook.
 */
#include "framework/view/ViewHelper.h"
#include "engine/assets/testing/MemoryPackage.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "framework/view/BaseScene.h"
#include "framework/view/GlobalView.h"
#include <gmock/gmock.h>

using namespace Orbel::Kit::View;
using testing::ElementsAre;

namespace {

std::string calls;
std::function<void(const std::string& call)> onCall;
// Empties the string as well, so each check sees just the calls since the last one.
std::string TakeCalls() { return std::exchange(calls, ""); }

struct Noting : BaseMediator {
    void Note(const char* hook) {
        auto call = TypeName(typeid(*this)) + "." + hook;
        // Noted before onCall runs, so nested calls follow in order and a hook that throws is
        // still listed.
        calls += call + " ";
        if (onCall) onCall(call);
    }
    void OnLoaded() override { Note("Loaded"); }
    void OnEnable() override { Note("Enable"); }
    void OnDisable() override { Note("Disable"); }
    void OnDestroy() override { Note("Destroy"); }
};

struct Root : Noting {
    void OnVisibleChanged(bool) override {}
};
struct Home : Noting {};
struct Shop : Noting {};
struct Widget : Noting {};
struct Lost : Noting {};
struct Stranger : Noting {};
// Declared as fullscreen below, yet it leaves its parent shown because CanHideParent is false. Its
// closing transition ends when a test calls finishClosing.
struct Popup : Noting {
    std::function<void()> finishClosing;
    bool CanHideParent(Held<BaseMediator>) override { return false; }
    void OutTransaction(Held<BaseMediator>, std::function<void()> complete) override { finishClosing = complete; }
};
struct ShopView : BaseView {};

struct Views : testing::Test {
    void SetUp() override {
        // Three classes are there to fail: Widget is not declared at all, Lost names a layout that
        // was not added, and Stranger a package that was not made.
        static const TypeList types{
            Declare<Home>(ViewInfoAttribute{"Screen"}),
            Declare<Shop>(ViewInfoAttribute{"Screen", &TypeOf<ShopView>(), true, "Common", true}),
            Declare<Popup>(ViewInfoAttribute{"Screen", nullptr, true}), Declare<Lost>(ViewInfoAttribute{"Nowhere"}),
            Declare<Stranger>(ViewInfoAttribute{"Screen", nullptr, false, "Unknown"})};
        TypeRegistry::Add(types);
        Testing::MemoryPackage("Common").Add("Screen", std::make_shared<Template>("Screen")).MakeDefault();
        scene = SceneObject::Create("Scene");
        scene->Add<BaseScene<Root>>();
        // Adding the component has already run Awake, which recorded the mediator.
        root = ViewHelper::GetMediator<Root>();
        home = ViewHelper::LoadSubView<Root, Home>();
    }
    void TearDown() override {
        // Cleared before the shutdown, which runs hooks, as the function may refer to locals of a
        // test that has ended. The calls those hooks note are dropped last.
        onCall = nullptr;
        frame.Shutdown();
        calls.clear();
    }

    // Stands for a view built into its parent's layout. It is not recorded, so GetMediator does
    // not find it.
    Held<Widget> ConnectWidget(Held<BaseMediator> parent) {
        auto view = SceneObject::Create("Widget", parent->ViewObject())->Add<BaseView>();
        return ViewHelper::ConnectMediator<Widget>(parent, view);
    }

    Testing::LogCapture log;
    Ref<SceneObject> scene;
    Held<Root> root;
    Held<Home> home;
};

} // namespace

TEST_F(Views, AScreenIsHiddenByASecondWhichClosesAndComesBackFromTheCache) {
    ConnectWidget(home);
    EXPECT_EQ(TakeCalls(), "Root.Loaded Root.Enable Home.Loaded Home.Enable Widget.Loaded Widget.Enable ");

    auto shop = ViewHelper::LoadSubView<Shop>(home);
    auto view = shop->GetView<ShopView>();
    auto token = shop->Token();
    // Home is hidden after Shop is enabled, and the Widget inside it follows.
    EXPECT_EQ(TakeCalls(), "Shop.Loaded Shop.Enable Home.Disable Widget.Disable ");
    EXPECT_TRUE(shop->IsFullscreenView() && !home->ViewObject()->ActiveSelf());
    // Shop's object lies beside Home's, not in it, so hiding Home does not hide Shop.
    EXPECT_THAT(scene->Children(), ElementsAre(home->ViewObject(), view->Owner()));

    ViewHelper::Remove<Shop>(false);
    // On the way back the parent is shown first, before the closing view is disabled. OnDestroy
    // runs although the mediator just goes to the cache.
    EXPECT_EQ(TakeCalls(), "Home.Enable Widget.Enable Shop.Disable Shop.Destroy ");
    EXPECT_TRUE(token.IsCancelled());
    EXPECT_FALSE(ViewHelper::GetMediator<Shop>() || view->Owner()->Parent() || view->Owner()->ActiveSelf());

    // Opened under another parent this time. The mediator and view are the same, but OnLoaded runs
    // again and the token is a new one.
    EXPECT_EQ(ViewHelper::LoadSubView<Shop>(root), shop);
    EXPECT_EQ(TakeCalls(), "Shop.Loaded Shop.Enable Root.Disable ");
    EXPECT_TRUE(shop->GetView<ShopView>() == view && view->Owner()->ActiveInScene());
    EXPECT_FALSE(shop->Token().IsCancelled());
}

TEST_F(Views, OpeningWhatIsOpenBringsItToTheFrontWithTheNewVisibility) {
    auto popup = ViewHelper::LoadSubView<Popup>(root);
    TakeCalls();
    EXPECT_EQ(ViewHelper::LoadSubView<Home>(root, {.defaultVisible = false}), home);
    EXPECT_EQ(TakeCalls(), "Home.Disable ");
    // The last child is in front: Home lay before Popup and has moved behind it in the list.
    EXPECT_THAT(scene->Children(), ElementsAre(popup->ViewObject(), home->ViewObject()));
    EXPECT_EQ(ViewHelper::GetMediators<Home>().size(), 1u);
}

TEST_F(Views, AScreenThatIsOpenedAgainInTheFrameInWhichItsObjectGoesLives) {
    Destroy(home->ViewObject());
    auto again = ViewHelper::LoadSubView<Home>(root);
    TakeCalls();
    // Destroy takes effect at the end of the frame, so the old object goes here. The empty list of
    // calls shows that the new view was not touched.
    Testing::StepFrames(2);
    EXPECT_TRUE(again->Visible() && again->ViewObject());
    EXPECT_EQ(ViewHelper::GetMediator<Home>(), again);
    EXPECT_EQ(TakeCalls(), "");
}

TEST_F(Views, AnAsynchronousOpeningEndsItsTaskBeforeItsHandlers) {
    auto shop = ViewHelper::LoadSubView<Shop>(home, {.bAsync = true});
    auto task = shop->ToTask();
    bool taskFirst = false;
    // The handler notes whether the task had already succeeded when it was called.
    auto completion = shop->Complete([&](BaseMediator&) { taskFirst = task.Succeeded(); });
    EXPECT_FALSE(shop->ViewBehaviour() || task.Finished());
    EXPECT_TRUE(ViewHelper::IsLoading());
    Testing::Await(task);
    EXPECT_TRUE(taskFirst && shop->Visible() && !home->Visible());
    EXPECT_FALSE(ViewHelper::IsLoading());
}

TEST_F(Views, AnOpenViewGoesWithWhatItWasLastOpenedFor) {
    CancellationSource first, second;
    ViewHelper::LoadSubView<Shop>(home, {.token = first.Token()});
    auto shop = ViewHelper::LoadSubView<Shop>(home, {.token = second.Token()});
    // The second opening replaced the first token, so this must not close Shop.
    first.Cancel();
    EXPECT_TRUE(shop->Visible());
    second.Cancel();
    EXPECT_FALSE(ViewHelper::GetMediator<Shop>());
    EXPECT_TRUE(home->Visible());
    EXPECT_FALSE(ViewHelper::LoadSubView<Shop>(home, {.token = second.Token()}));
}

TEST_F(Views, CancellingDuringTheLoadDestroysTheHalfOpenedView) {
    CancellationSource source;
    auto task = ViewHelper::LoadSubView<Shop>(home, {.bAsync = true, .token = source.Token()})->ToTask();
    TakeCalls();
    source.Cancel();
    // Gives the load time to finish, which must not bring the view back.
    Testing::StepFrames(3);
    // OnLoaded has not run, so there is no OnDestroy to match it.
    EXPECT_EQ(TakeCalls(), "Shop.Disable ");
    EXPECT_EQ(task.Status(), TaskStatus::Cancelled);
    EXPECT_FALSE(ViewHelper::LoadSubView<Shop>(home, {.bAsync = true, .token = source.Token()}));
    EXPECT_EQ(home->SubViewsCount(), 0);
    EXPECT_EQ(scene->ChildCount(), 1);
}

TEST_F(Views, ALoadThatEndsInTheCacheMakesItsViewAtTheNextOpening) {
    auto shop = ViewHelper::LoadSubView<Shop>(home, {.bAsync = true});
    ViewHelper::Remove(shop, false);
    // The load ends while the mediator has no parent, and so makes no view.
    EXPECT_TRUE(Testing::StepUntil([&] { return log.Contains("OnLoadComplete: Shop Parent is Null!"); }));
    EXPECT_FALSE(shop->ViewBehaviour());
    EXPECT_EQ(ViewHelper::LoadSubView<Shop>(home, {.bAsync = true}), shop);
    // No frame is stepped before this check, as the template was loaded while the mediator was in
    // the cache.
    EXPECT_TRUE(shop->Visible());
}

TEST_F(Views, WhatCannotBeOpenedLeavesNothingBehind) {
    EXPECT_FALSE(ViewHelper::LoadSubView<Widget>(home));
    EXPECT_THROW(ViewHelper::LoadSubView<Stranger>(home), Error);
    EXPECT_FALSE(ViewHelper::LoadSubView<Lost>(home));
    // An asynchronous opening returns its mediator before the layout is found missing, so the
    // failure shows in the task instead of an empty result.
    EXPECT_THROW(Testing::Await(ViewHelper::LoadSubView<Lost>(home, {.bAsync = true})->ToTask()), CancelledError);
    // One for each way of opening.
    EXPECT_EQ(log.Count("Lost cannot be opened"), 2);
    EXPECT_EQ(home->SubViewsCount(), 0);
    EXPECT_FALSE(ViewHelper::GetMediator<Lost>() || ViewHelper::GetMediator<Stranger>());
}

TEST_F(Views, AViewThatRemovesItselfWhileLoadingDoesNotHideItsParent) {
    onCall = [](auto& call) {
        if (call == "Shop.Loaded") ViewHelper::Remove<Shop>();
    };
    TakeCalls();
    // The mediator is returned although it removed itself, and showing it then has no effect.
    // Home.Disable must be missing from the calls.
    ViewHelper::LoadSubView<Shop>(home)->SetVisible(true);
    EXPECT_EQ(TakeCalls(), "Shop.Loaded Shop.Disable Shop.Destroy ");
    EXPECT_TRUE(home->Visible());
}

TEST_F(Views, AWidgetCannotBeShownAgainWhileItIsBeingRemoved) {
    auto widget = ConnectWidget(home);
    // Tries at two moments: when the token is cancelled, and below from inside each hook. Neither
    // may lead to Widget.Enable.
    auto resumed = widget->Token().Register([&] { widget->SetVisible(true); });
    onCall = [&](auto&) { widget->SetVisible(true); };
    TakeCalls();
    ViewHelper::Remove(widget);
    EXPECT_EQ(TakeCalls(), "Widget.Disable Widget.Destroy ");
}

TEST_F(Views, AParentThatReopensTheClosingViewIsNotLeftHiddenBehindNothing) {
    ViewHelper::LoadSubView<Shop>(home);
    // waiting falls from 1 to 0 at the first Home.Enable, so later ones open nothing. That first
    // call comes while Shop is still being removed.
    onCall = [&, waiting = 1](auto& call) mutable {
        if (call == "Home.Enable" && waiting-- > 0) ViewHelper::LoadSubView<Shop>(home);
    };
    ViewHelper::Remove<Shop>();
    EXPECT_EQ(home->SubViewsCount(), 0);
    EXPECT_TRUE(home->Visible());
}

TEST_F(Views, AViewLoadedHiddenIsDisabledAndAHiddenWidgetLoadsWhenItIsFirstShown) {
    TakeCalls();
    auto popup = ViewHelper::LoadSubView<Popup>(home, {.defaultVisible = false});
    EXPECT_EQ(TakeCalls(), "Popup.Loaded Popup.Disable ");
    auto view = SceneObject::Create("Widget", home->ViewObject())->Add<BaseView>();
    auto widget = ViewHelper::ConnectMediator<Widget>(home, view, false, false);
    // A bound view that starts hidden puts OnLoaded off until it is shown, whereas the loaded
    // Popup ran it at once.
    EXPECT_EQ(TakeCalls(), "Widget.Disable ");
    EXPECT_FALSE(popup->ViewObject()->ActiveSelf() || view->Owner()->ActiveSelf());
    widget->SetVisible(true);
    EXPECT_EQ(TakeCalls(), "Widget.Loaded Widget.Enable ");
}

TEST_F(Views, ViewsGoUnderTheNearestNodeParentAndTheirParentsHidingLeavesThemShown) {
    auto layer = SceneObject::Create("Layer", scene);
    home->SetNodeParent(layer->GetTransform());
    auto popup = ViewHelper::LoadSubView<Popup>(home);
    auto shop = ViewHelper::LoadSubView<Shop>(popup);
    // Popup has no node parent of its own, so Shop goes up to Home's and lands beside Popup in the
    // layer.
    EXPECT_THAT(layer->Children(), ElementsAre(popup->ViewObject(), shop->ViewObject()));
    TakeCalls();
    home->SetVisible(false);
    // Popup and Shop lie in the layer, outside Home's object, so they are not disabled with it.
    EXPECT_EQ(TakeCalls(), "Home.Disable ");
    home->SetVisible(true);
    ViewHelper::RemoveAllSubView(popup);
    // Popup is shown again after Shop is gone, while a single Remove shows the parent first.
    EXPECT_EQ(TakeCalls(), "Home.Enable Shop.Disable Shop.Destroy Popup.Enable ");
}

TEST_F(Views, RemovalGoesDeepestAndNewestFirstAndIsCompletedWhenAHookFails) {
    ViewHelper::LoadSubView<Popup>(home);
    ConnectWidget(ViewHelper::LoadSubView<Shop>(home));
    onCall = [](auto& call) {
        if (call == "Shop.Disable") throw Error("broken");
    };
    TakeCalls();
    EXPECT_THROW(ViewHelper::Remove(home), Error);
    // Shop was opened last and goes before Popup, but after the Widget inside it. Home.Disable is
    // missing because Shop had already hidden Home. The error from Shop.Disable comes out after
    // everything is removed.
    EXPECT_EQ(TakeCalls(),
              "Widget.Disable Widget.Destroy Shop.Disable Shop.Destroy Popup.Disable Popup.Destroy Home.Destroy ");
    EXPECT_EQ(scene->ChildCount(), 0);
}

TEST_F(Views, AClosingTransitionKeepsTheViewUntilItCallsBack) {
    auto popup = ViewHelper::LoadSubWithTransaction<Popup>(home);
    ViewHelper::RemoveSubViewWithTransaction<Home, Popup>();
    // The removal has been asked for, but Popup has just stored the callback.
    EXPECT_TRUE(popup->Visible() && home->Visible());
    popup->finishClosing();
    EXPECT_FALSE(popup->ViewBehaviour());
}

TEST_F(Views, AViewDestroyedByTheEngineTakesItsMediatorAlong) {
    auto shop = ViewHelper::LoadSubView<Shop>(home);
    TakeCalls();
    DestroyNow(shop->ViewObject());
    EXPECT_EQ(TakeCalls(), "Home.Enable Shop.Disable Shop.Destroy ");
    DestroyNow(scene);
    // Home goes before Root, which is disabled first but destroyed last.
    EXPECT_EQ(TakeCalls(), "Root.Disable Home.Disable Home.Destroy Root.Destroy ");
    EXPECT_FALSE(ViewHelper::GetMediator<Root>() || ViewHelper::GetMediator<Home>());
}

TEST_F(Views, ConnectingRefusesOpenedViewsAndThoseOfAnotherParent) {
    // Home was opened from a template, so it cannot be connected like a view of the scene.
    EXPECT_THAT([&] { ViewHelper::ConnectMediator<Home>(root, home->ViewBehaviour()); },
                testing::ThrowsMessage<Error>(testing::HasSubstr("MonoView=False")));
    auto widget = ConnectWidget(home);
    // The view already has its mediator, which is moved from Home to Root and not made anew.
    ViewHelper::ConnectMediator<Widget>(root, widget->ViewBehaviour());
    EXPECT_TRUE(log.Contains("AddSubView Parent Changed From: Home To:Root !"));

    ViewHelper::Remove(widget, false);
    // The view keeps its mediator while that is in the cache, so connecting finds the same one.
    EXPECT_EQ(ViewHelper::ConnectMediator<Widget>(root, widget->ViewBehaviour()), widget);
    EXPECT_TRUE(widget->Visible() && widget->Parent() == root);
}

TEST_F(Views, TheSweepDestroysOpenAndCachedViewsAndLeavesTheScenesObjects) {
    auto global = GlobalView::Instance();
    auto cached = ViewHelper::LoadSubView<Shop>(home);
    ViewHelper::Remove(cached, false);
    TakeCalls();
    ViewHelper::DestroyAllCacheAndInstance();
    // Shop is missing from the calls because its OnDestroy ran when it went to the cache. Its view
    // is destroyed all the same.
    EXPECT_EQ(TakeCalls(), "Home.Disable Home.Destroy Root.Disable Root.Destroy ");
    EXPECT_FALSE(global || cached->ViewBehaviour() || home->ViewBehaviour() || ViewHelper::GetMediator<Root>());
    // Root was bound to a component of the scene, so its object stays.
    EXPECT_TRUE(scene);
}
