/*
 * Swaps the names, titles and other texts in the server's data for one very long name, then plays
 * two games for a minute each and looks for texts that leave their rectangles. The constructor
 * hooks the renaming into the server before the launcher boots. Each game is prepared by the
 * phrases of its Evening, and the test loop then alternates a check of the screen with one move.
 */
#include "engine/scene/Scenes.h"
#include "engine/ui/graphics/Mask.h"
#include "engine/ui/text/Text.h"
#include "player/AllGamesFixture.h"
#include "player/moves/TovrinMoves.h"
#include "player/moves/ZorvikMoves.h"
#include <set>

// However long the names of people and songs are, no text leaves its place. The games are played by a good player.
namespace Player {
namespace {

struct Evening {
    std::string game;
    StandIns::Lines situations, keys;
};

class LongNamesTest : public GameLauncher::ChancyFixture<AllGamesFixture>, public testing::WithParamInterface<Evening> {
protected:
    LongNamesTest() {
        // Whole parts are added until 200 letters are reached: 16 times 13 letters make 208.
        for (int letters = 0; letters < 200; letters += Part.size()) _name += Part;
        for (auto* edit : {&world.server.edit, &world.server.rooms.edit})
            *edit = [this](auto& data) { return Renamed(data); };
    }

    // Of the texts with such a name. A masked one may be as long as it likes.
    static std::set<std::string> TextsOutOfPlace() {
        std::set<std::string> found;
        for (auto& text : Scenes::FindAll<Text>()) {
            if (!text->GetText().contains(Part) || text->Owner()->GetInParents<RectMask>()) continue;
            Rect place = text->GetTransform()->LocalRect();
            // Allows two font sizes past each edge: a text of size 20 in a place 100 wide may
            // reach 50 + 40 = 90 from the centre.
            float slack = 2 * text->FontSize();
            for (auto& quad : text->EditQuads())
                for (Vec2 corner : quad.corners)
                    if (std::abs(corner.x - place.Center().x) > place.width / 2 + slack ||
                        std::abs(corner.y - place.Center().y) > place.height / 2 + slack)
                        found.insert(text->Owner()->Path());
        }
        return found;
    }

private:
    static constexpr std::string_view Part = "Wolfeschlegel";

    // Arrays pass their own key on to their items, so the texts of a list under "title" are
    // renamed too, while an object's members go by their own names.
    Json Renamed(const Json& data, std::string_view key = {}) const {
        static const std::set<std::string_view> names{"nickname", "name", "title", "text", "content", "lyric"};
        if (data.IsText() && names.contains(key)) return _name;
        if (data.IsArray()) {
            Json::Array items;
            for (auto& item : data.Items()) items.push_back(Renamed(item, key));
            return items;
        }
        if (!data.IsObject()) return data;
        Json::Object members;
        for (auto& [name, member] : data.Members()) members.Append(name, Renamed(member, name));
        return members;
    }

    std::string _name;
};

TEST_P(LongNamesTest, StayInTheirPlaces) {
    auto& [game, situations, keys] = GetParam();
    auto advise = game == "Tovrin" ? Adviser(AdviseTovrin) : ZorvikAdviser(world);
    for (auto& words : situations) Say(words);
    BootLauncher();
    world.host.StartGame(game);
    for (double end = frame.RealTime() + 60; frame.RealTime() < end; hand.Wait(0.7)) {
        ASSERT_THAT(TextsOutOfPlace(), testing::IsEmpty());
        // The adviser's move comes first; without one, the first free key of the list is tapped,
        // and only if none was does back close a notice. Zorvik has no keys, and none_of holds for
        // an empty list, so there it goes straight to the notice.
        if (auto move = advise())
            TryToMake(*move);
        else if (std::ranges::none_of(keys, [this](auto& key) { return TapIfFree(key); }) &&
                 Setup::IsVisible("NoticeView"))
            world.host.PressBack();
    }
}

INSTANTIATE_TEST_SUITE_P(
    In, LongNamesTest,
    testing::Values(Evening{"Tovrin",
                            {"tovrin set plays 1", "tovrin set unlocks told", "tovrin set tickets 5"},
                            {"ConfirmBtn", "Btn_GoOn", "Btn_Skip", "Btn_Match"}},
                    Evening{"Zorvik", {"zorvik user veteran", "zorvik deal songquiz", "zorvik duel 103 second"}}),
    [](auto& info) { return info.param.game; });

} // namespace
} // namespace Player
