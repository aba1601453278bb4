#pragma once
#include "engine/scene/Component.h"
#include "framework/view/ViewModule.h"

namespace Orbel::Kit::View {

class BaseMediator;

// The side of a component that holds a mediator.
class IMediatorView {
public:
    virtual ~IMediatorView() = default;

    const Held<BaseMediator>& Mediator() const { return _mediator; }
    void SetMediator(Held<BaseMediator> mediator) { _mediator = std::move(mediator); }

private:
    Held<BaseMediator> _mediator;
};

// The scene's half of a screen: mostly a list of FIELDS that its layout fills.
class BaseView : public Component, public IMediatorView {};

} // namespace Orbel::Kit::View
