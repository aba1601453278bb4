#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/tasks/Cancellation.h"
#include "engine/ui/graphics/Image.h"

namespace Quillmarsh {

// How pop-ups and their bars come and go. What moves takes no touches meanwhile. Cancelling jumps to the end, and the
// task ends as cancelled; an animation that is still running on the same things is finished first.
namespace LyricsCommonAnimate {

Task<> ShowEnergyAndAcorn(Ref<Transform> bar, CancellationToken token);
// Waits for the panel to go first.
Task<> HideEnergyAndAcorn(Ref<Transform> bar, CancellationToken token);

// The mask, which may be absent, fades in to the alpha that it has now; then the panels pop up.
Task<> ShowPanel(Ref<Image> mask, std::vector<Ref<Transform>> panels, CancellationToken token);
Task<> HidePanel(Ref<Image> mask, std::vector<Ref<Transform>> panels, CancellationToken token);

} // namespace LyricsCommonAnimate

} // namespace Quillmarsh
