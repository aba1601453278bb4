/*
 * Fills a checklist row; the toggle is set silently because the row's former handler stays
 * subscribed until _toggling is replaced.
 */
#include "GameLauncher/DevTools/TestIgnoreIMView.h"

namespace GameLauncher {

void IgnoreTypeItem::Show(const IgnoreIMData& data, std::function<void(bool)> onToggleChanged) {
    Owner()->SetName(data.imType);
    _imType->SetText(data.showImName.empty() ? data.imType : data.showImName);
    _toggle->SetIsOnWithoutNotify(data.isIgnore);
    _toggling = _toggle->ValueChanged.Subscribe(std::move(onToggleChanged));
}

} // namespace GameLauncher
