#include "kits/KitsTypes.h"

namespace Orbel::Kit {

const TypeList& KitsTypes() {
    static const TypeList types{};
    return types;
}

} // namespace Orbel::Kit
