/*
 * Helpers that check and walk hand-written JSON, and turn a slip into an Error that says where it
 * is.
 */
#include "engine/motion/DataReading.h"
#include "engine/core/Format.h"

namespace Engine::DataReading {

void AllowOnly(const Json& object, std::initializer_list<std::string_view> keys) {
    for (auto& [key, value] : object.Members())
        if (std::ranges::find(keys, key) == keys.end()) throw Error(Format("'{}' means nothing here", key));
}

void EachMember(const Json& object, std::string_view kind,
                const std::function<void(const std::string& name, const Json& value)>& read) {
    if (object.IsNull()) return;
    for (auto& [name, value] : object.Members()) {
        // Nested calls each put their own prefix before the message, so it reads from the
        // outermost member to the innermost.
        try {
            read(name, value);
        } catch (const Error& error) {
            throw Error(Format("{} '{}': {}", kind, name, error.what()));
        }
    }
}

const Json::Array& ItemsOf(const Json& list) {
    // Static, because the caller gets a reference that must outlive this call.
    static const Json::Array none;
    return list.IsNull() ? none : list.Items();
}

} // namespace Engine::DataReading
