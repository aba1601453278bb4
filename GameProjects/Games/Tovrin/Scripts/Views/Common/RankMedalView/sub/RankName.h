#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/text/Text.h"

namespace Tovrin {

// The plate with a level's name: "Soloist Ⅱ".
class RankName : public Component {
public:
    Ref<Text> Label;
    Ref<CanvasGroup> GroupAlpha;
    FIELDS(Label, GroupAlpha)

    void SetData(const std::string& levelName, const std::string& subLevel) {
        Label->SetText(subLevel.empty() ? levelName : levelName + " " + subLevel);
    }
};

} // namespace Tovrin
