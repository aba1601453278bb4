#pragma once
#include "GameLauncher/DevTools/TestIgnoreIMView.h"
#include "engine/core/TypeRegistry.h"
#include "framework/view/BaseMediator.h"

namespace GameLauncher {

// A tester's checklist of the running game's room messages: those that are marked are dropped as if they had been lost.
// The marks are stored for each game, and count from the list's first showing until the game ends.
class TestIgnoreIMMediator : public MediatorOf<TestIgnoreIMView> {
public:
    // Lists the actions of the commands among these types.
    void Show(const TypeList& types);

private:
    void OnLoaded() override;

    bool IsHaveImAction(const std::string& action) const;
    Ref<ListCell> RenderItem(int index);
    void OnClickResetBtn();
    void OnMarksChanged();
    void SetIgnoreTypeToService();
    void UpdateExpand();

    std::vector<IgnoreIMData> _dataList;
    bool _isExpand = false;
};

} // namespace GameLauncher
