#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "Tovrin/Scripts/Views/Common/GuideView/GuideView.h"
#include "framework/view/BaseMediator.h"

namespace Tovrin {

// Leads a new user to one tap: a copy of the key stands above a mask, with a hand and a prompt. ShowGuideCommand opens
// it.
class GuideMediator : public MediatorOf<GuideView>, public IMediatorAndroidBackPressedEvent {
public:
    enum class EGuideType { None, HomeClickMatch, MatchClickConfirm, GameClickAnswer };

    // Resumes in the frame after the tap on the copy, a cancellation or its removal. The guide is gone by then, except
    // the home's, which the matching screen removes. An answer gets only the hand: no copy, and so no tap.
    Task<> Show(EGuideType guideType, Ref<SceneObject> highlightObj, std::function<void()> clickEvent,
                CancellationToken ct);
    bool OnAndroidBackPressed() override { return _guideType != EGuideType::GameClickAnswer; }

private:
    struct GuideConfig {
        Vec2 HandPos, PromptContentPos;
        std::string PromptTip;
        bool IsOnlyShowHand = false;
    };

    static GuideConfig GetGuideConfig(EGuideType guideType);
    Ref<SceneObject> LiftCopy(Ref<SceneObject> target, std::function<void()> clickEvent);
    void PointAt(Ref<SceneObject> target, Ref<SceneObject> copy, const GuideConfig& config);
    void FitBubble();

    EGuideType _guideType = EGuideType::None;
    bool _isClicked = false;
    CancellationSource _step;
};

} // namespace Tovrin
