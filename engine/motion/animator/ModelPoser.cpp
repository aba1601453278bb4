/*
 * Poses a model's nodes by clip name and time, noting each node's place before it is moved so that
 * Rest can undo it.
 */
#include "engine/motion/animator/ModelPoser.h"
#include "engine/motion/DataReading.h"

namespace Engine {

void ModelPoser::Show(const std::string& clip, double seconds) {
    int index = _model && _model->Clips ? DataReading::IndexOf(_model->Clips->All, clip) : -1;
    if (index < 0) return;
    for (auto& track : _model->Clips->All[index].tracks) {
        if (auto node = _model->Nodes.at(track.node))
            _moved.push_back({node, node->LocalPosition(), node->LocalEulerAngles(), node->LocalScale()});
    }
    _model->Sample(clip, float(seconds));
}

void ModelPoser::Rest() {
    // Goes from the newest note to the oldest: after two calls of Show, a node's later note holds
    // an already moved pose, and the first one must win.
    for (; !_moved.empty(); _moved.pop_back()) {
        auto& [node, position, angles, scale] = _moved.back();
        if (!node) continue;
        node->SetLocalPosition(position);
        node->SetLocalEulerAngles(angles);
        node->SetLocalScale(scale);
    }
}

} // namespace Engine
