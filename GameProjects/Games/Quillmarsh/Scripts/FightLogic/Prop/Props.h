#pragma once
#include "Quillmarsh/Scripts/Data/Enums.h"
#include "engine/core/Shared.h"
#include <span>

namespace Quillmarsh {

class PropActionBase;

// Line: it waits while a line clears. Song: it is used up only when the new one is there. TimeOver: it is offered when
// the time has run out, and has no key below the board.
ENUM(PropTarget, Line, Clock, Song, TimeOver)

// All that tells one prop from another. A new one needs a number in ItemTypeEnum, a row in Props.cpp, and what the row
// names: an action, a sprite and a text.
struct Prop {
    ItemTypeEnum type = ItemTypeEnum::None;
    // The address of its sprite, and the number of its name among the texts.
    const char* icon = "";
    int name = 0;
    PropTarget actsOn = PropTarget::TimeOver;
    Held<PropActionBase> (*newAction)() = nullptr;

    bool HasKey() const { return actsOn != PropTarget::TimeOver; }

    // In the order of their keys.
    static std::span<const Prop> All();
    // None for an item that is no prop.
    static const Prop* Find(ItemTypeEnum type);
};

} // namespace Quillmarsh
