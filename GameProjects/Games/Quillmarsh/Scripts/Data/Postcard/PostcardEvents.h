#pragma once
#include "Quillmarsh/Scripts/Utils/DataEventListener.h"

namespace Quillmarsh {

// What the postcard screens are told, and tell each other, over the bus.

// Unsent copies hide their address, or show it again.
struct PreviewPostcardInfoEvent : IEventListenerData {
    bool isPreview = false, isPlayAnimate = true;
};

// Copies may have been won, sent or opened.
struct UpdatePostcardInfoData : IEventListenerData {};

// A series shows what its reward would be.
struct ShowGiftData : IEventListenerData {};

struct CloseSeriesGiftEvent : IEventListenerData {
    // A touch elsewhere has closed it, and is not to open a series as well.
    bool isGiftFocusOutClose = false;
};

} // namespace Quillmarsh
