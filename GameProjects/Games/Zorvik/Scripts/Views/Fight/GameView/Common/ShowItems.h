#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"

namespace Zorvik {

// Shows the first so many items of a list and hides the others. One that is too short grows by copies of its first.
template <class Item> void ShowItems(std::vector<Ref<Item>>& items, size_t count) {
    while (items.size() < count) items.push_back(Instantiate(items.at(0), items.at(0)->Owner()->Parent()));
    for (size_t i = 0; i < items.size(); i++) items[i]->Owner()->SetActive(i < count);
}

} // namespace Zorvik
