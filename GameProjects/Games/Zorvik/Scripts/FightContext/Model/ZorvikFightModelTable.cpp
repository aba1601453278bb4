/*
 * Keeps the nine cells of the table in step with the server: lays its cards out, finds the lines
 * that go and puts new cards into the gaps. CalAndCacheEarseCardList or
 * RecordAndCacheEarseCardList collects ids in CardEarseIdList, and UpdateNewCardList looks for the
 * cells with these ids, so one of the two has to run before it. Cells are matched by card id
 * alone, and a cell's position from 1 to 9 passes on to the card that takes it.
 */
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "engine/core/Json.h"
#include <algorithm>
#include <ranges>

namespace Zorvik {

namespace {

// By their numbers; the cells are counted row by row from 0.
constexpr std::array<int, 3> TableLines[] = {{0, 1, 2}, {3, 4, 5}, {6, 7, 8}, {0, 3, 6},
                                             {1, 4, 7}, {2, 5, 8}, {0, 4, 8}, {2, 4, 6}};

// Cells without a type count for any at the line's start only.
ZorvikCardType TypeOfLine(auto&& cards) {
    auto type = ZorvikCardType::none;
    for (const ZorvikCardInfo& card : cards) {
        // Sing, none, sing fails at the second card, while none, sing, sing takes its type from
        // the second and counts.
        if (type != ZorvikCardType::none && card.CardType() != type) return ZorvikCardType::none;
        type = card.CardType();
    }
    return type;
}

} // namespace

void ZorvikFightModel::CoverCardTable(const std::vector<std::vector<IM_CardInfo>>& cardTable) {
    for (int row = 0; row < std::ssize(cardTable); ++row) {
        for (int column = 0; column < std::ssize(cardTable[row]); ++column) {
            auto& cell = CardTable.at(row).at(column);
            auto& card = cardTable[row][column];
            // A card that is already there keeps its ZorvikCardInfo. Row 1, column 2 has the
            // position 1 * 3 + 2 + 1 = 6.
            if (cell.CardId() != card.cardId) cell = ZorvikCardInfo(card, row * TableRows + column + 1);
        }
    }
}

void ZorvikFightModel::CoverCardTable(IM_CardInfo tableCardInfo, IM_CardInfo newCardInfo) {
    if (tableCardInfo.cardId == newCardInfo.cardId) return;
    for (auto& cell : std::views::join(CardTable))
        if (cell.CardId() == tableCardInfo.cardId) cell = ZorvikCardInfo(newCardInfo, cell.CardPos);
}

std::optional<int> ZorvikFightModel::PlayCardRollback(int64_t userId, IM_CardInfo playerOrgCard) {
    auto player = GetPlayerData(userId);
    if (!player) return ZorvikFightLog::UserIdError(userId), std::nullopt;
    // Copied before UpdateCard replaces it. With 5 in the hand and 10 on the table, 5 goes to the
    // cell of 10, 10 to the hand, and the answer is 5. An empty hand leaves the table alone and
    // answers nothing.
    auto taken = player->CurrentCard;
    if (taken) CoverCardTable(playerOrgCard, taken->CardInfo);
    player->UpdateCard(playerOrgCard);
    return taken.transform(&ZorvikCardInfo::CardId);
}

void ZorvikFightModel::CalAndCacheEarseCardList() {
    CardEarseTypeListCache.clear();
    CardEarseIdList.clear();
    FirstEarseCardType = ZorvikCardType::none;
    auto cardAt = [this](int cell) -> auto& { return CardTable[cell / TableRows][cell % TableRows]; };
    for (int line = 0; line < std::ssize(TableLines); ++line) {
        auto cards = TableLines[line] | std::views::transform(cardAt);
        auto type = TypeOfLine(cards);
        if (type == ZorvikCardType::none) continue;
        if (CardEarseTypeListCache.empty()) FirstEarseCardType = type;
        CardEarseTypeListCache.push_back(line);
        for (auto& card : cards) MarkForErase(card.CardId());
    }
}

void ZorvikFightModel::RecordAndCacheEarseCardList(const std::vector<int>& erasedCardIds) {
    // The caches of the last scan stay as they are in this case.
    if (erasedCardIds.empty()) return ZorvikFightLog::Error("[道具消除数据日志]  消除列表为空！");
    CardEarseTypeListCache.clear();
    CardEarseIdList.clear();
    for (int cardId : erasedCardIds) MarkForErase(cardId);
}

void ZorvikFightModel::MarkForErase(int cardId) {
    if (!std::ranges::count(CardEarseIdList, cardId)) CardEarseIdList.push_back(cardId);
}

std::vector<ZorvikCardInfo> ZorvikFightModel::UpdateNewCardList(const std::vector<IM_CardInfo>& newCards) {
    std::vector<ZorvikCardInfo> dealt;
    if (newCards.empty()) {
        ZorvikFightLog::Error("[补牌数据日志]   服务器下发的补牌列表为空！");
        return dealt;
    }
    for (auto& cell : std::views::join(CardTable)) {
        if (!std::ranges::count(CardEarseIdList, cell.CardId())) continue;
        // The first marked cell in table order takes the first new card, and so on, whatever the
        // order of the ids. When the cards run out, the remaining cells keep their old ones.
        if (dealt.size() == newCards.size()) {
            ZorvikFightLog::Error("[补牌数据日志] 服务器下发的补牌数据异常！服务器补牌列表: " + WriteJson(newCards) +
                                  "  本地消牌列表: " + WriteJson(CardEarseIdList));
            break;
        }
        cell = ZorvikCardInfo(newCards[dealt.size()], cell.CardPos);
        dealt.push_back(cell);
    }
    return dealt;
}

} // namespace Zorvik
