#pragma once
#include "VoskarApp/Scripts/GameContext/VoskarModel.h"
#include "engine/motion/animator/Animator.h"
#include "engine/render/meshes/MeshCollider.h"
#include "engine/render/meshes/MeshRenderer.h"

namespace Voskar {

// On the model's root. It tells the host that the viewer is ready, carries out its commands, and reports taps and
// drags.
//
// The teeth are the children of the child "voskar" that are named like "lower_teeth.3". The last of them have doubles,
// the root's children "upper_teeth_shut…", which are shown in their place while the jaw moves or is shut. The animator
// has the integer "shut_state", the states "voskar_shut" and "voskar_open", and for each tooth a state and a bool like
// "lower_teeth_003".
//
// A command with a callback id reports its start and its end; one without reports nothing.
class VoskarClick : public Component {
public:
    enum class ETeethColor : int8_t { Origin, Blue, Red, Green };
    enum class EAnimateType : int8_t { Teeth, Shut, Open };
    // The names of the animator's parameters.
    struct EAnimatorParameter {
        static constexpr std::string_view shut_state = "shut_state";
    };

    // The root's own unless it is set.
    Ref<Animator> animator;
    FIELDS(animator)

    // An element is a tooth or a double. An empty name does nothing, and an unknown one is logged.
    void showElement(std::string elementName) { SetElementActive(elementName, true); }
    void hideElement(std::string elementName) { SetElementActive(elementName, false); }
    // Also ends a glow.
    void changeElementColorFactor(std::string elementName, float r, float g, float b, float a);
    void changeElementEmissiveFactor(std::string elementName, float r, float g, float b);
    void resetElementMaterial(std::string elementName);
    // Taps and drags.
    void setTouchEnabled(bool enabled) { isControl = enabled; }

    // Of the mouth, or of a tooth by its name. `keepLastFrame` only travels back in the report. A mouth that is shut
    // with a callback id opens again after two seconds.
    void playAnimator(std::string animatorName, bool keepLastFrame, std::string callbackId);
    void setAnimatorToLastFrame(std::string animatorName, std::string callbackId);
    void removeAnimator(std::string animateName);
    // Resets all teeth, and takes the pose that the next animation begins in. Teeth that were hidden or pressed while
    // the mouth was at rest are so again after the next opening.
    void clearAnimators(bool isReset, std::string nextAnim);

    // A matrix text is a JSON array, column after column, whose rotation is seen with the x axis flipped. One that has
    // fewer than 16 usable numbers is ignored; any other text raises a JsonError.
    void updateMatrix(std::string json);
    // How far a drag may turn the model about the vertical and about the horizontal axis.
    void updateMaximumRotateDegreeRange(float x, float y);
    // `rx` is the yaw with its sign turned, `ry` the pitch. It goes the shorter way, and jumps without a positive
    // speed. An angle that is not finite cancels it.
    void rotateTo(float rx, float ry, float degreePerMilliseconds, std::string callbackId);
    void provideModelRotateXY(std::string callbackId);

private:
    struct Tooth {
        Ref<SceneObject> object;
        Ref<MeshCollider> collider;
        Ref<MeshRenderer> renderer;
        Vec3 restPosition;
    };
    struct ToothState {
        bool visible = true, pressed = false;
    };
    // The values of "shut_state".
    enum ShutState { AtRest, Shutting, Opening };
    using Finished = std::function<void()>;
    static constexpr auto ReopenTimer = "DelayPlayOpenMouthAnimate";

    void Start() override;
    void OnDestroy() override;
    void FindAllTeeth();
    void InitCallback();
    void initBridgeListener();
    std::vector<std::string> ElementNames() const;
    void SendLoadFailedMsg(const std::string& errMsg);
    VoskarAndroidBridge& Bridge() const { return _model->Bridge(); }
    static void ReportLog(std::string line);

    Ref<SceneObject> GetTeethByName(const std::string& name) const;
    void SetElementActive(const std::string& elementName, bool isActive);
    static void SetTeethColor(Ref<SceneObject> teeth, ETeethColor colorType);
    void OnTouchDownTeeth(Vec2 touchPos);
    void OnTouchUpTeeth(Vec2 touchPos);

    void Init(bool isUpdateUpperTeeth);
    void ShowUpperTeeth(bool isShut);
    std::vector<ToothState> GetAllTeethActiveDic() const;
    void Play(const std::string& animatorName, bool keepLastFrame, const std::string& callbackId, bool isFinish);
    void PlayTeethAnimate(const std::string& state, bool isFinish, Finished finishEvent = {});
    void PlayShutMouthAnimate(bool isFinish, Finished finishEvent = {});
    void PlayOpenMouthAnimate(bool isFinish, Finished finishEvent = {});
    void DelayPlayOpenMouthAnimate();
    void WhenFinished(const std::string& state, Finished finishEvent);

    void OnModelRotate(Vec2 touchPos);
    void CancelRotateTo();
    std::string MatrixText() const;

    Held<VoskarModel> _model;
    std::vector<Tooth> teethList;
    std::vector<Ref<SceneObject>> shutTeethList;
    // What the teeth go back to when the mouth has opened, in their order; empty for all up and visible.
    std::vector<ToothState> _remembered;
    bool isControl = false, isDrag = false;
    // Whether the finger came down on the model's side, and not on something that lies over it.
    bool _isOnModel = false;
    Vec2 touchPosBefore;
    float maxAngleX = 50, maxAngleY = 5;
};

} // namespace Voskar
