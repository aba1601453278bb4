#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"

namespace Quillmarsh {

TypeList ContextTypes() { return {}; }

} // namespace Quillmarsh
