#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/ui/text/Text.h"
#include "foundation/Log.h"
#include "framework/view/BaseMediator.h"
#include "framework/view/BaseView.h"

namespace Tovrin {

// A sprite's name on a plate that grows with it: <Use layout="ElfNameView"/>.
class ElfNameView : public BaseView {
public:
    Ref<Transform> ElfNameContent;
    Ref<Text> ElfNameText;
    FIELDS(ElfNameContent, ElfNameText)
};

class ElfNameMediator : public MediatorOf<ElfNameView> {
public:
    void SetName(const std::string& elfName) {
        if (elfName.empty()) Log::Error(this, "精灵名称为空！");
        View()->ElfNameText->SetText(elfName);
    }
};

} // namespace Tovrin
