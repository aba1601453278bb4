/*
 * Boots the launcher with the real viewer and plays the host for it. The Android class is replaced
 * by one that turns each call into a line in reports, and the listener which the viewer hands over
 * in "initialize" carries the commands of Send. Start or Open therefore has to come before Send.
 * The free functions look into the running scene and need an open viewer too.
 */
#pragma once
#include "VoskarApp/Scripts/VoskarClick.h"
#include "VoskarApp/Scripts/VoskarTypes.h"
#include "engine/core/Json.h"
#include "engine/core/Strings.h"
#include "engine/io/Files.h"
#include "engine/scene/Scenes.h"
#include "engine/testing/Folders.h"
#include "engine/ui/input/Input.h"
#include "foundation/TextOf.h"
#include "setup/testing/LauncherFixture.h"

namespace Voskar {

// Null while no viewer is open; the helpers below use the result unchecked.
inline Ref<SceneObject> Root() {
    auto click = Scenes::Find<VoskarClick>();
    return click ? click->Owner() : nullptr;
}
inline Ref<SceneObject> Part(const std::string& name) { return Root()->Find("voskar/" + name); }
inline Vec3 Angles() { return Root()->GetTransform()->LocalEulerAngles(); }
inline Vec2 PointOn(const std::string& tooth) {
    // Aims a little above the tooth's origin, measured in the tooth's own space, so it follows the
    // model's pose.
    return Camera::Main()->WorldToScreen(Part(tooth)->GetTransform()->ToWorld({0, 0.2, 0}));
}

// Judged by the head's actual angle and not by the animator's parameter, so it turns over during
// the movement.
inline bool IsShut() { return Part("head")->GetTransform()->LocalEulerAngles().x < 10; }
inline bool IsDown(const std::string& tooth) { return Part(tooth)->GetTransform()->LocalPosition().y < 0.5; }

// The real viewer and the real toy, against a plug-in that only notes what it is told.
class VoskarFixture : public LauncherFixture {
protected:
    using Lines = std::vector<std::string>;

    VoskarFixture() {
        TypeRegistry::Add(VoskarTypes());
        world.host.startParameters.erase("Voskar");
        world.host.registry.Remove(VoskarAndroidBridge::AndroidClassName);
        // Each start of the viewer replaces the listener, so Send reaches the one opened last.
        world.host.registry.Objects(VoskarAndroidBridge::AndroidClassName).Add("initialize", [this](Listener given) {
            listener = given.proxy;
            Hear("initialize", {});
        });
        using Words = std::string;
        // The types given to Note have to match the arguments with which the viewer calls each
        // method.
        for (auto method : {"onLoadFailed", "onElementClicked", "onTouchModelTransformChanged", "onRotateStarted",
                            "onRotateFinished", "onRotateCanceled"})
            Note<Words>(method);
        for (auto method : {"onLoadSucceed", "onAnimatorStarted", "onRotating"}) Note<Words, Words>(method);
        Note<Words, bool, Words>("onAnimatorFinished");
        Note<float, float, Words>("provideModelRotateXY");
        Note<>("release");
        // Comes last, so the launcher boots with the replaced class already registered.
        BootLauncher();
    }

    static std::string ToyPath() { return Testing::SourceFolder() + "/content/StandIns/loose/voskar.gltf"; }
    static std::string Parameters(const std::string& path, Json matrix = {}) {
        return Json(Json::Object{{"filePath", path}, {"modeMatrix", matrix}}).Write();
    }

    // Returns when the load has been reported, whether it succeeded or not.
    void Start(const std::string& extra) {
        // Cleared first, or the wait below would end on the report of an earlier load.
        reports.clear();
        world.host.StartGame("Voskar", extra);
        if (!Testing::StepUntil([&] { return Heard("onLoadSucceed") || Heard("onLoadFailed"); }))
            throw Error("The viewer has reported nothing: " + testing::PrintToString(log.Errors()));
    }
    void Open() {
        Start(Parameters(ToyPath()));
        reports.clear();
    }
    void Close() {
        world.host.CloseGame("Voskar");
        // Leaves the close a few frames to finish before a test looks at the result.
        Testing::StepFrames(5);
    }

    template <class... A> void Send(std::string method, A... arguments) {
        listener->Invoke(method, {HostValue(arguments)...});
    }
    // Compares only the beginning, so a method's name is enough whatever its arguments.
    bool Heard(std::string_view start) const {
        return std::ranges::any_of(reports, [&](auto& report) { return report.starts_with(start); });
    }
    Lines Take() { return std::exchange(reports, {}); }

    // One frame for each step.
    static void Drag(Vec2 at, std::vector<Vec2> steps) {
        Input::Feed::Press(at);
        // The press gets a frame of its own, so the first step is seen as a move from it.
        Testing::StepFrames(1);
        for (Vec2 step : steps) {
            // Steps are relative to the last position: {40, 8} and {1, 0} end 41 and 8 pixels from
            // the press.
            Input::Feed::Move(at += step);
            Testing::StepFrames(1);
        }
        Input::Feed::Release(at);
        Testing::StepFrames(2);
    }
    static void Tap(Vec2 at) { Drag(at, {}); }

    std::shared_ptr<HostProxy> listener;
    // Each is the method and its arguments, with spaces between them.
    Lines reports;
    // Runs inside each report, with the method's name.
    std::function<void(const std::string&)> answer;

private:
    struct Listener {
        static constexpr std::string_view Interface = "com.zv.libostrel.callback.IAppToOstrelVoskar";
        std::shared_ptr<HostProxy> proxy;
    };

    template <class... A> void Note(std::string method) {
        world.host.registry.Objects(VoskarAndroidBridge::AndroidClassName).Add(method, [this, method](A... arguments) {
            Hear(method, {TextOf(arguments)...});
        });
    }
    void Hear(const std::string& method, Lines words) {
        words.insert(words.begin(), method);
        reports.push_back(Join(words, " "));
        // Runs after the line is stored, so reports caused by the answer follow the one it
        // answers.
        if (answer) answer(method);
    }
};

} // namespace Voskar
