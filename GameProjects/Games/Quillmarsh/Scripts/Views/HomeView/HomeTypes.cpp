#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"

namespace Quillmarsh {

TypeList HomeTypes() { return {}; }

} // namespace Quillmarsh
