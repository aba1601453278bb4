/*
 * Turns typed console commands into touches, strokes and key strikes of a Hand, and into pictures
 * and listings of the screen. A touch or key action first reads its arguments, where an unfit
 * number or place raises an Error, and then makes one call on the hand. Typed points count down
 * from the upper left corner while the engine's y counts up, so a point is flipped on its way in.
 * The registered functions keep references to the hand and the host, which must outlive the
 * console's use of them.
 */
#include "player/ScreenCommands.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/io/Files.h"
#include "engine/media/Pictures.h"
#include "engine/render/Screen.h"
#include "setup/hand/VisibleObjects.h"

namespace Player {
namespace {

// On a display 2000 high, a typed y of 300 becomes 1700. Nothing is checked here, so the later
// points of a stroke may lie outside the display.
Vec2 ScreenPoint(double x, double y) { return {float(x), float(Screen::Height() - y)}; }

// The range is half open: with a width of 1080, an x of 1079 passes and 1080 raises an Error.
Vec2 PointOnDisplay(double x, double y) {
    if (x < 0 || y < 0 || x >= Screen::Width() || y >= Screen::Height())
        throw Error(Format("{} {} is outside the display of {}x{}", x, y, Screen::Width(), Screen::Height()));
    // The top row of pixels would else lie on the screen's edge, which belongs to no rectangle.
    return ScreenPoint(x, std::max(y, 0.5));
}

// Both ends are allowed, 0 as well as 3600.
double Duration(double seconds) {
    constexpr int Longest = 3600;
    if (seconds < 0 || seconds > Longest) throw Error(Format("SECONDS must be from 0 to {}", Longest));
    return seconds;
}

// Two words of which the first is a number are a point; all else is a single name or text, which
// may have several words. A label of two words that begins with a number is therefore read as a
// point.
Place OnePlace(const Arguments& arguments) {
    auto& words = arguments.Words();
    if (words.size() != 2 || !ParseDouble(words[0])) return arguments.Unquoted();
    auto numbers = arguments.Numbers(2);
    return PointOnDisplay(numbers[0], numbers[1]);
}

struct Stroke {
    std::vector<Place> path;
    double seconds;
};

// Places and then the time. Two numbers in a row are a point; only one at which the finger comes down must lie on the
// display.
Stroke ReadStroke(const Arguments& arguments, bool comesDown) {
    auto words = arguments.QuotedWords();
    // Looks at `words` when it is called, so after the pop_back the time cannot pass for a missing
    // y. An index past the end, such as size() - 1 when there are no words, hands Number a literal
    // instead of reading outside the vector.
    auto number = [&](size_t index) { return arguments.Number(index < words.size() ? words[index] : ""); };
    Stroke stroke{.seconds = Duration(number(words.size() - 1))};
    words.pop_back();
    // `drag 100 200 Play 300 -50 1.5` gives a checked point, a name and an unchecked point above
    // the display, to be passed in 1.5 seconds.
    for (size_t i = 0; i < words.size(); ++i) {
        if (!ParseDouble(words[i])) {
            stroke.path.emplace_back(words[i]);
            continue;
        }
        auto toPoint = comesDown && i == 0 ? PointOnDisplay : ScreenPoint;
        stroke.path.emplace_back(toPoint(number(i), number(i + 1)));
        // Steps over the y, which the point has used up along with its x.
        ++i;
    }
    // A drag needs a start and a goal, so `drag 100 200 1` is rejected. A slide starts where the
    // finger already is, and one place will do.
    if (stroke.path.size() < (comesDown ? 2 : 1)) arguments.Reject();
    return stroke;
}

void AddFingerCommands(Console& console, Hand& hand) {
    console.AddAction("tap X Y | NAME | TEXT", "taps a point, from the upper left, or what has this name or text",
                      [&hand](const Arguments& arguments) { hand.Tap(OnePlace(arguments)); });
    console.AddAction("drag PLACE PLACE... SECONDS", "moves a finger along a path; a place is X Y, NAME or \"TEXT\"",
                      [&hand](const Arguments& arguments) {
                          auto [path, seconds] = ReadStroke(arguments, true);
                          hand.Drag(path, seconds);
                      });
    console.AddAction("press X Y | NAME | TEXT", "puts the finger down and keeps it there",
                      [&hand](const Arguments& arguments) { hand.Press(OnePlace(arguments)); });
    console.AddAction("slide PLACE... SECONDS", "moves the finger that is down", [&hand](const Arguments& arguments) {
        auto [path, seconds] = ReadStroke(arguments, false);
        hand.Slide(path, seconds);
    });
    console.AddAction("lift", "lifts it", [&hand](const Arguments& arguments) {
        arguments.ExpectNone();
        hand.Lift();
    });
}

void AddKeyCommands(Console& console, Hand& hand) {
    console.AddAction("type TEXT", "types into the field that has the keyboard",
                      [&hand](const Arguments& arguments) { hand.Type(arguments.Text()); });
    console.AddAction("key NAME", "strikes a key: Backspace, Return, LeftArrow, A",
                      [&hand](const Arguments& arguments) {
                          auto key = ParseEnum<KeyCode>(arguments.Text(), Case::Ignore);
                          // Must come before the dereference: an unknown name leaves `key` empty.
                          if (!key) throw Error(Format("there is no key \"{}\"", arguments.Text()));
                          hand.Strike(*key);
                      });
    console.AddAction("back", "strikes the back key", [&hand](const Arguments& arguments) {
        arguments.ExpectNone();
        // The window maps the system's back key to the same code.
        hand.Strike(KeyCode::Escape);
    });
}

} // namespace

void AddScreenCommands(Console& console, StandIns::HostApp& host, Hand& hand) {
    console.AddAction("step SECONDS", "lets time pass; besides this, only drags, checks and play do",
                      [&hand](const Arguments& arguments) { hand.Wait(Duration(arguments.Numbers(1)[0])); });
    AddFingerCommands(console, hand);
    AddKeyCommands(console, hand);
    // The captured parameters are references themselves, so the action reaches the caller's host
    // and hand long after this function has returned.
    console.AddAction("random SECONDS", "taps and drags whatever is visible, and starts a game again that it has left",
                      [&](const Arguments& arguments) { PlayAtRandom(hand, host, Duration(arguments.Numbers(1)[0])); });
    console.AddAction("shot FILE.png", "saves a picture of the display", [](const Arguments& arguments) {
        // Checked before anything is written, as the content is PNG whatever the name says. The
        // case counts: `A.PNG` is rejected.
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
