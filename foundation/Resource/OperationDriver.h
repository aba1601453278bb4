#pragma once
#include "engine/scene/Component.h"
#include "foundation/Resource/ResourceManager.h"

namespace AOT::Resource {

// Gives the resource manager its share of every frame, and ends its loads when it goes.
class OperationDriver : public Component {
public:
    // The files of the downloads that wait, of the loads, and of the downloads that run.
    std::vector<ResourceInfo> CurrentOperations() const;

private:
    void Awake() override;
    void Update() override;
    void OnDestroy() override;

    Held<ResourceManager> _manager;
};

} // namespace AOT::Resource
