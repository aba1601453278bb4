#include "Quillmarsh/Testing/ChancyPuzzleFixture.h"
#include "engine/testing/Settings.h"

// Random taps among a good player's moves, and then a close. OSTREL_SEED gives other chances, and OSTREL_SECONDS makes
// them longer.
namespace Quillmarsh {
namespace {

// A name, and the situations that come before the first start.
struct Outset {
    std::string name;
    StandIns::Lines situations;
};

class RandomPlayTest : public ChancyPuzzleFixture, public testing::WithParamInterface<Outset> {
protected:
    void SetUp() override {
        // A close while the fonts load is logged.
        AllowError("Cancellation 被取消");
        Seed(Testing::Setting("OSTREL_SEED", 1));
        Start();
        CloseAndTakeStock();
        for (auto& words : GetParam().situations) Say(words);
        Start();
    }
    double Seconds() { return Testing::Setting("OSTREL_SECONDS", 20); }
};

TEST_P(RandomPlayTest, LogsNoErrorAndLeavesNothingBehind) {
    Play(Seconds());
    CloseAndExpectNothingLeft();
}

TEST_P(RandomPlayTest, SurvivesAStormAndLeavesNothingBehind) {
    // "失败" is "failed".
    for (auto noticed : {"HttpRequestException", "No Internet Connection", "失败"}) AllowError(noticed);
    PlayInStorm(Seconds());
    CloseAndExpectNothingLeft();
    ExpectAllThatWasWonElsewhere();
}

INSTANTIATE_TEST_SUITE_P(From, RandomPlayTest,
                         testing::ValuesIn(std::vector<Outset>{
                             {"Guide"},
                             {"Hurry", {"quillmarsh hurry on", "quillmarsh user level 9"}},
                             {"Level16", {"quillmarsh user level 16 30 900", "quillmarsh postcards 45"}}}),
                         [](auto& info) { return info.param.name; });

} // namespace
} // namespace Quillmarsh
