/*
 * Declares the parts of the collection screen: two tab buttons, the panels they lead to and a mask
 * over it all. The view holds references only and has no logic of its own. A tab button colours
 * its two texts by whether it is selected.
 */
#pragma once
#include "Quillmarsh/Scripts/Views/Common/NetworkErrorPanel.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardReceiveList.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardSeriesList.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Quillmarsh {

// One of the collection's two tabs.
class PostcardMenuBtn : public Component {
public:
    Ref<LyricsPointerHandler> Btn;
    Ref<Text> Title, Progress;
    FIELDS(Btn, Title, Progress, _select, _unselect)

    void SetSelect(bool isSelect) {
        for (auto& text : {Title, Progress}) text->SetColor(isSelect ? _select : _unselect);
    }

private:
    // Brown for the selected tab and white for the other. Channels run from 0 to 1, so 120 of 255
    // becomes about 0.47.
    Color _select{120 / 255.f, 97 / 255.f, 79 / 255.f, 1}, _unselect{1, 1, 1, 1};
};

class PostcardView : public BaseView {
public:
    Ref<LyricsPointerHandler> BackButton;
    // Slides behind the selected tab.
    Ref<Transform> SelectBtnBg;
    Ref<PostcardMenuBtn> SeriesMenuBtn, ReceiveMenuBtn;
    // One of these six shows at a time.
    Ref<SceneObject> LoadingGroup, LockGroup, NotReceiveGroup;
    // The type is written with its namespace because the member bears the same name and would hide
    // it within the class.
    Ref<Quillmarsh::NetworkErrorPanel> NetworkErrorPanel;
    Ref<PostcardSeriesList> SeriesList;
    Ref<PostcardReceiveList> ReceiveList;
    // Swallows all touches.
    Ref<SceneObject> AllMask;
    FIELDS(BackButton, SelectBtnBg, SeriesMenuBtn, ReceiveMenuBtn, LoadingGroup, LockGroup, NotReceiveGroup,
           NetworkErrorPanel, SeriesList, ReceiveList, AllMask)
};

} // namespace Quillmarsh
