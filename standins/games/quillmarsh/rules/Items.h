#pragma once
#include <ranges>
#include <string_view>

namespace StandIns::Marsh {

// Numbered as in rewards and in the user's record.
enum Item {
    Marker = 1,
    Magnifier,
    Broom,
    Gramophone,
    Frost,
    NewSong,
    MoreTime,
    Skip,
    Unlimited5,
    Unlimited10,
    Unlimited15,
    Unlimited20,
    Unlimited30,
    Unlimited60,
    Energy1,
    Energy5,
    Energy30,
    Acorns,
};

enum class ItemKind {
    // In the bar below the board.
    Prop,
    // Offered when time is up.
    Rescue,
    UnlimitedEnergy,
    EnergyPack,
    Acorns,
};

struct ItemTerms {
    Item item;
    ItemKind kind;
    std::string_view english, chinese;
    // Seconds of a prop, minutes of unlimited energy, points of a pack.
    int amount = 0;
    // In acorns; 0 for what is not sold.
    int price = 0;
    // The id of its name among the game's texts. Its description has the next.
    int nameId = 0;
    // The level that teaches it.
    int taughtAt = 0;
};

constexpr ItemTerms ItemTable[] = {
    {Marker, ItemKind::Prop, "Marker", "记号笔", 0, 60, 22, 4},
    {Magnifier, ItemKind::Prop, "Magnifier", "放大镜", 0, 20, 24, 5},
    {Broom, ItemKind::Prop, "Broom", "扫帚", 0, 30, 26, 6},
    {Gramophone, ItemKind::Prop, "Gramophone", "留声机", 0, 20, 28, 7},
    {Frost, ItemKind::Prop, "Frost", "冰冻", 15, 40, 30, 8},
    {NewSong, ItemKind::Prop, "New Song", "换歌", 0, 40, 59, 9},
    {MoreTime, ItemKind::Rescue, "More Time", "加时", 30, 50},
    {Skip, ItemKind::Rescue, "Skip", "跳关", 0, 150},
    {Unlimited5, ItemKind::UnlimitedEnergy, "Unlimited Energy", "无限体力", 5},
    {Unlimited10, ItemKind::UnlimitedEnergy, "Unlimited Energy", "无限体力", 10},
    {Unlimited15, ItemKind::UnlimitedEnergy, "Unlimited Energy", "无限体力", 15},
    {Unlimited20, ItemKind::UnlimitedEnergy, "Unlimited Energy", "无限体力", 20},
    {Unlimited30, ItemKind::UnlimitedEnergy, "Unlimited Energy", "无限体力", 30},
    {Unlimited60, ItemKind::UnlimitedEnergy, "Unlimited Energy", "无限体力", 60},
    {Energy1, ItemKind::EnergyPack, "Energy", "体力", 1, 10},
    {Energy5, ItemKind::EnergyPack, "Energy", "体力", 5, 40},
    {Energy30, ItemKind::EnergyPack, "Energy", "体力", 30, 200},
    {Acorns, ItemKind::Acorns, "Acorns", "橡子", 1},
};

// Those of the bar, by their places there.
constexpr auto Props() {
    return ItemTable | std::views::filter([](auto& terms) { return terms.kind == ItemKind::Prop; });
}

constexpr int FullEnergy = 30;

} // namespace StandIns::Marsh
