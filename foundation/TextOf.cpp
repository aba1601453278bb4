/*
 * Writes an error as text, with its origin after a line break if it has one.
 */
#include "foundation/TextOf.h"

namespace AOT {

std::string ErrorText(const std::exception& error) {
    auto origin = Origin(error);
    return origin.empty() ? Describe(error) : Describe(error) + "\n" + origin;
}

std::string ErrorText(const std::exception_ptr& error) {
    if (!error) return "null";
    try {
        // Rethrowing is the standard way to reach what the pointer holds.
        std::rethrow_exception(error);
    } catch (const std::exception& raised) {
        return ErrorText(raised);
    } catch (...) {
        return Describe(error);
    }
}

} // namespace AOT
