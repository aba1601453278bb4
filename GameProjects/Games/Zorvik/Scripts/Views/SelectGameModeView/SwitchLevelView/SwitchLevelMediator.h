#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "Zorvik/Scripts/Views/Common/AskingPopup.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/LevelGroups.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/RecyclingList.h"

namespace Zorvik {

class SwitchLevelView : public BaseView {
public:
    Ref<Button> MaskBtn;
    Ref<ZorvUIButton> CloseBtn;
    Ref<RecyclingList> SwitchLevelList;
    Ref<Zorvik::PopupAnim> PopupAnim;
    FIELDS(MaskBtn, CloseBtn, SwitchLevelList, PopupAnim)
};

// Lists all levels, the challenges first, for the host of a room to pick from.
class SwitchLevelMediator : public AskingPopup<SwitchLevelView, const LevelConfigData*>,
                            public IMediatorAndroidBackPressedEvent {
public:
    // Resumes when the list has gone, with a level that may be played, or null. It goes with a cancellation too.
    Task<const LevelConfigData*> Show(LevelGroups groups, CancellationToken token);

    bool OnAndroidBackPressed() override;

private:
    static constexpr size_t _CHALLENGE_GROUP_ITEM_COUNT = 3, _ENDLESS_GROUP_ITEM_COUNT = 2;

    // A title has no levels.
    struct Row {
        std::string templateName;
        LevelGroup levels;
    };

    void OnLoaded() override;
    void InitData(const LevelGroups& groups);
    void AddRows(const std::string& kind, const LevelGroup& levels, size_t inARow);
    Ref<ListCell> CellAt(int index);
    Task<> Pick(const LevelConfigData* level);
    void Close();

    std::vector<Row> _rows;
};

} // namespace Zorvik
