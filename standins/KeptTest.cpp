/*
 * Buys hats with gold while the process is killed, the disk fills up or a file cannot be read, and
 * then compares hats and gold. A new Shop holds nothing in memory, so each `Shop()` in a check
 * tells what the files say.
 */
#include "engine/io/Application.h"
#include "engine/io/FaultyDisk.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/testing/Dying.h"
#include "engine/testing/LogCapture.h"
#include "standins/World.h"
#include <gmock/gmock.h>
#include <sys/inotify.h>
#include <sys/wait.h>

namespace StandIns {
namespace {

const UserRecord user{.userId = 7};

// A game's record, and the wallet that it sells for.
struct Shop {
    struct Shelf {
        int64_t goldSpent = 0;
        int hats = 0;
        FIELDS(goldSpent, hats)
    };
    static constexpr int Price = 10;

    Shop() {
        wallet.AddSpending([this] { return shelf->goldSpent; });
    }
    void BuyHat() {
        // The hat and the gold spent on it lie in one record and change in one Change, so a single
        // write carries both.
        shelf.Change([this](Shelf& mine) { mine.hats += wallet.Spend(Price, mine.goldSpent); });
    }

    Wallet wallet{user};
    Kept<Shelf> shelf{"Shelf", user};
};

// Buys hats in another process until that is killed, and gives how many purchases had returned.
int BuyUntilKilled(int changesOfTheFolders) {
    int done[2];
    if (pipe(done) != 0) throw Error("No pipe");
    pid_t child = fork();
    if (child == 0) {
        Shop shop;
        int watch = inotify_init();
        for (auto& file : {shop.shelf.Path(), KeptFile("Wallet", user).Path()})
            inotify_add_watch(watch, Paths::Folder(file).c_str(), IN_CREATE | IN_MODIFY | IN_MOVED_TO);
        Testing::DieAfterChanges(watch, changesOfTheFolders);
        // Each purchase saves the shelf, so the kill is due before the loop ends. Getting past it
        // exits with 1, which the parent's check for SIGKILL reports.
        for (int hat = 0; hat < changesOfTheFolders; ++hat) {
            shop.BuyHat();
            std::ignore = write(done[1], ".", 1);
        }
        _exit(1);
    }
    // While the parent holds this end open, its reading loop below would not see the end of the
    // pipe.
    close(done[1]);
    int status = 0, returned = 0;
    waitpid(child, &status, 0);
    EXPECT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL);
    for (char mark; read(done[0], &mark, 1) == 1;) ++returned;
    close(done[0]);
    return returned;
}

TEST(KeptTest, AKillAtAnyStepOfAPurchaseLosesAtMostThatPurchaseWhole) {
    Testing::LogCapture log;
    // A save is three changes of the folder.
    for (int changes = 1; changes <= 9; ++changes) {
        Shop().shelf.Replace();
        Shop().wallet.SetGold(1000);
        int returned = BuyUntilKilled(changes);
        // The kill may fall after a save but before its mark is written. With three changes a
        // save, the fourth falls in the second purchase: one has returned, and there are one or
        // two hats.
        EXPECT_THAT(Shop().shelf->hats, testing::AnyOf(returned, returned + 1)) << changes;
        EXPECT_EQ(Shop().wallet.Gold(), 1000 - Shop().shelf->hats * Shop::Price) << changes;
    }
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

TEST(KeptTest, ADiskThatFillsUpDuringAPurchaseTakesNoGoldForNothing) {
    Testing::LogCapture log;
    for (int room = 0; room < 100; room += 10) {
        Shop().shelf.Replace();
        Shop().wallet.SetGold(1000);
        {
            // The scope ends the full disk before the files are read again.
            Shop shop;
            auto full = FaultyDisk::Full(Application::DataFolder(), room);
            shop.BuyHat();
            // A failed save is logged and not raised, so in memory the purchase stands. On disk it
            // may be missing, but then both hat and payment are: 1000 with no hat, or 990 with
            // one.
            EXPECT_EQ(shop.wallet.Gold(), 990);
        }
        EXPECT_EQ(Shop().wallet.Gold(), 1000 - Shop().shelf->hats * Shop::Price) << room;
    }
}

TEST(KeptTest, ARecordThatJustNowCannotBeReadIsNotANewUsers) {
    Testing::LogCapture log;
    Shop().shelf.Replace({.hats = 3});
    // Nothing is read yet. The first read comes in BuyHat, when the disk refuses it.
    Shop shop;
    {
        auto unreadable = FaultyDisk::Unreadable(Application::DataFolder());
        EXPECT_THROW(shop.BuyHat(), FileError);
    }
    // The failed read has left no record behind, so this reads again and finds the three hats,
    // where a new user's record would have none.
    EXPECT_EQ(shop.shelf->hats, 3);
}

TEST(KeptTest, AWalletThatIsLostBeginsAnewWhateverWasSpent) {
    Testing::LogCapture log;
    Shop().wallet.SetGold(1000);
    Shop().BuyHat();
    // Not valid JSON, so the wallet's next reading refuses it.
    Files::Write(KeptFile("Wallet", user).Path(), "{");
    EXPECT_EQ(Shop().wallet.Gold(), 100);
    // Asked twice, because the second Shop meets the files as the first has left them.
    EXPECT_EQ(Shop().wallet.Gold(), 100);
}

} // namespace
} // namespace StandIns
