#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/RecyclingList.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace GameLauncher {

// One action of room messages in the checklist.
struct IgnoreIMData {
    // The action, and what of it follows its second "_".
    std::string imType, showImName;
    // The name of its processor's class, if it has one.
    std::string processType;
    bool isIgnore = false;
    FIELDS(imType, showImName, processType, isIgnore)
};

class IgnoreTypeItem : public Component {
public:
    // The handler hears when the user changes the mark.
    void Show(const IgnoreIMData& data, std::function<void(bool isIgnore)> onToggleChanged);

    FIELDS(_toggle, _imType)

private:
    Ref<Toggle> _toggle;
    Ref<Text> _imType;
    Subscription _toggling;
};

class TestIgnoreIMView : public BaseView {
public:
    // The last may be absent.
    Ref<Button> ResetBtn, ExpandBtn, CloseBtn;
    Ref<Text> ExpandBtnText;
    Ref<Toggle> IgnoreAllIMToggle;
    Ref<RecyclingList> IgnoreTypeList;
    FIELDS(ResetBtn, ExpandBtn, CloseBtn, ExpandBtnText, IgnoreAllIMToggle, IgnoreTypeList)
};

} // namespace GameLauncher
