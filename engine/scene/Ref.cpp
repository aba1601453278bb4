/*
 * Gives each object a numbered slot, whose generation tells whether a reference to the object
 * still holds.
 */
#include "engine/scene/Ref.h"

namespace Engine {

namespace {

struct Slots {
    std::vector<uint32_t> generations, free;
};

// Never destroyed: references in statics may be tested while the program ends.
Slots& TheSlots() {
    static auto& slots = *new Slots;
    return slots;
}

} // namespace

Object::Object() {
    auto& slots = TheSlots();
    if (slots.free.empty()) {
        slots.free.push_back(uint32_t(slots.generations.size()));
        slots.generations.push_back(2);
        // Growing may have moved the array.
        Detail::generations = slots.generations.data();
    }
    _slot = slots.free.back();
    slots.free.pop_back();
    _generation = Detail::generations[_slot];
}

void Object::MarkDestroyed() {
    if (!HasLeft()) Detail::generations[_slot] = _generation | 1;
}

void Object::Leave() {
    if (HasLeft()) return;
    // The first object of a slot has 2, turns it to 3 when destroyed and leaves 4 for the next, so
    // references that hold 2 no longer match.
    Detail::generations[_slot] = _generation + 2;
    TheSlots().free.push_back(_slot);
}

} // namespace Engine
