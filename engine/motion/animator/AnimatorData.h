#pragma once
#include "engine/motion/AnimatedProperty.h"
#include "engine/motion/Keyframes.h"

namespace Engine {

ENUM(AnimatorParameterType, Float, Int, Bool, Trigger)

struct AnimatorParameter {
    std::string name;
    AnimatorParameterType type = AnimatorParameterType::Float;
    // A bool's is 0 or 1.
    double defaultValue = 0;
};

// The parameters, clips, states and transitions that an Animator runs. engine/motion/README.md has the file's form.
class AnimatorData : public Asset {
public:
    // One property of the object at a path below the animator; the empty path is its own object.
    struct Channel {
        std::string path;
        AnimatedProperty property;
        bool operator==(const Channel&) const = default;
    };
    struct Clip {
        std::string name;
        double duration = 0;
        bool loop = false;
        // It is the clip of this name that the object's model brings along.
        bool ofModel = false;
        // By the channels' places; empty for those that it leaves alone.
        std::vector<Keyframes> tracks;
    };
    struct State {
        std::string name;
        // -1 for a state that moves nothing, and lasts a second.
        int clip = -1;
        double speed = 1;
    };
    enum class Comparison { Equal, NotEqual, Less, Greater };
    struct Condition {
        int parameter;
        Comparison comparison;
        double value;
    };
    struct Transition {
        // -1 for every state but `to`.
        int from = -1, to = 0;
        std::vector<Condition> when;
        // The normalised time that the state must have reached, and the seconds in which the poses blend.
        double after = 0, fade = 0;
    };
    // It begins in its first state.
    struct Layer {
        std::string name;
        std::vector<State> states;
        std::vector<Transition> transitions;
    };

    AnimatorData() = default;
    // Raises an Error that names the faulty place.
    explicit AnimatorData(const Json& source);

    // The clips of all states, layer by layer; one that two states play is there twice.
    std::vector<std::string> ClipNames() const;

    std::vector<AnimatorParameter> parameters;
    std::vector<Channel> channels;
    std::vector<Clip> clips;
    std::vector<Layer> layers;

private:
    Clip ReadClip(const std::string& name, const Json& source);
    Layer ReadLayer(const std::string& name, const Json& source) const;
    Transition ReadTransition(const Layer& layer, const Json& source) const;
    Condition ReadCondition(const std::string& text) const;
};

} // namespace Engine
