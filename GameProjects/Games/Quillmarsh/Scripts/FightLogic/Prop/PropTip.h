#pragma once
#include "Quillmarsh/Scripts/Views/Common/TutorialView/TutorialMediator.h"

namespace Quillmarsh {

// In a prop's tutorial: shows the tip with one element lifted, and ends when the player has tapped it away. Cancelling
// takes the tip down at once.
Task<> ShowPropTip(TutorialMediator::Data tip, Ref<Transform> lifted, CancellationToken token);

} // namespace Quillmarsh
