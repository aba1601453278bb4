#pragma once
#include "engine/core/Error.h"
#include <memory>

namespace Engine {

// A shared_ptr whose -> and * raise MissingReference when it is empty.
template <class T> class Held : public std::shared_ptr<T> {
public:
    using std::shared_ptr<T>::shared_ptr;
    Held(std::shared_ptr<T> pointer) : std::shared_ptr<T>(std::move(pointer)) {}

    T* operator->() const {
        if (!*this) ThrowMissing(typeid(T*));
        return this->get();
    }
    T& operator*() const { return *operator->(); }

    // The object as another class or interface; empty when it is none.
    template <class U> Held<U> As() const { return std::dynamic_pointer_cast<U>(*this); }
};

// The root of all that lives in a shared_ptr. Only such a class may have member coroutines: their frames hold it.
class Shared : public std::enable_shared_from_this<Shared> {
public:
    virtual ~Shared() = default;

    // This object as the class it is called on. Not in constructors and destructors.
    template <class T> Held<T> Self(this T& self) { return std::static_pointer_cast<T>(self.shared_from_this()); }
    template <class T> std::weak_ptr<T> Weak(this T& self) { return self.Self(); }
};

// What an asset package holds and a layout names by its address: sprites, textures, materials, fonts, templates.
class Asset : public Shared {
public:
    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }

private:
    std::string _name;
};

} // namespace Engine
