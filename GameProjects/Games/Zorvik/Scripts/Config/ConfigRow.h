#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Fields.h"
#include "foundation/TextOf.h"

namespace Zorvik {

// The base of the tables' rows.
struct ConfigRow {
    // For the log: "{ RankID:K_001,Threshold:1,RankName:C,}".
    template <class Row> std::string ToString(this const Row& row) {
        std::string text = "{ ";
        Row::EachField([&](FieldName name, auto& value) { text += name.member + (":" + TextOf(value)) + ","; }, row);
        return text + "}";
    }
};

} // namespace Zorvik
