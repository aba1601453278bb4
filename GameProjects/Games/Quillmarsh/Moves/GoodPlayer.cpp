/*
 * Chooses the next move from the state of the running level: a drag along the due line while it is
 * being played, a tap while a guide has it paused. Choosing touches nothing; the input happens
 * when the caller runs the Move's make with a hand. The places are captured by value, so a Move
 * outlives the call that built it, but it describes the screen as it was then and is best made at
 * once.
 */
#include "Quillmarsh/Moves/GoodPlayer.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "engine/core/Format.h"
#include "engine/ui/input/Gestures.h"
#include "setup/hand/VisibleObjects.h"

namespace Quillmarsh {

namespace {

using GoodPlayer::Move;

Move TapInTutorial(std::string hint, Setup::Place place) {
    return {std::move(hint), [place](Setup::Hand& hand) {
                hand.Tap(place);
                // What asked for the tap takes a moment to fade.
                hand.Wait(0.5);
            }};
}

std::optional<Move> FollowPropTutorial() {
    // Asked first, so when a continue tip shows as well, the prop gets the tap.
    if (Setup::IsVisible("ClickEffectNode")) return TapInTutorial("tap the new prop", "GuidePropItem");
    if (Setup::IsVisible("ContinueTipText") || Setup::IsVisible("ClickContinueTip"))
        return TapInTutorial("tap anywhere", Vec2{4, 4});
    return {};
}

// Gives no move unless the whole line can be dragged: one word without a tile is enough to refuse.
std::optional<Move> DragLine(const LyricsMediator& screen, const SentenceData& line) {
    auto board = screen.View()->WordGridStagePanel;
    if (!board->TakesPicks() || board->IsEliminating()) return {};
    std::vector<Setup::Place> path;
    std::string cells, words;
    for (auto& word : line.ALyric) {
        auto tile = screen.GetWordItem(word);
        // The ray has to hit the word's own tile at its centre; if it finds another one or none, a
        // drag through that point would pick the wrong thing.
        if (!tile || board->RaycastForTile(Gestures::CenterOf(tile->Owner())) != tile) return {};
        path.push_back(tile->Owner());
        cells += Format(" {},{}", tile->Position().y, tile->Position().x);
        words += " " + word.Context;
    }
    // Both texts start with a space: cells keeps it to stand after "drag", words drops it inside
    // the brackets. The drag's second argument grows with the path, 0.15 for three tiles.
    return Move{Format("drag{} ({})", cells, words.substr(1)),
                [path](Setup::Hand& hand) { hand.Drag(path, 0.05 * path.size()); }};
}

} // namespace

std::optional<Move> GoodPlayer::NextMove() {
    using enum LyricsViewDefines::GameState;
    auto screen = LyricsFightController::LevelScreen();
    if (!screen || !screen->Visible()) return {};
    auto game = LyricsFightManager::Instance();
    if (game->GameState() == Playing) return DragLine(*screen, game->GameViewData.curSentence);
    return game->GameState() == Paused && game->IsGuide ? FollowPropTutorial() : std::nullopt;
}

} // namespace Quillmarsh
