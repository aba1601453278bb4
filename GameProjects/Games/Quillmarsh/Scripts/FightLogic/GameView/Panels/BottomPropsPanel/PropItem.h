#pragma once
#include "GameLauncher/Common/View/ComImageGray.h"
#include "Quillmarsh/Scripts/Config/StableConfig.h"
#include "Quillmarsh/Scripts/FightLogic/Defines/LyricsViewDefines.h"
#include "engine/ui/controls/Button.h"

namespace Quillmarsh {

// The key of one prop, with how many are owned, or why it cannot be used.
class PropItem : public Component {
public:
    using ClickCallback = std::function<void(LyricsViewDefines::EnumPropTriggerEventType, Ref<PropItem>)>;

    Ref<Image> IconImage;
    Ref<GameLauncher::ComImageGray> IconGrayEffect;
    Ref<SceneObject> BannedImage, LockImage;
    Ref<Text> UnlockText;
    // The count, or the plus when there is none. Neither takes touches: every tap on the key is a Use.
    Ref<SceneObject> ReminderImage, AddButton;
    Ref<Text> CountText;
    Ref<Button> UseButton;
    FIELDS(IconImage, IconGrayEffect, BannedImage, LockImage, UnlockText, ReminderImage, AddButton, CountText,
           UseButton)

    Quillmarsh::ItemDataConfig ItemDataConfig;

    struct State {
        bool isUnlock = false, isBanned = false;
        int64_t count = 0;
    };

    void Init(const Quillmarsh::ItemDataConfig& config, ClickCallback onClick);
    void SetData(const State& state);
    // Until the next SetData; for the prop's tutorial.
    void HideBadges();
    // At most 99.
    static std::string BadgeText(int64_t count);

private:
    Subscription _click;
};

} // namespace Quillmarsh
