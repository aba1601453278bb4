/*
 * Reads the command line into Options and holds the help text that describes it. ParseOptions
 * walks the arguments once, writing over the defaults it was given, and passes values that need
 * checking to the small parsers for seeds, seconds and sizes. Each of these raises an Error that
 * quotes the text it couldn't use, so no half-read options are returned.
 */
#include "player/Options.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"

namespace Player {

namespace {

int64_t ParseSeed(const std::string& text) {
    if (auto seed = ParseInt64(text)) return *seed;
    throw Error(Format("The seed \"{}\" is no whole number", text));
}

double ParseSeconds(const std::string& text) {
    // An empty optional compares as less than 0, so text that is no number fails the same test as
    // a negative one, and the dereference is reached only with a value.
    if (auto seconds = ParseDouble(text); seconds >= 0) return *seconds;
    throw Error(Format("\"{}\" is no number of seconds", text));
}

} // namespace

// Written by hand beside ParseOptions: a new option needs a line here too, and 750x1624 repeats
// the defaults of DisplaySize.
const char* const Usage = R"(Usage: ./play [OPTION]...
Packs what has changed in the content, and opens a window with the games to choose from. Beside them is the side of the
host, the karaoke app that they live in. Escape is the back key.

  --headless              no window: takes a command a line on standard input ("help" lists them)
  --script FILE           no window: plays those commands from a file, and fails at the first error or logged error
  --measure               with --script: ends with what its frames cost, and the most memory that textures took
  --patience SECONDS      with --script: tries a command that fails again for so long, in the game's time
  --size WxH              the display, in pixels: 750x1624 unless this says otherwise; a window shrinks to fit
  --game NAME             goes straight into Zorvik, Tovrin, Quillmarsh, Voskar or TestGame, past the choice
  --language CODE         the host's language: zh, zh-tw, zh-hk, en, ja or ko; else the one that was chosen last
  --seed N                decides every chance: without it a window plays anew each time, and a script as with 1
  --offline               starts with the network off
  --start-panel           starts games from the developers' panel, past the host and its bridge
  --show PACKAGE/ADDRESS  shows this one layout
  --pack                  only packs the content and checks its layouts
  --content FOLDER        other sources than content/
  --packed FOLDER         where to pack them to
  --home FOLDER           where saves, caches and logs go: else ~/.local/share/ostrel, or without a window a temporary
                          folder. One player at a time can use it
  --help                  this text
)";

DisplaySize ParseDisplaySize(std::string_view text) {
    constexpr int MinSide = 16, MaxSide = 8192;
    auto sides = Split(text, 'x');
    auto side = [&](size_t index) {
        // Without exactly two sides, or with one that is no number, this gives 0, which is below
        // MinSide, so one check refuses them all. "750" has one side and fails; "0x10" fails on
        // its 0.
        int pixels = sides.size() == 2 ? ParseInt(sides[index]).value_or(0) : 0;
        if (pixels >= MinSide && pixels <= MaxSide) return pixels;
        throw Error(Format("\"{}\" is no size like 750x1624, with sides from {} to {}", text, MinSide, MaxSide));
    };
    return {side(0), side(1)};
}

Options ParseOptions(const std::vector<std::string>& arguments, Options options) {
    for (size_t i = 0; i < arguments.size(); ++i) {
        const std::string& name = arguments[i];
        // Moves i on to the value, so that the loop doesn't read it as an option. The name refers
        // to the earlier argument and still tells which option lacks its value when "--size" comes
        // last.
        auto value = [&] {
            if (++i == arguments.size()) throw Error(Format("{} needs a value", name));
            return arguments[i];
        };
        if (name == "--help")
            options.help = true;
        else if (name == "--headless")
            options.headless = true;
        else if (name == "--script")
            options.script = value();
        else if (name == "--measure")
            options.measure = true;
        else if (name == "--patience")
            options.patience = ParseSeconds(value());
        else if (name == "--pack")
            options.packOnly = true;
        else if (name == "--size")
            options.size = ParseDisplaySize(value());
        else if (name == "--game")
            options.game = value();
        else if (name == "--language")
            options.language = value();
        else if (name == "--seed")
            options.seed = ParseSeed(value());
        else if (name == "--offline")
            options.offline = true;
        else if (name == "--start-panel")
            options.startPanel = true;
        else if (name == "--show")
            options.show = value();
        else if (name == "--content")
            options.contentFolder = value();
        else if (name == "--packed")
            options.packedFolder = value();
        else if (name == "--home")
            options.homeFolder = value();
        else
            throw Error(Format("There is no option \"{}\"; --help lists them", name));
    }
    // Done after the loop, so a script runs without a window wherever it stands among the
    // arguments, and a --headless given without a script is kept.
    options.headless |= !options.script.empty();
    return options;
}

} // namespace Player
