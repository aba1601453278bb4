/*
 * Fills in the team that the player's team is measured against on a board: its two portraits and
 * one damage figure. Everything comes from the fight model, and whether the team leads the board
 * decides how the figure is worked out and coloured.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/RankShowView/RankRival.h"
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "framework/view/ViewHelper.h"
#include "kits/extensions/ShowNumberUtils.h"

namespace Zorvik {

void RankPortraits::ShowPair(const UserPair& pair) {
    auto show = [](Ref<CommonUserPortraitView> view, const UserPairData& member) {
        ViewHelper::ConnectMediator<CommonUserPortraitMediator>(FightScreens::Game(), view)
            ->Show(member.user.portrait, {}, true);
    };
    show(LeftUserPortraitView, pair.left);
    show(RightUserPortraitView, pair.right);
}

bool RankRival::Refresh(PlayRankType board) {
    auto model = ZorvikFightModel::Ins();
    auto rival = model->GetPreviousRankData(board);
    if (!rival) return false;
    ShowPair(rival->userPair);

    bool isLeading = model->IsRankFirst(board);
    // Passing takes one point more than drawing level. With the rival at 500 and the team at 450
    // this gives 51; for a leader at 450 with the runner-up at 400 it is the plain lead, 50.
    int64_t gap = std::abs(rival->rankValue - model->TeamDamage()) + (isLeading ? 0 : 1);
    Color color = Color::Rgb(isLeading ? 0x52C4BC : 0xFF644B);
    TextText_TotalDamage->SetText(Kesto::Kit::Tools::ShowNumberUtils::ShowNumFormat1(double(gap)));
    TextText_TotalDamage->SetColor(color);
    Img_Attack->SetColor(color);
    return true;
}

} // namespace Zorvik
