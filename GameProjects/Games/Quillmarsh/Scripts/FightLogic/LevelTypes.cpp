#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"

namespace Quillmarsh {

TypeList LevelTypes() { return {}; }

} // namespace Quillmarsh
