#pragma once
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "fightsync/Core/FrameData.h"
#include "fightsync/Core/RuntimeFrameCommand.h"

namespace Zorvik {

// One ordered message of the fight: its record goes into the model, and is then shown. The next frame waits for the
// end of the show. While the fight catches up there are no shows. Nothing is predicted, so nothing is ever undone.
class FightFrameCommandBase : public TBS::RuntimeFrameCommand {
protected:
    // An error fails the frame, and a snapshot repairs the fight.
    virtual Task<> Show() = 0;
    virtual bool HasShow() const { return true; }

    static Held<ZorvikFightModel> Model() { return ZorvikFightModel::Ins(); }
    CancellationToken Token() const { return _token; }
    template <class T> Task<> Played(Task<T> animation) const { return Shown(std::move(animation), _token); }
    // Runs a show command.
    template <class T, class... A> Task<> Play(A... arguments) const {
        return Played(Fight::Command<T>(_token)->Execute(std::move(arguments)...));
    }
    // The next message is due when the phase that this frame has opened ends.
    void SetDeadline(int64_t phaseEndMs) const;
    // Tells the own player to act.
    static void Cue(ELocalAudioName sound);

    // Each of these shows the frame's event of that kind, if it has one.
    Task<> ShowPickTurn(bool isPlayTween);
    Task<> ShowPlayTurn(bool isPlayTween);
    // The round's last move and the round's end, for a frame whose state is not in the model yet.
    Task<> CloseLastPlay(IM_GameDataInfo baseInfo);
    // All waves of that player's move; the server is then told, if it waits for that.
    Task<> ShowWaves(int64_t userId);

private:
    void OnAddChildTasks() final;
    void OnBuildFrameTempData() final {}
    void OnBuildPredictedData() final {}
    void OnSnapshot() final {}
    void UndoToSnapshot() final {}

    CancellationToken _token;
};

// A frame with its record.
template <class TInfo> class FightFrameCommand : public FightFrameCommandBase {
protected:
    const TInfo& Info() const { return _info; }
    virtual void WriteModel() {
        Model()->UpdateGameDataInfo(_info.baseInfo);
        WriteEvents();
    }
    void WriteEvents() { Model()->UpdateGameEvent(_info.events); }

private:
    void OnBuildCredibleData() final {
        _info = FrameData().template GetRawData<TInfo>();
        WriteModel();
    }

    TInfo _info;
};

// A frame that only takes its place in the numbering: its message acts on arrival, as it must while time stands still.
class EmptyFrameCommand : public FightFrameCommandBase {
    void OnBuildCredibleData() override {}
    bool HasShow() const override { return false; }
    Task<> Show() override { return CompletedTask(); }
};
class GamePauseFrameCommand : public EmptyFrameCommand {};
class GameContinueFrameCommand : public EmptyFrameCommand {};
class GameInterruptFrameCommand : public EmptyFrameCommand {};

} // namespace Zorvik
