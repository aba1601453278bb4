#pragma once
#include "foundation/Common/MonoSingleton.h"
#include "framework/view/BaseMediator.h"

namespace Orbel::Kit::View {

// A root view that outlasts scene loads, until its mediator is destroyed.
class GlobalView : public MonoSingleton<GlobalView>, public IMediatorView {
protected:
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;
};

class GlobalMediator : public MediatorOf<GlobalView> {
protected:
    void OnLoaded() override;
    void OnDestroy() override;
};

} // namespace Orbel::Kit::View
