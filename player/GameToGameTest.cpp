/*
 * Runs a script through the player that goes from game to game, with changes of language on the
 * way, and expects exit code 0 and no error output. The script closes no game until the last, so
 * each later game takes over from one still in play.
 */
#include "engine/assets/testing/PackedContent.h"
#include "engine/io/Files.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "player/Program.h"
#include <gtest/gtest.h>
#include <sstream>

namespace Player {
namespace {

// Each game is left in the middle of its play. The script fails for any other error than the one of Quillmarsh's start.
constexpr auto RoundOfGames = R"(
expect canBuyToken
host start Quillmarsh
see Drag through the tiles to spell the line above
quillmarsh move

host language zh-tw
tovrin set plays 1
tovrin set unlocks told
host start Tovrin
called changeState(2, "Tovrin")
see NoticeView
step 1
back
step 1
tap Btn_Match
see MatchSuccess
step 3
tap ConfirmBtn
see SelectCharacterView
tovrin move
see SongQuizView

host language en
host start Voskar
see Tap Snapper to wake him
gone SongQuizView
voskar move
see Your turn: press a tooth

host language ja
zorvik duel 101
called changeState(2, "Zorvik")
gone HostScoreboard
zorvik move
zorvik move

host language zh-tw
host start Quillmarsh
see 參照上方提示，把歌詞連起來就能消除
gone CardListView
quillmarsh move
host close
scene GameLobby
)";

TEST(GameToGameTest, OneGameFollowsAnotherInAnotherLanguageWithoutAnError) {
    Testing::LogCapture log;
    Testing::TempFolder folder;
    // The second visit to Quillmarsh waits for a Chinese line where the first waited for an
    // English one, so text kept from the first visit would not satisfy it.
    Files::Write(folder / "road", RoundOfGames);
    // The input is empty, as the commands come from the script file.
    std::istringstream in;
    std::ostringstream out, errors;
    Options defaults{.contentFolder = Testing::SourceFolder() + "/content", .packedFolder = Testing::PackedContent()};
    EXPECT_EQ(Player::Run(ParseOptions({"--game", "", "--script", folder / "road"}, defaults), in, out, errors), 0);
    EXPECT_EQ(errors.str(), "");
}

} // namespace
} // namespace Player
