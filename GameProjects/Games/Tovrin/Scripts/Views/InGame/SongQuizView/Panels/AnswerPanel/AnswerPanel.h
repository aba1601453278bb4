#pragma once
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/AnswerPanel/ChooseAnswerGroup.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/AnswerPanel/RaiseQuestionUI.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/AnswerPanel/RoundsUI.h"

namespace Tovrin {

// The lower half of the board: first the round's banner, then its question and cards.
class AnswerPanel : public Component {
public:
    Ref<RoundsUI> RoundsUi;
    Ref<RaiseQuestionUI> RaiseQuestionUi;
    Ref<Tovrin::ChooseAnswerGroup> ChooseAnswerGroup;
    FIELDS(RoundsUi, RaiseQuestionUi, ChooseAnswerGroup)

    void Init(std::function<void(int answerId)> chooseAnswerCallBack, PlayAudioCallBack onPlayQuestionAudioEvent,
              PlayAudioCallBack onCorrectAnswerUrls, std::function<void()> onClickEmojiEvent);
    // Leaves all of it invisible, and deaf to touches.
    void ResetView();
    void SetEnableBlocksRaycasts(bool isOn);
    void SetRaiseQuestionUiBlocksRaycasts(bool isOn) { EnableInput(RaiseQuestionUi->Content, isOn); }
};

} // namespace Tovrin
