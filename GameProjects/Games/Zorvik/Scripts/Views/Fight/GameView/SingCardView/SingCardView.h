#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/Common/SnippetOption.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeViewBase.h"

namespace Zorvik {

class SingCardOptionItem : public SnippetOption {
public:
    void SetData(const IM_SingSnippetInfo& data, bool isEnableSelect, std::function<void()> clickEvent);
    // Whoever only watches sees all but the picked one dimmed.
    void SetSelect(bool isSelect);

    FIELDS_OF(SnippetOption, _mask)

private:
    Ref<SceneObject> _mask;
    bool _isEnableSelect = false;
};

class SingCardView : public ChallengeViewBase {
public:
    Ref<Transform> ItemParent;
    std::vector<Ref<SingCardOptionItem>> SingCardOptionItemList;
    // The marker of the pick, with the chooser's portrait.
    Ref<SceneObject> SingSelected;
    Ref<CommonUserPortraitView> SingSelectedPortraitView;
    FIELDS_OF(ChallengeViewBase, ItemParent, SingCardOptionItemList, SingSelected, SingSelectedPortraitView)

    // Marks that option alone, or none.
    void ShowPick(Ref<SingCardOptionItem> picked);
};

} // namespace Zorvik
