#pragma once
#include "engine/motion/animator/AnimatorData.h"
#include "engine/render/meshes/NodeAnimation.h"

namespace Engine {

struct AnimatorStateInfo {
    // "open", and "Base.open" with its layer.
    std::string name, fullName;
    // 1 is one play; it goes on counting after that.
    double normalizedTime = 0;

    bool IsName(std::string_view text) const { return text == name || text == fullName; }
};

// Runs a machine of states on each layer, whose clips move the objects below it, in scaled time. Later layers cover
// earlier ones; what no state moves any more goes back to the value that it had at first.
class Animator : public Component {
public:
    const Held<AnimatorData>& Data() const { return _data; }
    // Starts afresh.
    void SetData(Held<AnimatorData> data);
    // Parameters and clips of the data; none without data.
    std::vector<AnimatorParameter> Parameters() const;
    std::vector<std::string> ClipNames() const;

    // An unknown name is a warning in the log, and reads as 0.
    float GetFloat(std::string_view name) { return float(Value(name)); }
    int GetInteger(std::string_view name) { return int(Value(name)); }
    bool GetBool(std::string_view name) { return Value(name) != 0; }
    void SetFloat(std::string_view name, float value) { SetValue(name, value); }
    void SetInteger(std::string_view name, int value) { SetValue(name, value); }
    void SetBool(std::string_view name, bool value) { SetValue(name, value); }
    // It stays set until a transition takes it.
    void SetTrigger(std::string_view name) { SetValue(name, 1); }

    int LayerCount() const { return _data ? int(_data->layers.size()) : 0; }
    // During a fade, the state that it leads to. Raises an error for a layer that is not there.
    AnimatorStateInfo CurrentState(int layer);
    // Enters the state, on the first layer that has it, inside the call; the objects move before they are drawn.
    void Play(std::string_view state, double normalizedTime = 0);

    FIELDS(_data)

private:
    struct Position {
        int state = 0;
        double time = 0;
    };
    struct Layer {
        Position now, before;
        double fade = 0, fadeLeft = 0;
    };
    struct Binding {
        Ref<SceneObject> object;
        MotionValue rest;
        bool moved = false;
    };

    void OnEnable() override;
    void OnDisable() override { _stepping.Dispose(); }
    void Prepare();
    void Bind();
    double Value(std::string_view name);
    void SetValue(std::string_view name, double value);
    double* FindParameter(std::string_view name);
    void Step(double seconds);
    void Advance(const AnimatorData::Layer& data, Layer& layer, double seconds);
    bool Allows(const AnimatorData::Transition& transition, Position now) const;
    double Length(const AnimatorData::Clip& clip) const;
    double TimeIn(const AnimatorData::Clip& clip, Position at) const;
    void PoseModel();
    void Pose();
    bool Sample(const AnimatorData::Layer& data, Position at, size_t channel, MotionValue& value) const;

    Held<AnimatorData> _data;
    bool _prepared = false, _bound = false;
    // Nothing has changed since the objects were moved.
    bool _posed = false;
    std::vector<double> _values;
    std::vector<Layer> _layers;
    std::vector<Binding> _bindings;
    Ref<NodeAnimation> _model;
    Subscriptions _stepping;
};

} // namespace Engine
