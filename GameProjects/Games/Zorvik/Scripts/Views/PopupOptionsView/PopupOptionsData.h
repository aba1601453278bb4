#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Enum.h"
#include "engine/tasks/Cancellation.h"

namespace Zorvik {

ENUM(EnumPopupOptionType, WaitingForChoice, Left, Right, Center, ExceptionCancellation)

// What the choice pop-up asks: {.MessageText = …} is a question with Cancel and Confirm. What is empty is not shown.
struct PopupOptionsData {
    std::string TitleText, MessageText;
    // A sprite's address.
    std::string IconPath;
    // One large key in the centre, in place of the two.
    bool IsSingleButtonStyle = false;
    // Cancel and Confirm when empty.
    std::string LeftButtonText, RightButtonText;
    std::string CenterButtonText;
    // Whether a tap outside, or the back key, cancels.
    bool AllowClickMaskClose = false;
    // The pop-up goes with that.
    CancellationToken OpenedFor;

    static PopupOptionsData TwoButtons(std::string title, std::string message, std::string left, std::string right);
    static PopupOptionsData SingleButton(std::string title, std::string message, std::string center,
                                         bool allowClickMaskClose);

    std::string ToString() const;
};

} // namespace Zorvik
