#pragma once
#include "Quillmarsh/Scripts/FightLogic/Prop/Props.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/UIFlyEfiice.h"

namespace Quillmarsh {

class LyricsView;
class PropsDrawPanel;

class IPropAction {
public:
    virtual ~IPropAction() = default;
    // `start` is the prop's key, and `positions` are the tiles of the line that is due, in the world.
    virtual void Run(Vec3 start, const std::vector<Vec3>& positions) = 0;
};

// What one kind of prop does once its use is decided. The one object serves every use.
class PropActionBase : public Shared, public IPropAction {
public:
    using FinishCallback = std::function<void(ItemTypeEnum)>;
    using StopCallback = std::function<void()>;

    Prop row;

    // Called in their order: the first when the work is done, the second when Stop comes before that.
    std::vector<FinishCallback> finishAct;
    std::vector<StopCallback> stopAct;

    // Ends what is left of the run before. An action that has nothing to work on finishes inside the call.
    void Run(Vec3 start, const std::vector<Vec3>& positions) final;
    // Ends the run where it is, and drops all callbacks. Nothing of that run acts later.
    virtual void Stop();

    // Whether all that it would give is there already. Its use is then refused.
    virtual bool IsAtWork() const { return false; }
    // For its tutorial: says what it has just done, and ends when the player goes on.
    virtual Task<> Explain(CancellationToken token);

protected:
    virtual void OnRun(Vec3 /*start*/, const std::vector<Vec3>& /*positions*/) {}

    // Cancelled by Stop, and by the next Run.
    CancellationToken RunToken() const { return _run.Token(); }
    // Calls finishAct, once, and drops stopAct.
    void Finish();

    void FlyIcon(Vec3 start, Vec3 end, Vec2 offset, UIFlyEfiice::Arrival onArrival);
    // The tween dies with the icon's flight.
    void AddToFlight(const Tween& tween) { tweenObj->extraTween.push_back(tween); }
    void PutIconAway();
    // While it is held, the board takes no picks and is dimmed. The end of the run lets go of it.
    void HoldBoard(bool isHeld);

    // Absent once the level's screen has gone, and so is its layer.
    static Ref<LyricsView> LevelView();
    static Ref<PropsDrawPanel> EffectLayer();

private:
    void EndRun();

    bool _isBoardHeld = false;
    Held<TweenObject> tweenObj;
    CancellationSource _run;
};

} // namespace Quillmarsh
