#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"

namespace Quillmarsh {

TypeList LevelTypes() { return {Declare<LyricsFightController>()}; }

} // namespace Quillmarsh
