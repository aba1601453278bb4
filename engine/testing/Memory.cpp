/*
 * Asks the address sanitizer's allocator when it is built in, and otherwise adds glibc's directly
 * mapped blocks to those in use in its arenas.
 */
#include "engine/testing/Memory.h"
#include <malloc.h>
#include <sanitizer/allocator_interface.h>

namespace Engine::Testing {

size_t AllocatedBytes() {
#if __has_feature(address_sanitizer)
    return __sanitizer_get_current_allocated_bytes();
#else
    return mallinfo2().uordblks + mallinfo2().hblkhd;
#endif
}

} // namespace Engine::Testing
