#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

struct BossStageConfigData;
class BossData;
class CardListMediator;
class FunctionMediator;
class GameCardPool;
class PlayerMediator;
class RankShowMediator;
class SelectCardMediator;

// Draws the fight's model, and plays the shows that the frames wait for.
//
// A show holds the bottom mask under its own name. The next show, RefreshView and its token cut it short: it jumps to
// its end, and its task ends normally inside that call. Only the screen's removal ends it as cancelled.
class GameMediator : public MediatorOf<GameView> {
public:
    // The parts of the screen are empty until InitData.
    Held<Zorvik::CardListMediator> CardListMediator() const { return _cardList; }
    Held<Zorvik::PlayerMediator> PlayerMediator() const { return _player; }
    Held<Zorvik::SelectCardMediator> SelectCardMediator() const { return _selectCard; }
    Held<Zorvik::FunctionMediator> FunctionMediator() const { return _function; }
    Held<Zorvik::RankShowMediator> RankShowMediator() const { return _rankShow; }
    Ref<Zorvik::GameCardPool> GameCardPool() const;

    // Fills the whole screen: at the start, and after every snapshot.
    void InitData();
    // The round, the boss's total and its pose.
    void RefreshView(CancellationToken token);
    void RefreshHandAndListCards();
    // The card that ShowChallengeStartTween presents.
    void RefreshCardDetailsInfo(IM_CardInfo cardInfo);
    void RefreshGameStageState();
    void CloseGameStageStateDesc();
    void UpdateBossAnimation();
    // Counts the bars that are left from that one on.
    void UpdateBossInfoShow(const BossStageConfigData& stageConfig);
    // On an endless level: fetches the boards once, and shows where the team's damage stands on them.
    Task<> TryUpdateRankShow();

    // GameMediatorShows.cpp
    Task<> ShowGameView(CancellationToken token);
    Task<> ShowSelectCardStartTween(bool isPlayTween, CancellationToken token);
    Task<> ShowSelectCardEndTween(bool isPlayTween, CancellationToken token);
    Task<> ShowChallengeStartTween(CancellationToken token);
    Task<> ShowChallengeEndTween(CancellationToken token);
    // A hand card and a table card fly to each other's places. Afterwards both stand where they stood.
    Task<> PlayOrReturnCardToHandTween(std::optional<int> handCardId, std::optional<int> sharedCardId, bool isPlay,
                                       CancellationToken token);
    // Hides the screen. Cut short on its way, it ends as cancelled and hides nothing.
    Task<> FadeOut(CancellationToken token);
    // Cuts the running show short.
    void Dispose() { _linkCt.Renew(); }

    // GameMediatorBlood.cpp. Both lead to what the model has already.
    Task<> ShowBossBloodChangeTween(BossData before, std::vector<EraseInfo> cardComboBonus, bool isFirst,
                                    CancellationToken token);
    Task<> ShowPlayerBloodChangeTween(int playerDeductedHp, CancellationToken token);

private:
    struct Show {
        CancellationToken token;
        Subscription mask;
    };

    void OnLoaded() override;
    void OnMaskStateChanged();
    void ShowFirstRank();
    void OpenExplanation();

    void ConnectParts();
    void ShowBackground();
    void ShowLevel();
    void ShowStagesLeft(int stages);
    void ShowBossTotal();
    void ShowBossColors();

    Show BeginShow(std::string name, CancellationToken token);
    // One step of a show. Both raise the cancellation only when the screen has gone.
    Task<> Step(Task<> step);
    Task<> PlayTogether(std::vector<Tween> tweens, CancellationToken token);
    Task<> ShowBossAttack(int damage, CancellationToken token);

    Held<Zorvik::CardListMediator> _cardList;
    Held<Zorvik::PlayerMediator> _player;
    Held<Zorvik::SelectCardMediator> _selectCard;
    Held<Zorvik::FunctionMediator> _function;
    Held<Zorvik::RankShowMediator> _rankShow;
    AssetHandle _background;
    CancellationToken _life;
    CancellationSource _linkCt;
    // Until a board is first shown.
    Subscription _rankListener;
    bool _isFetchingRanks = false;
};

} // namespace Zorvik
