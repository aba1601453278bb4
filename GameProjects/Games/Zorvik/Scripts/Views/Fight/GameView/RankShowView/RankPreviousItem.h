#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/RankShowView/RankRival.h"

namespace Zorvik {

// Marks, on the boss's bar, how far the team just ahead came.
class RankPreviousItem : public RankPortraits {
public:
    void Show(bool isShow) { Owner()->SetActive(isShow); }
    void Refresh(float x, const UserPair& userPair) {
        ShowPair(userPair);
        GetTransform()->SetAnchoredPosition({x, GetTransform()->AnchoredPosition().y});
    }
};

} // namespace Zorvik
