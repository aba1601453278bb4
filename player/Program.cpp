#include "player/Program.h"
#include "engine/assets/packing/PackContent.h"
#include "engine/core/Format.h"
#include "engine/media/SoundOutput.h"
#include "engine/render/Screen.h"
#include "engine/tasks/Frame.h"
#include "player/Boot.h"
#include "player/HostConsoleCommands.h"
#include "player/ScreenCommands.h"
#include "player/Window.h"
#include <ostream>

namespace Player {

namespace {

PackReport Pack(const Options& options, std::ostream& errors) {
    PackReport report = PackContent({options.contentFolder, options.packedFolder});
    for (auto& error : report.errors) errors << error << '\n';
    return report;
}

Subscription ShutDownAtEnd() {
    return Subscription([] { frame.Shutdown(); });
}

void RunHeadless(const Options& options, std::istream& in, std::ostream& out) {
    StandIns::World world({.contentFolder = options.packedFolder});
    Console console;
    auto running = ShutDownAtEnd();
    ScriptClock clock;
    DisplaySize size = options.size.value_or(DisplaySize{});
    Screen::SetSize(size.width, size.height);
    AddScreenCommands(console, clock);
    AddHostCommands(console, world.host, clock);
    Boot(options, world);
    clock.Step(0);
    console.Serve(in, out);
}

void RunInWindow(const Options& options) {
    StandIns::World world({.contentFolder = options.packedFolder});
    Window window(options.size);
    // Before the window closes, since textures go with its context.
    auto running = ShutDownAtEnd();
    SoundOutput::Open();
    Boot(options, world);
    window.Run();
}

} // namespace

int Run(const Options& options, std::istream& in, std::ostream& out, std::ostream& errors) try {
    if (options.help) {
        out << Usage;
        return 0;
    }
    AddTypes();
    PackReport report = Pack(options, errors);
    if (options.packOnly) {
        out << Format("{} assets, {} files made, {} errors\n", report.assets, report.filesMade, report.errors.size());
        return report.errors.empty() ? 0 : 1;
    }
    options.headless ? RunHeadless(options, in, out) : RunInWindow(options);
    return 0;
} catch (const std::exception& error) {
    errors << error.what() << '\n';
    return 1;
}

} // namespace Player
