#pragma once
#include "Tovrin/Scripts/FightContext/Define/SongQuizViewDefines.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/Shared.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"

namespace Tovrin {

// The battle's voice room, and the sounds that play in it.
class TrtcControl : public Shared {
public:
    // Enters, with the microphone off, and listens to the others. Gives 0, -1 when cancelled, else the host's code. The
    // duel goes on without voices then, and the player is told so once. Until it is over, a room that cannot be entered
    // or is lost is tried again.
    Task<int> EnterRoom();
    void SetTRTCOpen(bool isOpen);
    void ExitRoom();
    EnumTrtcStatusType GetTRTCStatus() const;
    // Stops the sounds and the listening, and leaves the room if it is still in it.
    void Dispose();

    // Plays a question or an answer: `playTime` milliseconds of it (-1 for all), with pauses of `intervalTime` between
    // the loops. Ends with it, or with the round: 0 when it has been played, -1 when cancelled, else the player's code.
    Task<int> StartPlayTRTCAudio(std::string url, int playTime, int loopCount, int volume, int intervalTime);
    // Plays the first five seconds of each, round and round.
    Task<int> StartPlayTRTCAudioList(std::vector<std::string> audioUrls);
    // Without a URL all of them. `isStopLoop` also ends the list.
    void StopPlayTRTCAudio(const std::string& url = "", bool isStopLoop = true);

    void StartPlayLocalSound(EAudioName soundName);
    void StartPlayLocalSound(const std::string& soundName);
    void StopPlayLocalSound(EAudioName soundName);
    // In place of any other skill's sound.
    void StartPlayRandomSkillSound(const std::string& elfCode);
    // Halves the sprites' and the players' voices while the user listens to a question.
    void SetAnswerQuestionsAdjustVolume(bool isOpen);

private:
    Task<int> TryRoom();
    void OpenMicrophone();
    void Listen();
    void OnTRTCUserSpeakingStatusChangedEvent(int userId, bool isVad, bool hasVolume);
    void OnIOSBackgroundChanged(bool isBackground);

    // What has not ended or been stopped, each with the number of its newest play.
    OrderedMap<std::string, int> _trtcAudioUrl;
    int _playCount = 0;
    CancellationSource _loop;
    bool _isAnswerQuestions = false;
    bool _isToldOfSilence = false;
    Subscription _microphone, _nextTry;
    Subscriptions _listening;
};

} // namespace Tovrin
