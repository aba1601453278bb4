#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

class CardListMediator;
class PlayerMediator;
class SelectCardMediator;
class FunctionMediator;

// PENDING
class GameMediator : public MediatorOf<GameView> {
public:
    Held<Zorvik::CardListMediator> CardListMediator() const { return _cardList; }
    Held<Zorvik::PlayerMediator> PlayerMediator() const { return _player; }
    Held<Zorvik::SelectCardMediator> SelectCardMediator() const { return _selectCard; }
    Held<Zorvik::FunctionMediator> FunctionMediator() const { return _function; }
    void InitData();
    void RefreshView(CancellationToken /*token*/) {}
    void RefreshHandAndListCards() {}
    void RefreshCardDetailsInfo(IM_CardInfo /*cardInfo*/) {}
    void RefreshGameStageState() {}
    Task<> TryUpdateRankShow() { return CompletedTask(); }
    Task<> ShowGameView(CancellationToken /*token*/) { return CompletedTask(); }
    Task<> ShowBossBloodChangeTween(int64_t bossDeductHp, std::string bossStageId,
                                    std::vector<EraseInfo> cardComboBonus, bool isFirst, CancellationToken token);
    Task<> ShowPlayerBloodChangeTween(int playerDeductedHp, CancellationToken token);
    Task<> ShowSelectCardStartTween(bool /*isPlayTween*/, CancellationToken /*token*/) { return CompletedTask(); }
    Task<> ShowSelectCardEndTween(bool /*isPlayTween*/, CancellationToken /*token*/) { return CompletedTask(); }
    Task<> ShowChallengeStartTween(CancellationToken /*token*/) { return CompletedTask(); }
    Task<> ShowChallengeEndTween(CancellationToken /*token*/) { return CompletedTask(); }
    Task<> PlayOrReturnCardToHandTween(std::optional<int> /*handCardId*/, std::optional<int> /*sharedCardId*/,
                                       bool /*isPlay*/, CancellationToken /*token*/) {
        return CompletedTask();
    }
    Task<> FadeOut(CancellationToken /*token*/) { return CompletedTask(); }

private:
    Held<Zorvik::CardListMediator> _cardList;
    Held<Zorvik::PlayerMediator> _player;
    Held<Zorvik::SelectCardMediator> _selectCard;
    Held<Zorvik::FunctionMediator> _function;
};

} // namespace Zorvik
