#pragma once
#include "engine/tasks/Cancellation.h"
#include "engine/ui/graphics/ParticleSystem.h"
#include "kits/KitsModule.h"

namespace Kesto::Kit::Extension::TaskExtension {

// Plays the effect, and resumes in the first frame in which it has died down, been switched off or been destroyed.
// True when the token ended the wait instead; false at once for an absent effect.
Task<bool> ToTask(Ref<ParticleSystem> effect, CancellationToken token = {});

} // namespace Kesto::Kit::Extension::TaskExtension
