/*
 * Shows a player's records: a challenge score as its grade's picture, endless damage as numbers.
 * In both, zero stands for no record and brings up the no-data sign instead.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/BestRecordNodes.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

namespace {

// Either text may be missing. A zero is still written, but to a hidden object.
void ShowBestDamage(Ref<Text> number, Ref<Text> noData, int damage) {
    if (noData) noData->Owner()->SetActive(damage == 0);
    if (!number) return;
    number->Owner()->SetActive(damage > 0);
    number->SetText(std::to_string(damage));
}

} // namespace

void BestScoreNode::SetDataWithUpdateView(int score) {
    ScoreImage->SetEnabled(score > 0);
    NoDataNode->SetActive(score < 1);
    RefreshRankIcon(score);
}

void BestScoreNode::RefreshRankIcon(int score) {
    const ChallengeModeGradeConfigData* best = nullptr;
    // The highest threshold reached wins, whatever the table's order: with 0, 100 and 50, a score
    // of 70 ends at 50.
    for (auto& grade : Game::Model<Tables>()->TbChallengeModeGradeConfig.DataList())
        if (score >= grade.Threshold && (!best || grade.Threshold > best->Threshold)) best = &grade;
    if (best) MethodExtension::UpdateImageSprite(ScoreImage, ZorvikDefines::GetRankScoreImageName(*best));
}

void BestDamageNode::SetDataWithUpdateView(int survival, int conquer) {
    ShowBestDamage(AliveNumText, AliveNoDataText, survival);
    ShowBestDamage(ConquestNumText, ConquestNoDataText, conquer);
}

} // namespace Zorvik
