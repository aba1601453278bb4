#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/Command/OpenPostcardCommands.h"

namespace Quillmarsh {

void OpenPostcardCommand::ExecuteCore(int64_t) {} // PENDING

} // namespace Quillmarsh
