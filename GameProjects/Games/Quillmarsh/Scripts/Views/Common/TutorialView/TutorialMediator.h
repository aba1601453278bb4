#pragma once
#include "Quillmarsh/Scripts/Views/Common/TutorialView/TutorialView.h"
#include "framework/view/BaseMediator.h"

namespace Quillmarsh {

// Dims the screen but for a hole, points, and explains. Screens use it through TutorialCommands.h.
class TutorialMediator : public MediatorOf<TutorialView> {
public:
    // One step. A place that has a provider follows it.
    struct Data {
        using Provider = std::function<Vec3()>;

        bool IsForbidFadeIn = false;
        Vec3 HoleWorldPos;
        Provider GetHoleWorldPosEvent;
        Vec2 HoleSize;
        std::string HoleSpritePath;
        bool IsHideMask = false;
        Vec3 HandWorldPos;
        Provider GetHandWorldPosEvent;
        bool IsShowCircle = false;
        bool IsHideHand = false;
        Vec3 TipWorldPos;
        Provider GetTipWorldPosEvent;
        std::string Tip;
        // The bubble's tail leans outwards.
        bool IsTipArcOuter = false;
        EShowTipCorner ShowTipCorner = EShowTipCorner::Auto;
        bool IsShowClickContinueTip = false;
        // The bubble keeps further away from its point.
        bool IsAutoCalcTipPos = false;

        bool IsRefreshPos() const { return GetHoleWorldPosEvent || GetHandWorldPosEvent || GetTipWorldPosEvent; }
        Vec3 GetHoleWorldPos() const { return GetHoleWorldPosEvent ? GetHoleWorldPosEvent() : HoleWorldPos; }
        Vec3 GetHandWorldPos() const { return GetHandWorldPosEvent ? GetHandWorldPosEvent() : HandWorldPos; }
        Vec3 GetTipWorldPos() const { return GetTipWorldPosEvent ? GetTipWorldPosEvent() : TipWorldPos; }
    };

    // Replaces the step that shows. `moveTops` are drawn and touched above the mask until the step ends.
    void Show(Data step, const std::vector<Ref<Transform>>& moveTops);
    // Plays the exit. False when a new step, or another exit, has taken over meanwhile.
    Task<bool> Hide(CancellationToken token);
    void RefreshPos();

private:
    void OnDestroy() override;
    void EndStep();
    void Lift(Ref<Transform> element);
    Task<> Enter(CancellationToken token);

    Data _data;
    // What lasts as long as the step: the lifted elements and the following of its places.
    Subscriptions _step;
    CancellationSource _animation;
};

} // namespace Quillmarsh
