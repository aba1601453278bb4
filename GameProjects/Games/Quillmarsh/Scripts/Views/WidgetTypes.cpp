#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"

namespace Quillmarsh {

TypeList WidgetTypes() { return {}; }

} // namespace Quillmarsh
