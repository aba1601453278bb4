/*
 * Packs the content and then runs the player in one of three ways: a script, a console on the
 * given streams, or a window. Run picks the way after it has set the home folder, taken the lock
 * and called AddTypes. A script and a console share RunHeadless, which builds the world, a script
 * clock and the commands, boots, and passes control to a callback; a window builds its own world
 * and runs its own loop. In both, objects declared later are destroyed first, and the frame's
 * shutdown relies on that order.
 */
#include "player/Program.h"
#include "Quillmarsh/Moves/RecordDifferences.h"
#include "Tovrin/Moves/RecordDifferences.h"
#include "Zorvik/Moves/RecordDifferences.h"
#include "engine/assets/packing/PackContent.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/io/Application.h"
#include "engine/io/DateTime.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/io/SystemClock.h"
#include "engine/media/SoundOutput.h"
#include "engine/render/Screen.h"
#include "engine/tasks/Frame.h"
#include "player/Boot.h"
#include "player/CheckCommands.h"
#include "player/FrameMeter.h"
#include "player/ScreenCommands.h"
#include "player/Script.h"
#include "player/Window.h"
#include "player/host/HostConsole.h"
#include "player/host/HostViews.h"
#include "player/moves/QuillmarshMoves.h"
#include "player/moves/TovrinMoves.h"
#include "player/moves/VoskarMoves.h"
#include "player/moves/ZorvikMoves.h"
#include "setup/hand/VisibleObjects.h"
#include <ostream>

