#pragma once
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "GameLauncher/Views/CommonRankView/RankListData.h"
#include "GameLauncher/Views/CommonRankView/UIScrollView.h"
#include "engine/ui/text/Text.h"

namespace GameLauncher {

// One board: a list of RankItems, or a picture while it has no entries.
class RankListPage : public Component {
public:
    Ref<UIScrollView> LoopList;
    Ref<SceneObject> Content, Image_Empty;
    Ref<Text> Text_EmptyTips;
    FIELDS(LoopList, Content, Image_Empty, Text_EmptyTips)

    // The list keeps its position.
    void SetData(std::vector<RankData> ranks);
    const std::vector<RankData>& RankList() const { return _rankList; }
    // Null beyond the ends.
    const RankData* GetRankData(int index) const;
    // Fills the rows in view again.
    void RefreshAllData() { LoopList->RefreshList(); }
    // Only its drawing is switched: the list goes on living.
    void SetDisable(Showing state);

private:
    void Awake() override;

    void OnItemRender(int index, Ref<Transform> item);
    void RaiseRows();

    std::vector<RankData> _rankList;
};

} // namespace GameLauncher
