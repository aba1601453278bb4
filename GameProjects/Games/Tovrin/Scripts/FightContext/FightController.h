#pragma once
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/FightContext/OrderedMessageProcessor.h"
#include "Tovrin/Scripts/FightContext/SyncGameProcessor.h"
#include "Tovrin/Scripts/FightContext/TrtcControl.h"
#include "fightsync/Core/FrameData.h"
#include "framework/mvs/CommonResult.h"

namespace Tovrin {

class PKMediator;

// The battle's front: the screens and the room messages reach it through FightController::Instance().
//
// A battle runs: sprite pick, versus, then for each round start, report, answering, scores and reveal, and at last the
// game over. The screens watch FightManager::ViewModel(), and call the player's actions below.
class FightController : public AOT::Common::MonoSingletonInScene<FightController> {
public:
    static Ref<Tovrin::FightManager> FightManager() { return Tovrin::FightManager::Instance(); }
    // The battle's processor and voices are empty while there is none.
    Held<Tovrin::SyncGameProcessor> SyncGameProcessor() const { return _syncGameProcessor; }
    Held<Tovrin::TrtcControl> TrtcControl() const { return _trtcControl; }

    // Starts a battle in the room that has been matched.
    void InitController();
    // Ends the battle for this player, and nobody else does: tells the server, closes the screens and opens the home,
    // unless a new match is being made. All that happens inside the call. Only who gives up a battle that goes on, with
    // `exitGame` and `isAwaitAsync`, waits for the server; if that refuses, it gives false and the battle goes on.
    Task<bool> DisposeController(EnumQuitGameReasonType reasonType, bool isAwaitAsync = true);
    // False for the present state, and once the battle is over. FightStates.h names the states' parameters.
    bool ExecuteSwitchState(EnumStateMachineType state, const Orbel::Kit::StateMachine::StateParams& param = {});

    // The player's actions. Failures are logged, and the server's reason is toasted.

    // True when the server has the answer; its result is then in the view model, or follows with the events.
    Task<bool> RequestCommitAnswerCommand(int commitAnswerId, int64_t answerDuration);
    // Tells the server that a player's score has been shown.
    void RequestPlayerAnimFinishCommand(int64_t userId, std::optional<OnFinished> onFinished);
    // Turns the microphone on or off.
    void RequestSwitchVoiceCommand();
    // Opens the host's panel of phrases, and sends what is chosen there.
    void SendChatCommand();
    void ExecuteShowShortcut(const std::string& shortcut, const std::string& groupName);
    // Opens the host's panel of emotes, and sends what is chosen there.
    void SendPostEmoteCommand();
    // An EmoteData as JSON.
    void ExecuteSendEmotion(const std::string& emotion);
    // The countdown starts only in the states of answering and of the scores.
    void ExecuteStartCountDownTimer();
    void ExecuteStopCountDownTimer();

    // The screens.

    // The host's panel about a member of the room.
    void OpenUserPanelCommand(int64_t userId);
    void OpenSpriteDetailsViewCommand(int spriteId);
    void CloseSpriteDetailsViewCommand();
    void OpenSelectSpriteCommand();
    void CloseSelectSpriteCommand();
    // The versus intro and the board are loaded early, hidden, and shown by a second call.
    Held<PKMediator> OpenShowElfBattlesCommand(bool isAutoShow);
    void CloseShowElfBattlesCommand();
    void OpenFightViewCommand(bool isAutoShow);
    void CloseFightViewCommand();

    // For the room messages and the resync.

    // Queues a message as a frame of the fight runtime; one that is out of sequence starts a resync.
    void PushRemoteCommand(int messageMsgSeq, FightBehavior fightBehaviorType,
                           Orbel::Kit::TBSFight::Core::RawData message);
    // Runs the events in the order of their ids, each once.
    void PushGameEventCommand(const IM_GameEventsData& message);
    // Makes the event with this id the next one, even if it has run before.
    void RewindGameEvents(int eventId);
    Task<CommonResult<>> RequestQuitGameCommand(EnumQuitGameReasonType reasonType);
    Task<CommonResult<SyncPlayResponse>> RequestSyncGameCommand();

    // For developers.

    // The last ten operations, newest last.
    std::vector<std::string> NoteRecords;
    int ModifySeasonUserId = 0, ModifySeasonExp = 0;
    std::string PlaybackReplayPlayId;
    void TryGetIsRunning();
    void TryReSyncGameConnect();
    void TryRequestModifySeasonExp();
    void EnterReplayTestModel();
    void TryRequestReplay();

protected:
    void OnDestroy() override;

private:
    Task<bool> DoesServerLetGo();
    void ReleaseBattle();
    void HandleEventOrderedMessage(const IM_EventsData& event);
    void HandleErrorOccurredMessage();
    Task<> CommitEventFinish(int64_t userId, std::string context);
    void AddNoteRecord(std::string note);

    Held<OrderedMessageProcessor> _orderedMessageProcessor;
    Held<Tovrin::SyncGameProcessor> _syncGameProcessor;
    Held<Tovrin::TrtcControl> _trtcControl;
    // Whoever leaves while it is under way waits for the same request.
    Task<CommonResult<>> _quitRequest;
};

} // namespace Tovrin
