#pragma once
#include "engine/core/Strings.h"
#include "engine/io/Encoding.h"
#include "engine/io/Hash.h"
#include "foundation/FoundationModule.h"

namespace AOT::Sign {

// Two hex digits for each byte.
inline std::string ConvertToHex(std::string_view bytes, bool lower = true) {
    return lower ? ToHex(bytes) : ToUpper(ToHex(bytes));
}

// 32 hex digits.
inline std::string ComputeMD5(std::string_view input, bool lower = true) {
    return ConvertToHex(Hash::Md5(input), lower);
}

} // namespace AOT::Sign
