/*
 * Holds as an observable value whether the game app has the focus: SetGameAppFocus writes it,
 * readers get it as const, and OnDestroy disposes it.
 */
#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"

namespace Tovrin {

class TovrinModel : public BaseModel {
public:
    const Property<bool>& OnGameAppFocus() const { return _onGameAppFocus; }
    void SetGameAppFocus(bool isFocus) { _onGameAppFocus.Set(isFocus); }

private:
    void OnDestroy() override { _onGameAppFocus.Dispose(); }

    Property<bool> _onGameAppFocus;
};

} // namespace Tovrin
