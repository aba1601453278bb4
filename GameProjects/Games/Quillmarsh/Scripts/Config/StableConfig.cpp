/*
 * Writes an item as text, one "member: value" pair for each field that EachField visits, parted by
 * commas.
 */
#include "Quillmarsh/Scripts/Config/StableConfig.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"

namespace Quillmarsh {

std::string ItemDataConfig::ToString() const {
    std::vector<std::string> pairs;
    EachField([&](FieldName name, auto& value) { pairs.push_back(Format("{}: {}", name.member, value)); }, *this);
    return Join(pairs, ", ");
}

} // namespace Quillmarsh
