#include "engine/io/Paths.h"
#include "engine/testing/Dying.h"
#include "engine/testing/LogCapture.h"
#include "standins/World.h"
#include <gmock/gmock.h>
#include <sys/inotify.h>
#include <sys/wait.h>

namespace StandIns {
namespace {

struct Tally {
    int count = 0;
    FIELDS(count)
};

Kept<Tally> OpenTally() {
    static const UserRecord user{.userId = 7};
    return {"Tally", user};
}

// Counts from 1 in another process until that is killed, and gives how many of its changes had returned.
int CountUntilKilled(int changesOfTheFolder) {
    int done[2];
    if (pipe(done) != 0) throw Error("No pipe");
    pid_t child = fork();
    if (child == 0) {
        auto tally = OpenTally();
        int watch = inotify_init();
        inotify_add_watch(watch, Paths::Folder(tally.Path()).c_str(), IN_CREATE | IN_MODIFY | IN_MOVED_TO);
        Testing::DieAfterChanges(watch, changesOfTheFolder);
        for (int count = 1; count <= changesOfTheFolder; ++count) {
            tally.Replace({count});
            std::ignore = write(done[1], ".", 1);
        }
        _exit(1);
    }
    close(done[1]);
    int status = 0, returned = 0;
    waitpid(child, &status, 0);
    EXPECT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL);
    for (char mark; read(done[0], &mark, 1) == 1;) ++returned;
    close(done[0]);
    return returned;
}

TEST(KeptTest, AKillAtAnyStepOfASaveLosesAtMostThatChange) {
    Testing::LogCapture log;
    // A save is three changes of the folder.
    for (int changes = 1; changes <= 9; ++changes) {
        OpenTally().Replace();
        int returned = CountUntilKilled(changes);
        EXPECT_THAT(OpenTally()->count, testing::AnyOf(returned, returned + 1)) << changes;
    }
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

} // namespace
} // namespace StandIns
