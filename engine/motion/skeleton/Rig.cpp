/*
 * Builds a rig from JSON and turns the names in it into indices. Bones are read first, then slots,
 * then animations, because each looks up names in the lists filled before it. While an animation
 * is read, its keys, attachment changes and events all push up one latest time, which becomes the
 * duration if the source gives none.
 */
#include "engine/motion/skeleton/Rig.h"
#include "engine/motion/DataReading.h"

namespace Engine {

using namespace DataReading;

namespace {

// Keys that are absent give empty Keyframes and leave the duration as it is; others can only raise
// it.
Keyframes ReadKeys(const Json& keys, int parts, Ease ease, double& duration) {
    if (keys.IsNull()) return {};
    Keyframes read(keys, parts, ease);
    duration = std::max(duration, read.LastTime());
    return read;
}

// [[0.2, "blink"], [0.3, "face"]]
std::vector<std::pair<double, std::string>> ReadTimedNames(const Json& list, double& duration) {
    std::vector<std::pair<double, std::string>> names;
    for (auto& key : ItemsOf(list)) {
        auto& items = key.Items();
        if (items.size() != 2 || !items[0].IsNumber()) throw Error(key.Write() + " should be a time and a name");
        names.emplace_back(items[0].As<double>(), items[1].AsText());
        duration = std::max(duration, names.back().first);
    }
    // Equal times pass. The order matters later: Skeleton::Show lets the last change that has
    // begun win, and events are reported in list order.
    if (!std::ranges::is_sorted(names, {}, &std::pair<double, std::string>::first))
        throw Error(list.Write() + " is out of order");
    return names;
}

} // namespace

Rig::Rig(const Json& source) {
    AllowOnly(source, {"drawing", "bones", "slots", "mix", "animations"});
    EachMember(source["bones"], "bone", [&](const std::string& name, const Json& bone) {
        AllowOnly(bone, {"parent", "at"});
        // The bone itself is added after this search, so a parent's index is smaller than its
        // child's. Skeleton::EachPiece relies on that to place parents first.
        int parent = bone.Has("parent") ? Require(bones, bone["parent"].AsText(), "earlier bone") : -1;
        auto at = ValueOr(bone["at"], std::array<float, 2>{});
        bones.push_back({name, parent, {at[0], at[1]}});
    });
    EachMember(source["slots"], "slot", [&](const std::string& name, const Json& slot) {
        // A plain text is the bone's name, and the slot then shows the attachment of its own name.
        if (slot.IsText()) return slots.push_back({name, Require(bones, slot.AsText(), "bone"), name});
        AllowOnly(slot, {"bone", "show"});
        slots.push_back({name, Require(bones, slot["bone"].AsText(), "bone"), ValueOr(slot["show"], name)});
    });
    double mix = ValueOr(source["mix"], 0.0);
    EachMember(source["animations"], "animation",
               [&](auto& name, auto& animation) { animations.push_back(ReadAnimation(name, animation, mix)); });
}

RigAnimation Rig::ReadAnimation(const std::string& name, const Json& source, double usualMix) const {
    AllowOnly(source, {"duration", "ease", "mix", "bones", "slots", "events"});
    RigAnimation animation{.name = name, .mix = ValueOr(source["mix"], usualMix)};
    Ease ease = ValueOr(source["ease"], Ease::InOutSine);
    double last = 0;
    EachMember(source["bones"], "bone", [&](const std::string& bone, const Json& keys) {
        AllowOnly(keys, {"move", "turn", "scale"});
        animation.bones.push_back({Require(bones, bone, "bone"), ReadKeys(keys["move"], 2, ease, last),
                                   ReadKeys(keys["turn"], 1, ease, last), ReadKeys(keys["scale"], 2, ease, last)});
    });
    EachMember(source["slots"], "slot", [&](const std::string& slot, const Json& keys) {
        AllowOnly(keys, {"color", "alpha", "show"});
        animation.slots.push_back({Require(slots, slot, "slot"), ReadKeys(keys["color"], 4, ease, last),
                                   ReadKeys(keys["alpha"], 1, ease, last), ReadTimedNames(keys["show"], last)});
    });
    for (auto& [time, event] : ReadTimedNames(source["events"], last)) animation.events.push_back({event, time});
    // This has to come after all keys and events are read. Keys up to 0.3 with a duration of 0.5
    // give 0.5, and without it 0.3.
    animation.duration = ValueOr(source["duration"], last);
    return animation;
}

const RigAnimation* Rig::FindAnimation(std::string_view name) const {
    int index = IndexOf(animations, name);
    return index < 0 ? nullptr : &animations[index];
}

std::vector<std::string> Rig::AttachmentNames() const {
    std::vector<std::string> names;
    // Keeps the order of first mention, the slots' own attachments before those of the animations.
    // An empty name stands for showing nothing.
    auto add = [&](const std::string& name) {
        if (!name.empty() && std::ranges::find(names, name) == names.end()) names.push_back(name);
    };
    for (auto& slot : slots) add(slot.attachment);
    for (auto& animation : animations)
        for (auto& slot : animation.slots)
            for (auto& [time, name] : slot.show) add(name);
    return names;
}

} // namespace Engine
