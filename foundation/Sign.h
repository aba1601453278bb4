#pragma once
#include "foundation/FoundationModule.h"
#include <iosfwd>
#include <string>
#include <string_view>

// Any thread may call these.
namespace AOT::Sign {

// 32 lower-case hex digits.
std::string ComputeMD5(std::string_view input);
// Of what the stream has left; raises an Error when it cannot be read.
std::string ComputeMD5(std::istream& input);

// Two lower-case digits for each byte.
std::string ConvertToHex(std::string_view bytes);

} // namespace AOT::Sign
