/*
 * Turns clicks on the keys into one callback with an event type, and lets the model's microphone
 * state choose which microphone key shows.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/BottomPanel.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"

namespace Tovrin {

void BottomPanel::Init(std::function<void(EnumBottomPanelEventType)> eventCallBack) {
    using enum EnumBottomPanelEventType;
    // Both microphone keys report MicSwitch. The click itself doesn't swap them; that waits for
    // the model's state to change.
    for (auto [key, type] : {std::pair{BackButton, Back},
                             {ExpressionButton, Expression},
                             {ChatButton, Chat},
                             {MicOpenButton, MicSwitch},
                             {MicCloseButton, MicSwitch}})
        Keep(key->OnPointerClickEvent.Subscribe([eventCallBack, type] { eventCallBack(type); }));
    Keep(FightManager::ViewModel()->BottomPanelData->IsMicState.Subscribe([this](bool isOpen) {
        Board::Show(MicOpenButton, isOpen);
        Board::Show(MicCloseButton, !isOpen);
    }));
}

} // namespace Tovrin
