#pragma once
#include "Quillmarsh/Scripts/GameContext/Game.h"

namespace Quillmarsh {

// What several tracked events say about the level that is being played. The level keeps it up to date.
class EventBlackboard : public GameModel<EventBlackboard> {
public:
    // Of this try.
    std::string gameId;
    // Seconds: what it has taken, and how many of them were bought.
    int costTime = 0, continueAdd = 0;
    // The level's lines, and those cleared.
    int totalLyrics = 0, eliminateLyrics = 0;
    const std::type_info* popupType = nullptr;
    // The postcard that the host has started the game with, until the home has opened it; else 0.
    int64_t enterGamePostcardId = 0;

    void GenerateGameID();
    void SetCostTime(int elapsed) { costTime = elapsed + continueAdd; }
    // Adds them; a negative number begins anew.
    void SetContinueAddTime(int seconds) { continueAdd = seconds < 0 ? 0 : continueAdd + seconds; }
    void SetTotalSentence(int count) { totalLyrics = count; }
    void SetEliminateSentence(int count) { eliminateLyrics = count; }
    void SetPopupType(const std::type_info& type) { popupType = &type; }
    void SetEnterPostcard(int64_t postcardId) { enterGamePostcardId = postcardId; }
    // "25%".
    std::string GetElimanateProgress() const;

private:
    void OnStart() override;
};

} // namespace Quillmarsh
