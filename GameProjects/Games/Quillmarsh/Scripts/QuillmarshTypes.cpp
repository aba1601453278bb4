/*
 * Gathers the lists of the game's parts into one, built on the first call and kept.
 */
#include "Quillmarsh/Scripts/QuillmarshTypes.h"

namespace Quillmarsh {

const TypeList& QuillmarshTypes() {
    static const TypeList types{ContextTypes(),  WidgetTypes(), HomeTypes(), ShopTypes(),
                                PostcardTypes(), LevelTypes(),  PropTypes()};
    return types;
}

} // namespace Quillmarsh
