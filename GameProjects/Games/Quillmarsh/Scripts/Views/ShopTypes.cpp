#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"

namespace Quillmarsh {

TypeList ShopTypes() { return {}; }

} // namespace Quillmarsh
