#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseMediator.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class ZorvSettlementRankUpView : public BaseView {
public:
    Ref<Button> MaskBtn;
    Ref<CanvasGroup> EffectCanvasGroup, TextCanvasGroup;
    // The tag that names the board.
    Ref<Transform> RankType;
    Ref<Text> RankText, ModeText;
    FIELDS(MaskBtn, EffectCanvasGroup, TextCanvasGroup, RankType, RankText, ModeText)

    void FadeIn(std::function<void()> onComplete);
    void FadeOut(std::function<void()> onComplete);

private:
    static constexpr float EntryOffsetX = 120, ExitOffsetX = 220;
    static constexpr double EntryDuration = 0.28, ExitDuration = 0.28;
};

// Tells the team its place on everybody's board, and goes at a tap. It stands on the blurred layer.
class ZorvSettlementRankUpMediator : public MediatorOf<ZorvSettlementRankUpView> {
public:
    // Resumes in the frame after it has gone. It stays when the token is cancelled.
    Task<> Show(int rank, const std::string& levelDifficulty, CancellationToken token);

private:
    void OnLoaded() override;
    void OnDestroy() override { _isGone = true; }
    void Dismiss();

    bool _isTween = true, _isGone = false;
};

// Shows a rise on the friends' board.
class ZorvSettlementFriendRankUpMediator : public ZorvSettlementRankUpMediator {};

} // namespace Zorvik
