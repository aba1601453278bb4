#pragma once
#include "engine/render/meshes/NodeAnimation.h"

namespace Engine {

// Shows the clips of a model for an animator, and can take back what they have done. Without a model it does nothing.
class ModelPoser {
public:
    explicit ModelPoser(Ref<NodeAnimation> model = {}) : _model(model) {}

    double Duration(const std::string& clip) const { return _model ? _model->Duration(clip) : 0; }
    void Show(const std::string& clip, double seconds);
    // Puts the nodes that were moved back to where they were before.
    void Rest();

private:
    struct Moved {
        Ref<Transform> node;
        Vec3 position, angles, scale;
    };

    Ref<NodeAnimation> _model;
    std::vector<Moved> _moved;
};

} // namespace Engine