namespace Player {
namespace {

// A line for each package, which is written over until the package is done.
void ShowProgress(const PackProgress& progress, std::ostream& terminal) {
    // A report of 0 of 2 files leaves the cursor on the line for the next one to cover; 2 of 2
    // ends it with a line break.
    terminal << Format("\rPacking the content [{}/{}] {}: {} of {} files", progress.packageNumber, progress.packages,
                       progress.package, progress.filesMade, progress.filesDue)
             << (progress.filesMade == progress.filesDue ? "\n" : "") << std::flush;
}

PackReport Pack(const Options& options, std::ostream& errors) {
    PackOptions packing{options.contentFolder, options.packedFolder};
    // Only for a terminal: in a redirected stream the carriage returns would stay between the
    // errors.
    if (options.inTerminal) packing.onProgress = [&](auto& progress) { ShowProgress(progress, errors); };
    PackReport report = PackContent(packing);
    for (auto& error : report.errors) errors << error << '\n';
    return report;
}

// Two programs with one home would write over what is won in the other. However a program ends, its lock ends with it.
std::unique_ptr<FileWriter> LockHome() {
    auto home = Paths::Folder(Application::DataFolder());
    try {
        return std::make_unique<FileWriter>(Paths::Join(home, "lock"));
    } catch (const FileError& error) {
        // Only a lock held by another stops the program. Any other file error is logged as a
        // warning, and the player goes on without a lock.
        if (error.Code() == EBUSY)
            throw Error(
                Format("Another player is open and uses {}.\nClose it first, or give this one --home FOLDER.", home));
        EngineLog::Warning(error.what());
        return nullptr;
    }
}

StandIns::WorldSettings SettingsFor(const Options& options) {
    // A window without --seed gets seed 1 and a random visit; --seed 7 gives 7 and visit 0; a
    // script without a seed gets 1 and 0, which makes it repeat itself.
    bool playsAnew = !options.seed && !options.headless;
    return {.contentFolder = options.packedFolder,
            .seed = options.seed.value_or(1),
            .visit = playsAnew ? int64_t(Random().Next()) : 0};
}

// A Wednesday evening in the servers' home zone, far from any midnight and from the ends of the week.
void SetScriptDate() {
    constexpr int ZoneSeconds = 8 * 60 * 60;
    SystemClock::SetZoneOffsetSeconds(ZoneSeconds);
    SystemClock::SetUnixMilliseconds(DateTime{2026, 5, 13, 19, 30}.UnixMilliseconds(ZoneSeconds));
}

// The caller must keep the result: the frame is shut down when it is destroyed. Declare it after
// the world, so that the world still exists at that moment.
Subscription ShutDownAtEnd() {
    return Subscription([] { frame.Shutdown(); });
}

// Some of these commands hold a reference to the world, so the world must outlive the console.
void AddCommands(Console& console, StandIns::World& world, Hand& hand, ScriptClock& clock, ErrorWatch& errors) {
    AddScreenCommands(console, world.host, hand);
    AddCheckCommands(console, world, hand);
    errors.AddCommands(console);
    AddHostCommands(console, world.host, clock);
    AddTexturesCommand(console);
    AddFaultCommand(console, world);
    AddSituations(console, world, clock);
    AddMoveCommands(console, hand, "quillmarsh", AdviseQuillmarsh);
    AddMoveCommands(console, hand, "tovrin", AdviseTovrin);
    AddMoveCommands(console, hand, "voskar", VoskarAdviser(world));
    AddMoveCommands(console, hand, "zorvik", ZorvikAdviser(world));
    AddSameCommand(console, hand, "quillmarsh", [&world] { return Quillmarsh::RecordDifferences(world); });
    AddSameCommand(console, hand, "tovrin", [&world] { return Tovrin::RecordDifferences(world); });
    AddSameCommand(console, hand, "zorvik", [&world] { return Zorvik::RecordDifferences(world); });
}

void RunHeadless(const Options& options, ErrorWatch& errors,
                 const std::function<void(Console&, Hand&, ScriptClock&)>& use) {
    StandIns::World world(SettingsFor(options));
    Console console;
    auto running = ShutDownAtEnd();
    ScriptClock clock;
    SetScriptDate();
    Hand hand(clock);
    Screen::SetSize(options.size.width, options.size.height);
    AddCommands(console, world, hand, clock, errors);
    Boot(options, world);
    clock.Step(0);
    use(console, hand, clock);
}

void RunScript(const Options& options, std::ostream& out) {
    ErrorWatch errors;
    Script script(options.script, errors);
    RunHeadless(options, errors, [&](Console& console, Hand& hand, ScriptClock& clock) {
        std::optional<FrameMeter> meter;
        if (options.measure) meter.emplace(clock, [&] { return script.Line(); });
        try {
            script.Play(console, hand, options.patience, out);
        } catch (const Error&) {
            // The game may have said why, through the host or in a box of its own.
            auto told = console.Run("told");
            if (Setup::IsVisible("MessageBoxView")) told.push_back("MessageBoxView");
            out << "told\n    " << Join(told, "\n    ") << '\n';
            // Thrown on, so that Run prints the failure and answers 1; the measurements below are
            // then left out.
            throw;
        }
        if (meter) out << "== measured\n" << Join(meter->Report(), "\n") << '\n';
    });
    // Only now, with the world torn down, can it be said that an expected error was never logged;
    // this raises the failure that is reported at "end".
    script.Finish();
}

void RunConsole(const Options& options, std::istream& in, std::ostream& out) {
    ErrorWatch errors;
    RunHeadless(options, errors, [&](Console& console, Hand&, ScriptClock&) { console.Serve(in, out); });
}

// The rest is in the log file.
Subscription PrintOnlyErrors(std::ostream& terminal) {
    EngineLog::SetPrinting(false);
    return EngineLog::Listen([&terminal](const LogEntry& entry) {
        if (entry.type != LogType::Log && entry.type != LogType::Warning)
            terminal << Format("[{}] {}\n", entry.type, entry.text) << std::flush;
    });
}

void RunInWindow(const Options& options, std::ostream& errors) {
    auto printing = PrintOnlyErrors(errors);
    bool hasSide = options.show.empty();
    StandIns::World world(SettingsFor(options));
    Window window(options.size, hasSide);
    // Declared after the world and the window, so the frame shuts down before either is destroyed.
    // The printing declared first lasts longest and still shows errors from the shutdown.
    auto running = ShutDownAtEnd();
    SoundOutput::Open();
    Boot(options, world);
    if (hasSide) window.SetSide(ShowHostSide(world));
    auto following = window.Minimised().SubscribeChanges([&](bool minimised) { world.host.SetFocus(!minimised); });
    window.Run();
}

} // namespace

int Run(const Options& options, std::istream& in, std::ostream& out, std::ostream& errors) try {
    if (options.help) {
        out << Usage;
        return 0;
    }
    if (!options.homeFolder.empty()) Application::SetHomeFolder(options.homeFolder);
    // Needs the home folder set above. Packing alone and showing one layout take no lock, so they
    // aren't refused while another player is open. The lock is held until Run ends.
    auto lock = options.packOnly || !options.show.empty() ? nullptr : LockHome();
    AddTypes();
    // Errors in the content are printed, but only --pack turns them into a failing exit code;
    // otherwise the player starts with what was packed.
    PackReport report = Pack(options, errors);
    if (options.packOnly) {
        out << Format("{} assets, {} files made, {} errors\n", report.assets, report.filesMade, report.errors.size());
        return report.errors.empty() ? 0 : 1;
    }
    if (!options.script.empty())
        RunScript(options, out);
    else if (options.headless)
        RunConsole(options, in, out);
    else
        RunInWindow(options, errors);
    return 0;
} catch (const std::exception& error) {
    errors << error.what() << '\n';
    return 1;
}

} // namespace Player
