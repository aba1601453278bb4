#pragma once
#include "GameLauncher/Views/EmojiView/EmojiMediator.h"

namespace GameLauncher {

// Plays emotes inside a speech bubble.
class EmojiBubbleMediator : public MediatorOf<EmojiBubbleView, LatestShowMediator> {
public:
    // As EmojiMediator::Show; the task ends when the bubble is hidden again. Hiding the mediator cancels it too.
    Task<> Show(IM_EMOTE emote, std::string svgaDirectory, std::string resultPath, double showSecond,
                CancellationToken token = {}, bool isPlayAnimate = true);

    // The player inside.
    Held<GameLauncher::EmojiMediator> EmojiMediator();

private:
    void OnLoaded() override { EmojiMediator(); }
    void OnDisable() override { CancelShow(); }
};

} // namespace GameLauncher
