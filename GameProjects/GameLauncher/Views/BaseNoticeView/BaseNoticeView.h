#pragma once
#include "GameLauncher/Common/View/BaseButton.h"
#include "GameLauncher/Common/View/PopupMotion.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/layout/LineGroup.h"
#include "framework/view/BaseView.h"

namespace GameLauncher {

class BaseNoticeView : public BaseView {
public:
    // It may be absent.
    Ref<PopupMotion> Motion;
    Ref<Button> Mask;
    Ref<BaseButton> Btn_Close;
    // Each content holds at least one item, of which the others are copies.
    Ref<ScrollView> SummaryList, ContentList;
    Ref<RowGroup> SummaryListContent, ContentListContent;
    // At most one of these three is to be seen.
    Ref<CanvasGroup> Content;
    Ref<Button> Btn_NetErrorRetry;
    Ref<SceneObject> ContentEmpty;
    FIELDS(Motion, Mask, Btn_Close, SummaryList, SummaryListContent, ContentList, ContentListContent, Content,
           Btn_NetErrorRetry, ContentEmpty)
};

} // namespace GameLauncher
