#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/core/Enum.h"
#include "engine/core/OrderedMap.h"

namespace Quillmarsh {

// The ids of the table of styles. One without a name here serves as well.
ENUM(StyleType, T_00 = 1, T_90 = 2, T_7080 = 3, T_tiktok = 4)

// How a style's current level stands. From Succeed on it is passed.
ENUM(LevelCompleteState, New, Lock, Failed, Succeed, FirstSucceed)

// A level has a song of its own, and another once the player has changed it.
ENUM(ELevelSong, Own, Replacement)

// Flags. Power is energy, Gold the host app's coins.
ENUM(EconomyType, None = 0, Power = 1, Acorn = 2, Gold = 4)
constexpr EconomyType operator|(EconomyType a, EconomyType b) { return EconomyType(int(a) | int(b)); }

// The numbers in the names are minutes, points of energy and acorns. Power and Postcard are only shown as rewards.
ENUM(ItemTypeEnum, None, MarkPen, Magnifier, Broom, Gramophone, Frozen, ChangeMusic, AddTime, SkipLevel,
     InfinitePower_5, InfinitePower_10, InfinitePower_15, InfinitePower_20, InfinitePower_30, InfinitePower_60, Power_1,
     Power_5, Power_30, Acorn, Acorn_600, Acorn_1800, Acorn_3000, Power = 998, Postcard = 1000)

constexpr bool IsInfinitePowerItem(ItemTypeEnum type) {
    return type >= ItemTypeEnum::InfinitePower_5 && type <= ItemTypeEnum::InfinitePower_60;
}

constexpr bool IsPowerItem(ItemTypeEnum type) {
    return type == ItemTypeEnum::Power || (type >= ItemTypeEnum::Power_1 && type <= ItemTypeEnum::Power_30);
}
constexpr bool IsAcornItem(ItemTypeEnum type) {
    return type >= ItemTypeEnum::Acorn && type <= ItemTypeEnum::Acorn_3000;
}

// How many of each, in the order in which they are shown.
using ItemCounts = OrderedMap<ItemTypeEnum, int64_t>;

} // namespace Quillmarsh
