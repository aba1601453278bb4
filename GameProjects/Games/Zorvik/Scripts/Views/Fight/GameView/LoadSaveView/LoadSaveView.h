/*
 * Holds the text into which the mediator writes the seconds still left.
 */
#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class LoadSaveView : public BaseView {
public:
    Ref<Text> Countdown;
    FIELDS(Countdown)
};

} // namespace Zorvik
