/*
 * Builds the guide fight's messages from the first level's row, fixed cards and the snippets in
 * the guide's data. Every message starts from GameData, which lays out the same table and changes
 * only the centre card and the two hands. The getters then add who may act, what is sung and with
 * which card. They keep no state between calls, so their order doesn't matter here, but each looks
 * up the boss's first stage in ConfigCacheModel.
 */
#include "Zorvik/Scripts/FightContext/Model/Data/GuideFightRecords.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Model/ConfigCacheModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include <algorithm>

namespace Zorvik {

namespace {

const LevelConfigData& GuideLevel() { return Game::Model<Tables>()->TbLevelConfig.DataList().at(0); }

// Each message carries this id, so a level whose boss has no stage 1 stops all of them with an
// Error.
std::string GuideBossStageId() {
    auto* stage = ConfigCacheModel::Ins()->GetBossStageConfig(GuideLevel().BOSSStage, 1);
    if (!stage) throw Error("The guide's boss has no first stage");
    return stage->BossStageID;
}

// Only the player who isn't first gets voiceStatus set. Both receive one outfit card of each of
// the four kinds.
IM_PlayerInfo GuidePlayer(const User& user, bool isFirst) {
    using enum ZorvikCardType;
    std::vector<IM_OutfitCardInfo> cards{
        {.cardType = sing}, {.cardType = challenge}, {.cardType = songquiz}, {.cardType = singer}};
    return {.user = user,
            .state = IM_StateType::Normal,
            .voiceStatus = !isFirst,
            .isFirst = isFirst,
            .outfits = {.cards = cards}};
}

// Shared by both songs. The same guide vocal is entered as stock and as free, but only the free
// one gets a count here, which is 2.
IM_StartSingInfo GuideSinging(IM_GameDataInfo baseInfo, int64_t singUserId, IM_CardInfo playedCard) {
    constexpr IM_PropInfo GuideVocal{10002, ZorvikPropType::marrowbeckGuide};
    return {.baseInfo = std::move(baseInfo),
            .singUserId = singUserId,
            .playedCard = playedCard,
            .guideProp = {.prop = GuideVocal},
            .guidePropFree = {.prop = GuideVocal, .availableNum = 2}};
}

} // namespace

User GuideFightRecords::SecondUser() {
    return {.userId = SecondUserId, .portrait = "marrow_beck_pve_guide_avatar", .nickname = Game::Text("T_Cat_001")};
}

std::vector<IM_AvailableCardInfo> GuideFightRecords::AvailableCards(std::initializer_list<IM_CardInfo> taken) {
    std::vector<IM_AvailableCardInfo> cards;
    // Taken cards stay in the list and are only marked: with FirstCard taken, cards 10 and 12 have
    // isAvailable 1 and card 11 has 0.
    for (auto card : {IM_CardInfo{10, ZorvikCardType::sing}, FirstCard, SecondCard})
        cards.push_back({card, !std::ranges::count(taken, card)});
    return cards;
}

// Cell ids run from 1 to 9, row by row, with the centre in place of cell 5. At the start that is a
// singer card, and no line matches. After the first move it is card 11, so the middle column holds
// the sing cards 2, 11 and 8. Team HP is always the level's full value, and the round stays 1 at
// pickCard.
IM_GameDataInfo GuideFightRecords::GameData(IM_CardInfo center, std::optional<IM_CardInfo> firstHand,
                                            std::optional<IM_CardInfo> secondHand) const {
    using enum ZorvikCardType;
    return {
        .msgSeq = 1,
        .play = {.round = IM_RoundInfo{.roundId = 1, .progressStage = RoundProgressStage::pickCard}},
        .cardTable = {{{1, challenge}, {2, sing}, {3, songquiz}},
                      {{4, sing}, center, {6, songquiz}},
                      {{7, singer}, {8, sing}, {9, challenge}}},
        .playerHp = GuideLevel().TeamHP,
        .basicPlayers =
            {{.userId = _guideData.user.userId, .state = IM_StateType::Normal, .isFirst = 1, .card = firstHand},
             {.userId = SecondUserId, .state = IM_StateType::Normal, .card = secondHand}},
        .boss = {.stageId = GuideBossStageId()},
    };
}

IM_GameStartInfo GuideFightRecords::GetGameStartInfo() const {
    return {.baseInfo = GameData(CenterCard, {}, {}),
            .levelId = GuideLevel().LevelID,
            .players = {GuidePlayer(_guideData.user, true), GuidePlayer(SecondUser(), false)}};
}

IM_SelectSnippetInfo GuideFightRecords::GetFirstSelectSnippetInfo() const {
    return {.baseInfo = AfterFirstMove(),
            .availableUserIds = {_guideData.user.userId},
            .snippets = _guideData.firstSingCardSnippets};
}

// Doesn't check how many snippets there are; a list that is too short is noticed only in
// GetSecondStartSingInfo.
IM_SelectSnippetInfo GuideFightRecords::GetSecondSelectSnippetInfo() const {
    return {.baseInfo = AfterSecondMove(),
            .availableUserIds = {SecondUserId},
            .snippets = _guideData.secondSingCardSnippets};
}

IM_StartSingInfo GuideFightRecords::GetFirstStartSingInfo() const {
    auto singing = GuideSinging(AfterFirstMove(), _guideData.user.userId, FirstCard);
    // Five seconds of guide vocal, set for the own player's song only.
    singing.originalPlayDuration = 5000;
    return singing;
}

IM_StartSingInfo GuideFightRecords::GetSecondStartSingInfo() const {
    // Must come before the access to index 1 below, which has no bounds check of its own.
    if (_guideData.secondSingCardSnippets.size() < 2) throw Error("The guide's data has no snippet for the partner");
    auto singing = GuideSinging(AfterSecondMove(), SecondUserId, SecondCard);
    singing.singSnippet = _guideData.secondSingCardSnippets[1];
    return singing;
}

} // namespace Zorvik
