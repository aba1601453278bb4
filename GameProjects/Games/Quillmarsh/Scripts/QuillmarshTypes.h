#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/core/TypeRegistry.h"

namespace Quillmarsh {

// All of the lists below, each of which stands in a file of its name beside its classes.
const TypeList& QuillmarshTypes();

TypeList ContextTypes();
TypeList WidgetTypes();
TypeList HomeTypes();
TypeList ShopTypes();
TypeList PostcardTypes();
TypeList LevelTypes();
TypeList PropTypes();

} // namespace Quillmarsh
