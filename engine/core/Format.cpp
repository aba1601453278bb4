/*
 * Formats through one function outside the templates, and turns fmt's format_error into an Error
 * that quotes the pattern.
 */
#include "engine/core/Format.h"
#include <fmt/format.h>

namespace Engine {

std::string Detail::FormatWith(std::string_view pattern, fmt::format_args arguments) {
    try {
        return fmt::vformat(pattern, arguments);
    } catch (const fmt::format_error& error) {
        throw Error(fmt::format("Cannot fill the pattern \"{}\": {}", pattern, error.what()));
    }
}

} // namespace Engine
