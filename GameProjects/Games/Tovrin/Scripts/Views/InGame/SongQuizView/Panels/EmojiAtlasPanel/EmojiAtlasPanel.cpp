/*
 * Opens and closes the full-screen pictures. SetDisplay is the way in: it clears the old pictures
 * if asked, switches multi-touch along with the panel, fills or refits the pictures, and leaves
 * the panel transparent for one frame.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/EmojiAtlasPanel/EmojiAtlasPanel.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "engine/tasks/Wait.h"
#include "engine/ui/input/Input.h"
#include "kits/touch/EventButtonListener.h"

namespace Tovrin {

void EmojiAtlasPanel::Init() {
    EventButtonListener::Get(Owner())->SetEventHandle(EnumTouchEventType::OnClick, [this](auto&&...) {
        // A pinch can end in a click as well, and must not close the panel.
        if (!GridLayoutScaler->IsPinchTouch()) SetDisplay(false, false);
    });
    GridLayoutScaler->Init();
    EmojiContent->Init();
    SetDisplay(false, false);
}

void EmojiAtlasPanel::SetDisplay(bool isShow, bool isClearCache) {
    if (isClearCache) ResetView();
    Board::Show(this, isShow);
    Input::SetMultiTouchEnabled(isShow);
    if (!isShow) return;
    UpdateView();
    Forget(DelayedDisplay());
}

void EmojiAtlasPanel::ResetView() {
    _isInit = false;
    EmojiContent->ResetView();
}

void EmojiAtlasPanel::UpdateView() {
    auto question = FightManager::ViewModel()->AnswerPanelData->RaiseQuestionUiData;
    if (question->Category.Value() != EnumCategoryType::emoji) return;
    Vec2 room = GetTransform()->Size();
    GridLayoutScaler->ResetCellSize();
    // The first showing loads the pictures; later ones only fit them to the width, until ResetView
    // clears the flag.
    if (std::exchange(_isInit, true))
        EmojiContent->ReviewEmojiViewLayout(room.x);
    else
        EmojiContent->UpdateEmojiView(question->QuestionDesc.Value(), room.x);
    // The range starts at the cell size left by the steps above, so it has to be set after them.
    GridLayoutScaler->SetZoomRange(GridLayoutScaler->GetCurrentCellSize().x, room.y);
}

// The pictures have a frame to find their places unseen.
Task<> EmojiAtlasPanel::DelayedDisplay() {
    auto group = GetOrAdd<CanvasGroup>();
    auto scroll = Owner()->GetInChildren<ScrollView>();
    group->SetAlpha(0);
    scroll->Elasticity = 0;
    auto frame = co_await Quiet(Wait::NextFrame(FightManager::Instance()->CancellationToken()));
    // The panel may be gone after the wait, so this comes before any use of its members.
    if (IsDestroyed()) co_return;
    if (frame.Cancelled) co_return SetDisplay(false, false);
    scroll->Elasticity = 0.01f;
    group->SetAlpha(1);
}

} // namespace Tovrin
