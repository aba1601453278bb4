#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Zorvik/Scripts/Views/Common/Animations/PopupAnim.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/assets/AssetHandle.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

struct LevelConfigData;

class UnLockLevelView : public BaseView {
public:
    Ref<CanvasGroup> Content;
    Ref<Zorvik::PopupAnim> PopupAnim;
    Ref<Image> BossImage;
    Ref<Text> BossNameText, LevelText;
    Ref<Button> CloseMaskButton;
    Ref<ZorvUIButton> ContinueButton;
    FIELDS(Content, PopupAnim, BossImage, BossNameText, LevelText, CloseMaskButton, ContinueButton)
};

// Announces the boss of a level that has just opened. A tap beside its key closes it; after one on the key it stays
// until nothing loads any more, and so until the server has answered.
class UnLockLevelMediator : public MediatorOf<UnLockLevelView>, public IMediatorAndroidBackPressedEvent {
public:
    // It shows once the boss's picture has loaded, or failed to. Without the callback it has no key.
    void ReLoadStageData(const LevelConfigData& level,
                         std::function<void(const LevelConfigData&)> onClickEnterNewLevel);
    void SetDisable(Showing state);

    bool OnAndroidBackPressed() override { return true; }

private:
    void OnLoaded() override;
    static Task<> CloseWhenLoaded(CancellationToken token);

    AssetHandle _hall;
};

} // namespace Zorvik
