#include "GameProjects/Games/Zorvik/Testing/ChancyFightFixture.h"
#include "GameProjects/Games/Zorvik/Moves/GoodPlayer.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Fight.h"
#include <algorithm>

namespace Zorvik {

void ChancyFightFixture::WalkUntil(const std::function<bool()>& holds, const std::vector<std::string>& keys) {
    for (double end = frame.RealTime() + 90; !holds(); hand.Wait(0.7)) {
        if (frame.RealTime() > end) throw Error("There is no way on. " + Screen());
        TapFirstFree(keys);
    }
}

void ChancyFightFixture::WalkIntoFight() {
    Say("zorvik search quick");
    WalkUntil([this] { return IsRunningOnServer(); }, {"Find a partner", "ChallengeModeButton", "StartGameButton"});
}

void ChancyFightFixture::WalkIntoSave() {
    WalkUntil([] { return Setup::IsVisible("LoadInviteBtn"); }, {"Save", "SavedGameButton"});
    WalkUntil([this] { return TapIfFree("LoadInviteBtn"); }, {});
    hand.See("ReadyBg", 30);
    WalkUntil([this] { return IsRunningOnServer(); }, {"RightButton", "MatchBtn"});
}

void ChancyFightFixture::WalkHome() {
    std::vector<std::string> keys{"Quit",        "Retry",           "Btn_SkipGuide", "LeftButton",
                                  "RightButton", "CenterBigButton", "CloseButton",   "MaskBtn"};
    for (double end = frame.RealTime() + 90; !IsHomeFree(); hand.Wait(0.7)) {
        if (frame.RealTime() > end) throw Error("There is no way home. " + Screen());
        if (world.host.screen.AnswerDialog(true)) continue;
        dice.Shuffle(keys);
        if (dice.Chance(0.3) || !TapFirstFree(keys)) world.host.PressBack();
    }
}

bool ChancyFightFixture::IsHomeFree() {
    if (!Band::Context() || Fight::Context()) return false;
    return std::ranges::any_of(Setup::FindVisible("StartGameButton"),
                               [](auto key) { return !Setup::CoverOf(*key, Gestures::CenterOf(key)); });
}

bool ChancyFightFixture::TryMove() {
    auto move = GoodPlayer::NextMove(world);
    if (move) TryToMake(*move);
    return move.has_value();
}

bool ChancyFightFixture::TapFirstFree(const std::vector<std::string>& keys) {
    return std::ranges::any_of(keys, [this](auto& key) { return TapIfFree(key); });
}

} // namespace Zorvik
