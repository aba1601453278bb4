#pragma once
#include "engine/scene/Template.h"
#include "engine/tasks/Cancellation.h"

namespace Engine {

// Loads a glTF file that belongs to no package. The template is named after the file's scene, and its root has an
// Animator when the file's `extras.animator` describes one. Copies of it need nothing else to be kept.
// Empty, with a warning that tells why, for a file that is missing, damaged or too large.
// The file is read on a worker, and the awaiting code resumes with the frame's posted work.
Task<Held<Template>> LoadModelFile(std::string path, CancellationToken token);

} // namespace Engine
