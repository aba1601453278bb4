#pragma once
#include "engine/core/Shared.h"

namespace Engine {

// A file as it is: a table, a record in JSON, a text or any bytes.
class TextAsset : public Asset {
public:
    explicit TextAsset(std::string text) : _text(std::move(text)) {}

    const std::string& Text() const { return _text; }

private:
    std::string _text;
};

} // namespace Engine
