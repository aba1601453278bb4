#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Format.h"

namespace Zorvik {

// A prop as the host describes it.
struct PropResInfo {
    int propId = 0, price = 0;
    // The URLs of its pictures.
    std::string icon, preview;
    std::string name, desc;
    FIELDS(propId, price, icon, preview, name, desc)

    std::string ToString() const {
        return Format("propId:{}    price:{}   icon:{} preview:{}   name:{} desc:{}", propId, price, icon, preview,
                      name, desc);
    }
};

} // namespace Zorvik
