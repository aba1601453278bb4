#pragma once
#include "engine/io/Encoding.h"
#include "engine/io/Hash.h"
#include "foundation/FoundationModule.h"

namespace AOT::Sign {

// 32 lower-case hex digits.
inline std::string ComputeMD5(std::string_view input) { return ToHex(Hash::Md5(input)); }

} // namespace AOT::Sign
