#pragma once
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/FightFrameCommandBase.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"

namespace Zorvik {

// Offers the snippets of a sing or a challenge card; of the latter again after each take.
class SelectSnippetFrameCommand : public FightFrameCommand<IM_SelectSnippetInfo> {
    Task<> Show() override;
    Task<> OpenSingCard();
    Task<> OpenChallengeCard();
    Task<> ReturnToChallengeCard();
};

class StartSingFrameCommand : public FightFrameCommand<IM_StartSingInfo> {
    void WriteModel() override;
    Task<> Show() override;
};

// A question, or its answer.
class SongquizProgressFrameCommand : public FightFrameCommand<IM_SongquizProgressInfo> {
    Task<> Show() override;
    void ShowProgress();
    void BeginGuessing();
};

// The roulette of singers, and then each song.
class SingerProgressFrameCommand : public FightFrameCommand<IM_SingerProgressInfo> {
    Task<> Show() override;
};

// The result, the way back to the table, the lines or the card's return, and what comes next.
class ChallengeFinishedFrameCommand : public FightFrameCommand<IM_ChallengeFinishedInfo> {
    Task<> Show() override;
    Task<> CloseCard();
    Task<> ShowResult();
    Task<> ReturnToTable();

    int64_t _singerSuccessUserId = 0;
};

} // namespace Zorvik
