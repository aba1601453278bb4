#pragma once
#include "GameLauncher/Views/CommonRankView/RankListPage.h"
#include "engine/motion/Tween.h"

namespace GameLauncher {

// The boards side by side, each as wide as the ScrollView beside this component, whose content they are children of.
// At rest only the board in view is drawn.
class RankStrip : public Component {
public:
    std::vector<Ref<RankListPage>> Boards;
    FIELDS(Boards)

    // A slide has ended.
    Event<> Arrived;

    // The board that fills most of the view.
    int CurrentPageIndex() const;
    // However far away the board is, it slides in as if it were the next. It replaces a slide that is under way.
    void ScrollToRankPage(int page);

    // For a finger: stops a slide where it is, and moves the strip as far as its ends allow.
    void Hold();
    void Pull(float distance);

private:
    void Awake() override;
    // It may have been hidden in the middle of a swipe.
    void OnEnable() override { ScrollToRankPage(_page); }

    Ref<Transform> Content() const { return Get<ScrollView>()->Content(); }
    float BoardWidth() const { return GetTransform()->Size().x; }
    void Place(int page, int slot);
    void Arrive();

    // The board that is in view or on its way there, and where it stands meanwhile.
    int _page = 0, _slot = 0;
    Tween _tweener;
};

} // namespace GameLauncher
