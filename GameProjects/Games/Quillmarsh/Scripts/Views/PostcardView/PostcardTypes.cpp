#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"

namespace Quillmarsh {

TypeList PostcardTypes() { return {}; }

} // namespace Quillmarsh
