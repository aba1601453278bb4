#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"

namespace Quillmarsh {

TypeList PropTypes() { return {}; }

} // namespace Quillmarsh
