#pragma once
#include "GameLauncher/Common/Emotion/EmoteData.h"
#include "GameLauncher/Common/Emotion/LatestShowMediator.h"
#include "GameLauncher/Views/EmojiView/EmojiView.h"

namespace GameLauncher {

// Plays emotes on a seat. GetEmotionResourceCommand tells where an emote's files are.
class EmojiMediator : public MediatorOf<EmojiView, LatestShowMediator> {
public:
    static bool IsHaveResult(const IM_EMOTE& emote) { return !emote.resultFileName.empty(); }
    // Whether the files that the emote needs are there; logs which is not.
    static bool CheckValid(const IM_EMOTE& emote, const std::string& svgaDirectory, const std::string& resultPath);

    // Plays the animation once, shows the result for so many seconds, 10 at most, if there is one, and hides. The token
    // and a later show cancel it. Files that are missing or damaged are logged, and the task ends at once.
    Task<> Show(IM_EMOTE emote, std::string svgaDirectory, std::string resultPath, double showSecond,
                CancellationToken token = {});

private:
    void OnLoaded() override { Clear(); }
    void OnDestroy() override;

    void Clear();
    bool LoadMovie(const std::string& svgaDirectory);
    Task<> PlayMovie(CancellationToken token);
};

} // namespace GameLauncher
