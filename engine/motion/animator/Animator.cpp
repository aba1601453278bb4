/*
 * Plays state machines over a hierarchy of objects. Each Step advances the layers, taking
 * transitions and moving their clocks, then poses the model and finally writes the blended
 * channels to the objects. Parameters and layers are set up on first use, so they can be set
 * before anything is drawn, while the objects are looked up only at the first step. Values,
 * bindings and tracks are matched by index with the lists in the data, and must keep their order.
 * A change of parameter or state clears _posed, which brings on an extra step of no time before
 * layout.
 */
#include "engine/motion/animator/Animator.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/motion/DataReading.h"
#include "engine/tasks/Frame.h"

namespace Engine {

namespace {

bool Holds(const AnimatorData::Condition& condition, double value) {
    switch (condition.comparison) {
    case AnimatorData::Comparison::Equal: return value == condition.value;
    case AnimatorData::Comparison::NotEqual: return value != condition.value;
    case AnimatorData::Comparison::Less: return value < condition.value;
    case AnimatorData::Comparison::Greater: return value > condition.value;
    }
    return false;
}

} // namespace

void Animator::SetData(Held<AnimatorData> data) {
    _data = std::move(data);
    // The next step binds again and takes the values that the objects have then as their rest
    // values. The old bindings must go, since Bind only appends.
    _prepared = _bound = _posed = false;
    _bindings.clear();
}

std::vector<AnimatorParameter> Animator::Parameters() const {
    return _data ? _data->parameters : std::vector<AnimatorParameter>();
}

std::vector<std::string> Animator::ClipNames() const { return _data ? _data->ClipNames() : std::vector<std::string>(); }

void Animator::OnEnable() {
    _stepping += frame.At(Stage::Animation).Subscribe([this] { Step(frame.DeltaTime()); });
    // What comes or changes after the frame's animations is drawn before the next ones.
    _stepping += frame.At(Stage::Layout).Subscribe([this] {
        // A step of no time still takes transitions and poses the objects, so a value set late in
        // the frame shows in that frame.
        if (!_posed) Step(0);
    });
}

void Animator::Prepare() {
    if (std::exchange(_prepared, true)) return;
    _values.clear();
    for (auto& parameter : Parameters()) _values.push_back(parameter.defaultValue);
    // A default layer stands at time 0 of state 0, so the first state listed is the one a layer
    // begins in.
    _layers.assign(LayerCount(), {});
}

double* Animator::FindParameter(std::string_view name) {
    Prepare();
    int index = _data ? DataReading::IndexOf(_data->parameters, name) : -1;
    if (index >= 0) return &_values[index];
    EngineLog::Warning(Format("The animator of {} has no parameter '{}'", Owner()->Path(), name));
    return nullptr;
}

double Animator::Value(std::string_view name) {
    double* value = FindParameter(name);
    return value ? *value : 0;
}

void Animator::SetValue(std::string_view name, double value) {
    if (double* parameter = FindParameter(name)) *parameter = value;
    _posed = false;
}

AnimatorStateInfo Animator::CurrentState(int layer) {
    Prepare();
    // Without data there are no layers, so at() raises its error before _data is used.
    Position now = _layers.at(layer).now;
    const auto& data = _data->layers[layer];
    const std::string& name = data.states[now.state].name;
    return {name, data.name + "." + name, now.time};
}

void Animator::Play(std::string_view state, double normalizedTime) {
    Prepare();
    _posed = false;
    for (int layer = 0; layer < LayerCount(); ++layer) {
        int index = DataReading::IndexOf(_data->layers[layer].states, state);
        if (index < 0) continue;
        // Replacing the whole layer also drops a fade in progress, so the state is entered with a
        // cut.
        _layers[layer] = {.now = {index, normalizedTime}};
        return;
    }
    EngineLog::Warning(Format("The animator of {} has no state '{}'", Owner()->Path(), state));
}

void Animator::Step(double seconds) {
    // Set before the work, so that a value set while the objects are being moved can clear it
    // again.
    _posed = true;
    if (!_data) return;
    Prepare();
    if (!std::exchange(_bound, true)) Bind();
    // Layers advance in order and share the parameters, so a trigger taken by one layer is already
    // 0 for those after it.
    for (size_t i = 0; i < _layers.size(); ++i) Advance(_data->layers[i], _layers[i], seconds);
    PoseModel();
    Pose();
}

void Animator::Bind() {
    _model = Owner()->GetInChildren<NodeAnimation>(Search::IncludeInactive);
    for (auto& [path, property] : _data->channels) {
        auto object = path.empty() ? Owner() : Owner()->Find(path);
        if (!object) EngineLog::Warning(Format("The animator of {} finds no '{}'", Owner()->Path(), path));
        // A missing object still gets an entry, because Pose uses the same index for bindings and
        // channels; it skips the writing for such an entry.
        _bindings.push_back({object, object ? ReadProperty(*object, property) : MotionValue()});
    }
}

void Animator::Advance(const AnimatorData::Layer& data, Layer& layer, double seconds) {
    // The first transition in the list that is allowed wins, and a layer takes at most one in a
    // step. Only the triggers of the one taken are reset.
    for (auto& transition : data.transitions) {
        if (!Allows(transition, layer.now)) continue;
        for (auto& condition : transition.when)
            if (_data->parameters[condition.parameter].type == AnimatorParameterType::Trigger)
                _values[condition.parameter] = 0;
        // The state being left keeps running as before. If a fade was still going on, its older
        // state is dropped at once.
        layer = {{transition.to, 0}, layer.now, transition.fade, transition.fade};
        break;
    }
    for (Position* position : {&layer.now, &layer.before}) {
        const auto& state = data.states[position->state];
        // A state without a clip counts seconds, as if its clip lasted 1. A clip of no length
        // counts one play for each step, which avoids a division by 0 and lets transitions that
        // wait for its end go on.
        double length = state.clip < 0 ? 1 : Length(_data->clips[state.clip]);
        position->time += length > 0 ? seconds * state.speed / length : 1;
    }
    layer.fadeLeft -= seconds;
}

bool Animator::Allows(const AnimatorData::Transition& transition, Position now) const {
    // A transition from no particular state must not lead to the current one, or it would restart
    // that state on each step while its conditions hold.
    bool applies = transition.from < 0 ? transition.to != now.state : transition.from == now.state;
    return applies && now.time >= transition.after && std::ranges::all_of(transition.when, [&](auto& condition) {
               return Holds(condition, _values[condition.parameter]);
           });
}

double Animator::Length(const AnimatorData::Clip& clip) const {
    return clip.ofModel && _model ? std::max<double>(clip.duration, _model->Duration(clip.name)) : clip.duration;
}

// At time 2.25 a clip of 2 seconds is at 0.5 seconds when it loops; otherwise it stays at its end,
// 2 seconds.
double Animator::TimeIn(const AnimatorData::Clip& clip, Position at) const {
    return Length(clip) * (clip.loop ? at.time - std::floor(at.time) : std::min(at.time, 1.0));
}

void Animator::PoseModel() {
    if (!_model) return;
    std::vector<NodeAnimation::Moment> moments;
    // Only the state that each layer is in or fading to is passed on; the one being left has no
    // part in the model's pose.
    for (size_t i = 0; i < _layers.size(); ++i) {
        int index = _data->layers[i].states[_layers[i].now.state].clip;
        if (index < 0 || !_data->clips[index].ofModel) continue;
        moments.push_back({_data->clips[index].name, TimeIn(_data->clips[index], _layers[i].now)});
    }
    _model->Show(moments);
}

void Animator::Pose() {
    for (size_t channel = 0; channel < _bindings.size(); ++channel) {
        Binding& binding = _bindings[channel];
        MotionValue value = binding.rest;
        bool moved = false;
        for (size_t i = 0; i < _layers.size(); ++i) {
            const Layer& layer = _layers[i];
            // Starts from what the layers below gave, so if only one of the two states moves the
            // channel, the fade runs between its value and theirs.
            MotionValue before = value;
            moved |= Sample(_data->layers[i], layer.now, channel, value);
            if (layer.fadeLeft <= 0) continue;
            moved |= Sample(_data->layers[i], layer.before, channel, before);
            // With 0.25 of a 1 second fade left, 20 in the new state and 10 in the old one give
            // 17.5. The fade cannot be 0 here, since fadeLeft starts at it and only falls.
            value = MotionValue::Between(value, before, layer.fadeLeft / layer.fade);
        }
        // One more write after the last mover has gone puts the rest value back; from then on the
        // property is left to others.
        bool wasMoved = std::exchange(binding.moved, moved);
        if (binding.object && (moved || wasMoved))
            WriteProperty(*binding.object, _data->channels[channel].property, value);
    }
}

// False, leaving the value alone, when the state does not move that channel.
bool Animator::Sample(const AnimatorData::Layer& data, Position at, size_t channel, MotionValue& value) const {
    int index = data.states[at.state].clip;
    if (index < 0) return false;
    const auto& clip = _data->clips[index];
    if (clip.tracks[channel].Empty()) return false;
    value = clip.tracks[channel].At(TimeIn(clip, at));
    return true;
}

} // namespace Engine
