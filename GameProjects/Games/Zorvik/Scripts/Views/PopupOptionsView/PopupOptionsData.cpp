/*
 * Builds the two usual kinds of question and writes one out as text for logs or messages. The
 * builders leave the icon and OpenedFor unset, so a caller that wants them fills them in
 * afterwards.
 */
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsData.h"
#include "engine/core/Format.h"

namespace Zorvik {

// A tap outside does not cancel this one, as AllowClickMaskClose stays false.
PopupOptionsData PopupOptionsData::TwoButtons(std::string title, std::string message, std::string left,
                                              std::string right) {
    return {.TitleText = std::move(title),
            .MessageText = std::move(message),
            .LeftButtonText = std::move(left),
            .RightButtonText = std::move(right)};
}

// The centre caption has no default, so an empty one leaves the key blank.
PopupOptionsData PopupOptionsData::SingleButton(std::string title, std::string message, std::string center,
                                                bool allowClickMaskClose) {
    return {.TitleText = std::move(title),
            .MessageText = std::move(message),
            .IsSingleButtonStyle = true,
            .CenterButtonText = std::move(center),
            .AllowClickMaskClose = allowClickMaskClose};
}

// AllowClickMaskClose and OpenedFor are not written out.
std::string PopupOptionsData::ToString() const {
    return Format("TitleText: {}, MessageText: {}, IconPath: {}, IsSingleButtonStyle: {}, LeftButtonText: {}, "
                  "RightButtonText: {}, CenterButtonText: {}",
                  TitleText, MessageText, IconPath, IsSingleButtonStyle ? "True" : "False", LeftButtonText,
                  RightButtonText, CenterButtonText);
}

} // namespace Zorvik
