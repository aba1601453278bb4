#pragma once
#include "engine/scene/Ref.h"
#include <string>

namespace Engine {

// What tweens are found by: an object, a number, an enum's member or a text. A tween whose key is an object ends
// silently when that object goes, so a callback may capture `this` once `this` is the tween's target or id.
class TweenKey {
public:
    // Matches nothing.
    TweenKey() = default;
    TweenKey(Shared* object);
    template <class T> TweenKey(const Ref<T>& object) : TweenKey(static_cast<Shared*>(object.Reach())) {}
    template <class T> TweenKey(const std::shared_ptr<T>& object) : TweenKey(static_cast<Shared*>(object.get())) {}
    TweenKey(std::integral auto number) : _kind(&typeid(int64_t)), _number(number) {}
    template <class E>
        requires std::is_enum_v<E>
    TweenKey(E member) : _kind(&typeid(E)), _number(int64_t(member)) {}
    TweenKey(std::string text) : _kind(&typeid(std::string)), _text(std::move(text)) {}
    TweenKey(const char* text) : TweenKey(std::string(text)) {}

    bool Matches(const TweenKey& other) const;
    bool IsObject() const { return _isObject; }
    // It stands for an object that is absent or destroyed.
    bool IsGone() const { return _isObject && !_inScene && _outsideScene.expired(); }
    // Keeps an object from outside the scene; those inside stay until the frame's end in any case.
    std::shared_ptr<Shared> Hold() const { return _outsideScene.lock(); }

private:
    const std::type_info* _kind = nullptr;
    int64_t _number = 0;
    std::string _text;
    bool _isObject = false;
    Ref<Object> _inScene;
    std::weak_ptr<Shared> _outsideScene;
};

} // namespace Engine
