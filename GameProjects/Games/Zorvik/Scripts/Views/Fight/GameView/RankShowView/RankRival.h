#pragma once
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitView.h"
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

struct UserPair;

inline PlayRankType OtherBoard(PlayRankType board) {
    return board == PlayRankType::TotalRank ? PlayRankType::FriendsRank : PlayRankType::TotalRank;
}

// The two portraits of a team on a board.
class RankPortraits : public Component {
public:
    Ref<CommonUserPortraitView> LeftUserPortraitView, RightUserPortraitView;
    FIELDS(LeftUserPortraitView, RightUserPortraitView)

    void ShowPair(const UserPair& pair);
};

// The team just ahead, and the damage that it takes to pass it; at the top, the runner-up and the lead over it.
class RankRival : public RankPortraits {
public:
    Ref<Text> TextText_TotalDamage;
    Ref<Image> Img_Attack;
    FIELDS_OF(RankPortraits, TextText_TotalDamage, Img_Attack)

    // False when there is no such team, which changes nothing.
    bool Refresh(PlayRankType board);
};

} // namespace Zorvik
