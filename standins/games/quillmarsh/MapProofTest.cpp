/*
 * Solves the maps that the database lists, as a player would who sees the top tiles and the panel.
 * Each row leads to a download that is read into Served; CheckLines tests its counts and times,
 * and PlayThrough clears it line by line with a Solver. The Solver throws if the board is wrongly
 * built, and the asserts fail if a line can be read in too many ways.
 */
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "standins/TraditionalCharacters.h"
#include "standins/games/quillmarsh/ServerFixture.h"

// The proof that every map is fair. It reads them as the game does, and knows nothing of how they were made.
namespace StandIns::Marsh {
namespace {

// FIELDS takes these names as the JSON keys, so spellings such as TotleTime must stay as the maps
// have them.
struct Served {
    struct Word {
        struct Place {
            int x, y, z;
            FIELDS(x, y, z)
        };
        bool Hidden;
        Place Position;
        std::string Context;
        FIELDS(Hidden, Position, Context)
    };
    struct Sentence {
        int ID, StartTime, EndTime;
        std::vector<Word> ALyric;
        FIELDS(ID, StartTime, EndTime, ALyric)
    };

    int ID, TotleTime;
    std::string MusicName, Singer;
    std::vector<Sentence> Sentences;
    FIELDS(ID, TotleTime, MusicName, Singer, Sentences)
};

struct ServedRow {
    int id, level_number, level_type, level_time;
    std::string url;
    FIELDS(id, level_number, level_type, level_time, url)
};

// Sees the top tiles and the panel.
class Solver {
public:
    using Path = std::vector<std::pair<int, int>>;

    // Keeps pointers to the words of the map, so the map must outlive the solver and its words
    // must not move.
    explicit Solver(const Served& map) {
        for (auto& sentence : map.Sentences)
            for (auto& word : sentence.ALyric) {
                auto [x, y, z] = word.Position;
                if (x < 0 || x > 7 || y < 0 || y > 7 || z < 0 || z > 3) throw Error("A tile is off the board");
                auto& stack = _stacks[x][y];
                // Tiles may come in any order of height. One at z 2 on an empty cell makes three
                // places, and the lower two stay null until their tiles come.
                if (int(stack.size()) <= z) stack.resize(z + 1);
                if (std::exchange(stack[z], &word)) throw Error("Two tiles lie in one place");
            }
        for (auto& row : _stacks)
            for (auto& stack : row)
                if (std::ranges::count(stack, nullptr)) throw Error("A stack has a gap");
    }

    // Breadth first: all paths that fit the first word, then the first two, and so on.
    std::vector<Path> PathsThatFit(const std::vector<Served::Word>& panel) const {
        // Starts with one empty path, from which Reach offers the whole board. An empty list would
        // have nothing to lengthen.
        std::vector<Path> paths(1);
        for (auto& slot : panel) {
            std::vector<Path> longer;
            for (auto& path : paths)
                for (auto cell : Reach(path)) {
                    auto* tile = Top(cell);
                    // A hidden word shows no text, so any top tile may stand for it. Nothing is
                    // taken off while paths grow, so tiles beneath a path do not count yet.
                    if (!tile || (!slot.Hidden && tile->Context != slot.Context)) continue;
                    if (!std::ranges::count(path, cell)) longer.emplace_back(path).push_back(cell);
                }
            paths = std::move(longer);
        }
        return paths;
    }

    const Served::Word* Top(std::pair<int, int> cell) const {
        auto [x, y] = cell;
        return x < 0 || x > 7 || y < 0 || y > 7 || _stacks[x][y].empty() ? nullptr : _stacks[x][y].back();
    }
    void Clear(const Path& path) {
        for (auto [x, y] : path) _stacks[x][y].pop_back();
    }
    bool IsEmpty() const {
        return std::ranges::none_of(Reach({}), [&](auto cell) { return Top(cell); });
    }

private:
    // An empty path can go to all 64 cells, number 13 being (1, 5). The neighbours of a cell may
    // lie off the board, where Top gives null.
    static Path Reach(const Path& path) {
        Path cells;
        if (path.empty()) {
            for (int cell = 0; cell < 64; ++cell) cells.emplace_back(cell / 8, cell % 8);
            return cells;
        }
        auto [x, y] = path.back();
        return {{x - 1, y}, {x + 1, y}, {x, y - 1}, {x, y + 1}};
    }

