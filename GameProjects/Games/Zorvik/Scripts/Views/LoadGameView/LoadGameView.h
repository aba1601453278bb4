#pragma once
#include "Zorvik/Scripts/Views/Common/Animations/DropAndRiseAnim.h"
#include "Zorvik/Scripts/Views/Common/Animations/PopupAnim.h"
#include "Zorvik/Scripts/Views/LoadGameView/LoadGameItemRow.h"
#include "engine/ui/controls/RecyclingList.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class LoadTitlePanel : public Component {
public:
    Ref<Text> TipKeepText;
    Ref<ZorvUIButton> HelpButton;
    FIELDS(TipKeepText, HelpButton)

    void SetData(const std::string& saveDays);
};

// The rules of saving.
class LoadHelpPanel : public Component {
public:
    Ref<ZorvUIButton> CloseButton;
    Ref<Text> MessageText;
    Ref<Zorvik::PopupAnim> PopupAnim;
    FIELDS(CloseButton, MessageText, PopupAnim)

    void SetData(const std::string& saveDays);
    void Show();
    // Its object is switched off when it has gone.
    void Hide();
};

class LoadGameScrollView : public Component {
public:
    Ref<RecyclingList> mListView;
    Ref<SceneObject> ContentEmptyTip;
    FIELDS(mListView, ContentEmptyTip)

    void Init(Held<BaseMediator> screen, std::function<void(const ArchiveListItem&)> onItemClick);
    // Goes back to the top.
    void SetData(std::vector<ArchiveListItem> saves);
    // The contents of the rows in view, from the top.
    std::vector<Ref<Transform>> ShownRows() const;

private:
    std::vector<ArchiveListItem> _saves;
};

class LoadGameView : public BaseView {
public:
    Ref<CanvasGroup> Content;
    // It closes the screen.
    Ref<ZorvUIButton> ContinueButton;
    Ref<Zorvik::LoadTitlePanel> LoadTitlePanel;
    Ref<Zorvik::LoadGameScrollView> LoadGameScrollView;
    Ref<Zorvik::LoadHelpPanel> LoadHelpPanel;
    Ref<DropAndRiseAnim> LoadGameTransitionAnim;
    FIELDS(Content, ContinueButton, LoadTitlePanel, LoadGameScrollView, LoadHelpPanel, LoadGameTransitionAnim)
};

} // namespace Zorvik
