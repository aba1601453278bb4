#pragma once
#include "Tovrin/Scripts/Tools/Components/Interactive/SongQuizCombinePointerHandler.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Board.h"

namespace Tovrin {

// The keys at the board's foot. Of the two for the microphone, one shows.
class BottomPanel : public Component {
public:
    Ref<SongQuizCombinePointerHandler> BackButton, ExpressionButton, ChatButton, MicOpenButton, MicCloseButton;
    FIELDS(BackButton, ExpressionButton, ChatButton, MicOpenButton, MicCloseButton)

    void Init(std::function<void(EnumBottomPanelEventType)> eventCallBack);
};

} // namespace Tovrin
