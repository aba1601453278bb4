#include "player/ScreenCommands.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/io/Files.h"
#include "engine/media/Pictures.h"
#include "engine/render/Screen.h"
#include "engine/ui/input/Gestures.h"
#include "player/VisibleObjects.h"

namespace Player {
namespace {

Vec2 ScreenPoint(double x, double y) { return {float(x), float(Screen::Height() - y)}; }

Vec2 PointOnDisplay(double x, double y) {
    if (x < 0 || y < 0 || x >= Screen::Width() || y >= Screen::Height())
        throw Error(Format("{} {} is outside the display of {}x{}", x, y, Screen::Width(), Screen::Height()));
    // The top row of pixels would else lie on the screen's edge, which belongs to no rectangle.
    return ScreenPoint(x, std::max(y, 0.5));
}

double Duration(double seconds) {
    constexpr int Longest = 3600;
    if (seconds < 0 || seconds > Longest) throw Error(Format("SECONDS must be from 0 to {}", Longest));
    return seconds;
}

Vec2 TapPoint(const Arguments& arguments) {
    auto& words = arguments.Words();
    if (words.size() == 2 && ParseDouble(words[0])) {
        auto numbers = arguments.Numbers(2);
        return PointOnDisplay(numbers[0], numbers[1]);
    }
    return WhereToTap(arguments.Unquoted());
}

} // namespace

void AddScreenCommands(Console& console, ScriptClock& clock) {
    Gestures::Stepper step = [&clock](double seconds) { clock.Step(seconds); };

    console.AddAction("step SECONDS", "lets time pass; besides this, only drags and checks do",
                      [&clock](const Arguments& arguments) { clock.Pass(Duration(arguments.Numbers(1)[0])); });
    console.AddAction("tap X Y | NAME | TEXT", "taps a point, from the upper left, or what has this name or text",
                      [step](const Arguments& arguments) { Gestures::Tap(TapPoint(arguments), step); });
    console.AddAction("drag X1 Y1 X2 Y2 SECONDS", "moves a finger at an even speed",
                      [step](const Arguments& arguments) {
                          auto n = arguments.Numbers(5);
                          Gestures::Drag(PointOnDisplay(n[0], n[1]), ScreenPoint(n[2], n[3]), Duration(n[4]), step);
                      });
    console.AddAction("type TEXT", "types into the field that has the keyboard",
                      [step](const Arguments& arguments) { Gestures::Type(arguments.Text(), step); });
    console.AddAction("key NAME", "strikes a key: Backspace, Return, LeftArrow, A", [step](const Arguments& arguments) {
        auto key = ParseEnum<KeyCode>(arguments.Text(), Case::Ignore);
        if (!key) throw Error(Format("there is no key \"{}\"", arguments.Text()));
        Gestures::Strike(*key, step);
    });
    console.AddAction("back", "strikes the back key", [step](const Arguments& arguments) {
        arguments.ExpectNone();
        Gestures::Strike(KeyCode::Escape, step);
    });
    console.AddAction("shot FILE.png", "saves a picture of the display", [](const Arguments& arguments) {
        if (!arguments.Text().ends_with(".png")) arguments.Reject();
        Files::Write(arguments.Text(), EncodePng(Screen::Capture()));
    });
    console.AddListing("tree", "lists what can be seen: name [x y width height] \"text\"",
                       [](const Arguments& arguments) {
                           arguments.ExpectNone();
                           return DescribeVisibleObjects();
                       });
}

} // namespace Player
