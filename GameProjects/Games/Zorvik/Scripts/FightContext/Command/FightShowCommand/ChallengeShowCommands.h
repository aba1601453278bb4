#pragma once
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/FightShowCommand.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"

namespace Zorvik {

// The roulette spins to the singer of the progress.
class RandomSingerShowCommand : public FightShowCommand<Held<IM_RandomSingerEvent>, IM_SingerProgressInfo, bool> {
public:
    Task<> Execute(Held<IM_RandomSingerEvent> event, IM_SingerProgressInfo singerProgress, bool isPlayTween = true) {
        return FightShowCommand::Execute(std::move(event), std::move(singerProgress), isPlayTween);
    }

private:
    Task<> Show(Held<IM_RandomSingerEvent> event, IM_SingerProgressInfo singerProgress, bool isPlayTween) override;
};

class SingFinishedShowCommand : public FightShowCommand<Held<IM_SingFinishedEvent>> {
    Task<> Show(Held<IM_SingFinishedEvent> event) override;
};

// From a take back to its challenge card, with the marks of the event.
class ChallengeCardUpdateShowCommand : public InstantShowCommand<Held<IM_ChallengeCardUpdateEvent>, CancellationToken> {
    void Show(Held<IM_ChallengeCardUpdateEvent> event, CancellationToken token) override;
};

// Only the model moves: the card shows its songs when it is refreshed.
class SingerCardUpdateShowCommand : public InstantShowCommand<Held<IM_SingerCardUpdateEvent>, CancellationToken> {
    void Show(Held<IM_SingerCardUpdateEvent> event, CancellationToken token) override;
};

// Nothing moves: the card goes on for the other player.
class SingerCardGiveUpShowCommand : public InstantShowCommand<Held<IM_SingerCardGiveUpEvent>, CancellationToken> {
    void Show(Held<IM_SingerCardGiveUpEvent> event, CancellationToken token) override;
};

class SongquizCardUpdateShowCommand
    : public InstantShowCommand<Held<IM_SongquizCardUpdateEvent>, CancellationToken, bool> {
public:
    void Execute(Held<IM_SongquizCardUpdateEvent> event, CancellationToken token, bool isPlayTween = true) {
        InstantShowCommand::Execute(std::move(event), std::move(token), isPlayTween);
    }

private:
    void Show(Held<IM_SongquizCardUpdateEvent> event, CancellationToken token, bool isPlayTween) override;
};

class SongquizAnnounceAnswerCommand : public InstantShowCommand<Held<IM_SongquizAnnounceAnswerEvent>> {
    void Show(Held<IM_SongquizAnnounceAnswerEvent> event) override;
};

} // namespace Zorvik
