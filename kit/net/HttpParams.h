#pragma once
#include "engine/core/OrderedMap.h"
#include <concepts>
#include <string>

namespace Kesto::Kit::Net {

// The parameters or headers of a request, in order: {{"roomId", roomId}, {"type", "solo"}}. All travel as texts.
class HttpParams : public Engine::OrderedMap<std::string, std::string> {
public:
    struct Param {
        Param(std::string key, std::string value) : key(std::move(key)), value(std::move(value)) {}
        // Not for a flag, which the servers spell in several ways.
        template <std::integral N>
            requires(!std::same_as<N, bool>)
        Param(std::string key, N number) : Param(std::move(key), std::to_string(number)) {}

        std::string key, value;
    };

    HttpParams() = default;
    HttpParams(std::initializer_list<Param> params) {
        for (auto& param : params) (*this)[param.key] = param.value;
    }

    // None at all, which the host app tells from an empty set.
    static HttpParams None() {
        HttpParams none;
        none._isGiven = false;
        return none;
    }
    bool IsNone() const { return !_isGiven && empty(); }

private:
    bool _isGiven = true;
};

} // namespace Kesto::Kit::Net
