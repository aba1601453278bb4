#pragma once
#include "kit/bridge/BridgeModule.h"

namespace Kesto::Kit::AppBridge {

// How many seconds the host has for an answer. A call that is not answered by then ends as one whose callback the host
// has let go of.
enum class AnswerLimit {
    // A dialog is answered by a person, and a file may just be slow. Whoever waits for one holds up nothing else.
    None = 0,
    // How a prop or a rank looks: nothing may wait for it for long.
    Description = 5,
    // What the app settles by itself: practice, emotes, following.
    App = 15,
    // The host itself gives up on the server after 30.
    Request = 45,
    Picture = 60,
};

} // namespace Kesto::Kit::AppBridge
