#pragma once
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeStyleItem.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeStyleView.h"

namespace Quillmarsh {

// The picker of music styles, which slides up over the home.
class HomeStyleMediator : public ScreenOf<HomeStyleView> {
public:
    // Ends when the picker is removed.
    Task<> Close();

private:
    void OnLoaded() override;

    void UnlockAllNewUnlock();
    void OnClickTile(const HomeStyleItem& tile);
    void Choose(const HomeStyleItem& tile);
};

} // namespace Quillmarsh