    std::vector<const Served::Word*> _stacks[8][8];
};

// The parameter readings is the most paths that may fit what the panel shows of a line. Hidden
// words can make that more than one.
void PlayThrough(const Served& map, size_t readings) {
    Solver solver(map);
    for (auto& sentence : map.Sentences) {
        auto& line = sentence.ALyric;
        auto paths = solver.PathsThatFit(line);
        ASSERT_LE(paths.size(), readings) << "line " << sentence.ID;
        Solver::Path own;
        for (auto& word : line) own.emplace_back(word.Position.x, word.Position.y);
        auto takesOwnTiles = [&](auto& path) { return std::ranges::is_permutation(path, own); };
        // Of the paths that fit, exactly one may use the line's own tiles, so their order is
        // settled even where words are hidden.
        ASSERT_EQ(std::ranges::count_if(paths, takesOwnTiles), 1) << "orders fit line " << sentence.ID;
        // Keeps the paths that spell the hidden words too. It reads the texts from the solver's
        // top tiles, so it must run before Clear.
        std::erase_if(paths, [&](auto& path) {
            return !std::ranges::equal(
                path, line, {}, [&](auto cell) { return solver.Top(cell)->Context; }, &Served::Word::Context);
        });
        ASSERT_EQ(paths.size(), 1) << "paths spell line " << sentence.ID;
        // Compares addresses and not texts: a path over tiles that read the same but belong to
        // another line would take them from that line.
        for (size_t place = 0; place < line.size(); ++place) ASSERT_EQ(solver.Top(paths[0][place]), &line[place]);
        solver.Clear(paths[0]);
    }
    EXPECT_TRUE(solver.IsEmpty());
}

void CheckLines(const Served& map, const ServedRow& row, size_t longestTile) {
    int level = row.level_number, tiles = 0, hidden = 0;
    // For types other than 1, levels 1 to 9 have 4 lines, 11 to 14 have 6, and both 10 and those
    // from 15 on have 8.
    size_t lines = row.level_type == 1 ? (level == 1 ? 2 : 3) : level < 10 ? 4 : level > 10 && level < 15 ? 6 : 8;
    ASSERT_EQ(map.Sentences.size(), lines);
    for (auto& sentence : map.Sentences) {
        EXPECT_TRUE(sentence.StartTime >= 0 && sentence.EndTime <= map.TotleTime);
        EXPECT_GE(sentence.EndTime - sentence.StartTime, 2000);
        EXPECT_LE(sentence.ALyric.size(), 16);
        for (auto& word : sentence.ALyric) {
            if (ToCodePoints(word.Context).size() > longestTile) ADD_FAILURE() << "The tile " << word.Context;
            ++tiles;
            hidden += word.Hidden;
        }
    }
    EXPECT_GE(row.level_time, tiles * 2);
    // From level 6 on, a fifth of the tiles must be hidden, rounded down, so 24 tiles need 4. At
    // least one must be in the first line.
    if (level <= 5)
        EXPECT_EQ(hidden, 0);
    else
        EXPECT_TRUE(hidden >= tiles / 5 && std::ranges::any_of(map.Sentences[0].ALyric, &Served::Word::Hidden));
}

// As the game does for those who read them. It can only make tiles more alike, so the proof holds for both scripts.
void UseTraditionalCharacters(Served& map) {
    for (auto& sentence : map.Sentences)
        for (auto& word : sentence.ALyric) word.Context = ToTraditionalCharacters(word.Context);
}

class MarshMapProof : public ServerFixture, public testing::WithParamInterface<HostLanguage> {};

TEST_P(MarshMapProof, EveryMapCanBeSolvedFromWhatShows) {
    world->host.language.Set(GetParam());
    auto rows = Select<ServedRow>("SELECT map_part.id, url, level_number, level_type, level_time "
                                  "FROM map_part JOIN level ON level.id = map_part.id / 10");
    // Without rows the loop would check nothing and the test would pass.
    ASSERT_FALSE(rows.empty());
    for (auto& row : rows) {
        SCOPED_TRACE(Format("map {}", row.id));
        auto map = ReadJson<Served>(Download(row.url), JsonRules::Strict);
        if (GetParam() == HostLanguage::Chinese) UseTraditionalCharacters(map);
        int level = row.level_number;
        EXPECT_EQ(map.ID, row.id);
        CheckLines(map, row, GetParam() == HostLanguage::English ? 7 : 1);
        PlayThrough(map, level == 20 ? 3 : level == 10 || level >= 15 ? 2 : 1);
    }
}

INSTANTIATE_TEST_SUITE_P(, MarshMapProof, testing::Values(HostLanguage::English, HostLanguage::Chinese),
                         [](auto& info) { return Format("{}", info.param); });

} // namespace
} // namespace StandIns::Marsh
