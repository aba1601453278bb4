/*
 * Builds the animator's parameters, clips and layers from JSON and turns names into indices, so
 * that nothing is looked up by name while playing. The order of reading matters: layers refer to
 * clips and parameters, and transitions to the states of their own layer. The channels, each an
 * object path with a property, are gathered from the clips along the way and shared by them. Input
 * that does not fit raises an Error.
 */
#include "engine/motion/animator/AnimatorData.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "engine/motion/DataReading.h"

namespace Engine {

using namespace DataReading;

namespace {

AnimatorParameter ReadParameter(const std::string& name, const Json& value) {
    using enum AnimatorParameterType;
    if (value.Type() == Json::Kind::Bool) return {name, Bool, double(value.As<bool>())};
    if (value.IsNumber()) return {name, value.Type() == Json::Kind::Integer ? Int : Float, value.As<double>()};
    if (value.AsText() == "trigger") return {name, Trigger};
    throw Error("should be a number, true, false or \"trigger\"");
}

} // namespace

AnimatorData::AnimatorData(const Json& source) {
    AllowOnly(source, {"parameters", "clips", "layers"});
    EachMember(source["parameters"], "parameter",
               [&](auto& name, auto& value) { parameters.push_back(ReadParameter(name, value)); });
    EachMember(source["clips"], "clip", [&](auto& name, auto& clip) { clips.push_back(ReadClip(name, clip)); });
    // Channels found in later clips are unknown to earlier ones. If the first clip moves A and the
    // second B, the first has one track and gets an empty second one here, so that a channel's
    // index fits each clip's tracks.
    for (auto& clip : clips) clip.tracks.resize(channels.size());
    EachMember(source["layers"], "layer", [&](auto& name, auto& layer) { layers.push_back(ReadLayer(name, layer)); });
}

AnimatorData::Clip AnimatorData::ReadClip(const std::string& name, const Json& source) {
    AllowOnly(source, {"duration", "loop", "ease", "objects", "model"});
    Clip clip{.name = name, .loop = ValueOr(source["loop"], false), .ofModel = ValueOr(source["model"], false)};
    Ease ease = ValueOr(source["ease"], Ease::Linear);
    EachMember(source["objects"], "object", [&](auto& path, auto& properties) {
        EachMember(properties, "property", [&](auto& propertyName, auto& keys) {
            auto property = ParseEnum<AnimatedProperty>(propertyName, Case::Ignore);
            if (!property) throw Error("cannot be animated");
            // A path of "." means the animator's own object and is stored empty, which is how
            // Animator::Bind recognises it.
            Channel channel{path == "." ? "" : path, *property};
            size_t index = std::ranges::find(channels, channel) - channels.begin();
            if (index == channels.size()) channels.push_back(channel);
            clip.tracks.resize(channels.size());
            // Alpha has one number for each key, the other properties three.
            clip.tracks[index] = Keyframes(keys, *property == AnimatedProperty::Alpha ? 1 : 3, ease);
            clip.duration = std::max(clip.duration, clip.tracks[index].LastTime());
        });
    });
    // A given duration replaces the time of the last key, even when it is shorter. For clips of
    // the model, Animator::Length may still lengthen it.
    clip.duration = ValueOr(source["duration"], clip.duration);
    return clip;
}

AnimatorData::Layer AnimatorData::ReadLayer(const std::string& name, const Json& source) const {
    AllowOnly(source, {"states", "transitions"});
    Layer layer{name};
    EachMember(source["states"], "state", [&](const std::string& stateName, const Json& state) {
        AllowOnly(state, {"clip", "speed"});
        // A state that names no clip takes the one that shares its name. If there is none the
        // index is below 0, and the state moves nothing but still keeps time.
        int clip = state.Has("clip") ? Require(clips, state["clip"].AsText(), "clip") : IndexOf(clips, stateName);
        layer.states.push_back({stateName, clip, ValueOr(state["speed"], 1.0)});
    });
    // Animator starts each layer in state 0 and indexes it unchecked, so an empty list must not
    // get through.
    if (layer.states.empty()) throw Error("has no states");
    for (auto& transition : ItemsOf(source["transitions"]))
        layer.transitions.push_back(ReadTransition(layer, transition));
    return layer;
}

AnimatorData::Transition AnimatorData::ReadTransition(const Layer& layer, const Json& source) const {
    AllowOnly(source, {"from", "to", "when", "after", "fade"});
    // With neither "when" nor "after", the transition waits for one full play; with "when" alone
    // it can go as soon as the conditions hold. The time is counted in plays, the fade in seconds.
    Transition transition{.to = Require(layer.states, source["to"].AsText(), "state"),
                          .after = ValueOr(source["after"], source.Has("when") ? 0.0 : 1.0),
                          .fade = ValueOr(source["fade"], 0.0)};
    if (source.Has("from")) transition.from = Require(layer.states, source["from"].AsText(), "state");
    // Commas join conditions that must hold together; alternatives need transitions of their own.
    if (source.Has("when"))
        for (auto& condition : Split(source["when"].AsText(), ',')) transition.when.push_back(ReadCondition(condition));
    return transition;
}

AnimatorData::Condition AnimatorData::ReadCondition(const std::string& text) const {
    using enum Comparison;
    static const OrderedMap<std::string, Comparison> signs{
        {"==", Equal}, {"!=", NotEqual}, {"<", Less}, {">", Greater}};
    // "open" becomes open != 0, "not open" becomes open == 0, and "speed > 0.5" is kept as it
    // reads. The sign must stand apart: "speed>0.5" is a single word and would be looked up as a
    // parameter.
    auto words = SplitWords(text);
    if (words.size() == 1) return {Require(parameters, words[0], "parameter"), NotEqual, 0};
    if (words.size() == 2 && words[0] == "not") return {Require(parameters, words[1], "parameter"), Equal, 0};
    if (words.size() == 3 && signs.Contains(words[1])) {
        // A third word that is not a number falls through to the error below.
        if (auto value = ParseDouble(words[2]))
            return {Require(parameters, words[0], "parameter"), *signs.Find(words[1]), *value};
    }
    throw Error("'" + text + "' is no condition");
}

// Goes by states, so a clip used by two states is listed twice and one that no state uses is left
// out.
std::vector<std::string> AnimatorData::ClipNames() const {
    std::vector<std::string> names;
    for (auto& layer : layers)
        for (auto& state : layer.states)
            if (state.clip >= 0) names.push_back(clips[state.clip].name);
    return names;
}

} // namespace Engine
