/*
 * Builds keys from objects and compares keys by kind, number and text, so the number 1 does not
 * match an enum member whose value is 1.
 */
#include "engine/motion/TweenKey.h"

namespace Engine {

TweenKey::TweenKey(Shared* object) : _isObject(true) {
    if (auto* inScene = dynamic_cast<Object*>(object)) {
        _kind = &typeid(Object);
        _number = inScene->InstanceId();
        _inScene = inScene;
    } else if (object) {
        _kind = &typeid(Shared);
        _number = reinterpret_cast<intptr_t>(object);
        _outsideScene = object->weak_from_this();
    }
}

// A default key and one made from a null object have no kind, so they do not match even
// themselves.
bool TweenKey::Matches(const TweenKey& other) const {
    return _kind && other._kind && _number == other._number && *_kind == *other._kind && _text == other._text;
}

} // namespace Engine
