#include "kits/json/JsonExtension.h"

namespace Orbel::Kit::JsonExtension {

using namespace Engine;

std::string ToJsonString(const ValueType& type, const void* value, bool isFormat) {
    auto text = WriteJson(type, value, isFormat ? JsonStyle::Indented : JsonStyle::Compact);
    return text == "null" ? std::string() : text;
}

} // namespace Orbel::Kit::JsonExtension
