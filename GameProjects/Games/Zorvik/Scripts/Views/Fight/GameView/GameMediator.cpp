/*
 * Draws the fight's model onto the screen and connects the mediators of its parts. Loading wires
 * the bottom mask, the rank board and the explain button; InitData then fills everything from the
 * model and connects the remaining parts on its first run. The later refreshes redraw single
 * areas, and RefreshHandAndListCards uses those parts, so it needs InitData first. Endless and
 * challenge levels part ways in the name, the stage text and the total.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/BossBloodEffect.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/PlayerBloodEffect.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsInfo.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightBossUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameStage/GameStageState.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/RankShowView/RankShowMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/TopView/TotalDamageUI.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/FightRequestCommands.h"
#include "engine/assets/Assets.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

void GameMediator::OnLoaded() {
    _life = Token();
    auto& maskChanges = Fight::Model<GameMaskModel>()->GetMaskRP(MaskType::BottomMask);
    // Subscribing calls back at once, as the mask test records, so the overlays match the model
    // from the start.
    Keep(maskChanges.Subscribe([this](int) { OnMaskStateChanged(); }));

    _rankShow = ViewHelper::ConnectMediator<Zorvik::RankShowMediator>(Self(), View()->RankShowView);
    _rankShow->Show(false, false);
    if (auto model = ZorvikFightModel::Ins(); model->LevelData->IsEndless())
        _rankListener = model->RankListChangeEvent.SubscribeChanges([this](int64_t) { ShowFirstRank(); });
    // ShowFirstRank may drop the listener earlier, so what is kept is a call that disposes
    // whatever the field holds when it runs.
    Keep(Subscription([this] { _rankListener.Dispose(); }));

    View()->Btn_OpenExplain->OnClick([this] { OpenExplanation(); });
}

void GameMediator::OnMaskStateChanged() {
    bool isUp = !Fight::Model<GameMaskModel>()->IsCanClose(MaskType::BottomMask);
    auto view = View();
    for (auto& mask : {view->OperationMask, view->FirstPlayerCardOperationMask, view->SecondPlayerCardOperationMask})
        mask->SetActive(isUp);
}

// The total board wins when both can be shown. Ending the listener makes this choice once; while
// neither can be shown it stays and tries again on the next change.
void GameMediator::ShowFirstRank() {
    for (auto board : {PlayRankType::TotalRank, PlayRankType::FriendsRank}) {
        if (!ZorvikFightModel::Ins()->IsRankCanShow(board)) continue;
        _rankListener.Dispose();
        _rankShow->ShowRank(board);
        return _rankShow->Show(true, true);
    }
}

void GameMediator::OpenExplanation() {
    auto home = Game::Model<ZorvHomeModel>();
    // Without an address the button stays silent: no page and no sound.
    if (!home || home->ExplainUrl().empty()) return;
    Game::Command<OpenWebViewCommand>()->Execute({.url = home->ExplainUrl()});
    PlaySound(ELocalAudioName::PageOpen);
}

Ref<GameCardPool> GameMediator::GameCardPool() const { return View()->CardListView->GameCardPool; }

void GameMediator::InitData() {
    auto model = ZorvikFightModel::Ins();
    ShowBackground();
    ShowLevel();
    ShowBossColors();
    // Should the bar's HP be below zero, it is drawn as 0 and not as a negative number.
    View()->BossBlood->RefreshView(std::max<int64_t>(model->BossData->StageCurrentHp(), 0), model->BossData->StageHp());
    View()->Boss->RefreshView();
    // Not awaited: the request for the boards must not hold up the rest of the screen.
    Forget(TryUpdateRankShow());

    // Later snapshots reuse the connected parts; connecting again would give each view a second
    // mediator.
    if (!_cardList) ConnectParts();
    _cardList->RefreshView(true);
    _player->RefreshView(_life);
    _selectCard->Show(false, false);
    _function->SetVisible(!model->IsNewGuide);
    _function->RefreshView(false);
    FightScreens::ShowMoon();
}

void GameMediator::ConnectParts() {
    _cardList = ViewHelper::ConnectMediator<Zorvik::CardListMediator>(Self(), View()->CardListView);
    _player = ViewHelper::ConnectMediator<Zorvik::PlayerMediator>(Self(), View()->PlayerView);
    _selectCard = ViewHelper::ConnectMediator<Zorvik::SelectCardMediator>(Self(), View()->SelectCardView);
    _function = ViewHelper::ConnectMediator<Zorvik::FunctionMediator>(Self(), View()->FunctionView);
}

void GameMediator::ShowBackground() {
    auto& boss = ZorvikFightModel::Ins()->BossData->ConfigData();
    // A snapshot with the same boss loads nothing. A missing picture is logged and leaves the old
    // one standing.
    if (_background && _background.Address() == boss.BossBG) return;
    if (!Assets::Contains(boss.BossBG, typeid(Sprite)))
        return Log::Error("Boss背景资源不存在！ bossId：", boss.BossID, " bossBg：", boss.BossBG);
    _background = Assets::Load<Sprite>(boss.BossBG);
    if (auto sprite = _background.Get<Sprite>()) View()->SetBackground(sprite);
}

void GameMediator::ShowLevel() {
    auto view = View();
    auto model = ZorvikFightModel::Ins();
    bool isEndless = model->LevelData->IsEndless();
    // Both names are switched each time, so a change between endless and challenge leaves no
    // widget of the other kind behind.
    view->BossName->SetActive(!isEndless);
    view->BossEndlessName->SetActive(isEndless);
    view->TotalDamageUI->Owner()->SetActive(isEndless);
    (isEndless ? view->TextText_BossEndlessName : view->TextText_BossChallengeName)
        ->SetText(model->BossData->BossName());
    ShowBossTotal();
    if (isEndless)
        view->TextText_Stage->SetText("<size=50>×∞</size>");
    else
        ShowStagesLeft(model->BossData->BossLeaveStageNum());
}

void GameMediator::ShowStagesLeft(int stages) {
    View()->TextText_Stage->SetText(Format("<size=40>x</size><size=48>{}</size>", stages));
}

void GameMediator::ShowBossTotal() {
    auto model = ZorvikFightModel::Ins();
    // An endless level counts up the damage dealt, a challenge counts down the HP left: 720 off a
    // boss of 1200 shows 480, and a fatal blow shows 0.
    if (model->LevelData->IsEndless()) return View()->TotalDamageUI->SetTotalDamage(model->BossData->TotalDeductedHp);
    View()->TextText_BossChallengeBlood->SetText(HpNumber(std::max<int64_t>(model->BossData->CurrentHp(), 0)));
}

void GameMediator::ShowBossColors() {
    auto boss = ZorvikFightModel::Ins()->BossData;
    View()->BossBlood->SetHpSliderTopColor(boss->StageConfigData().HPColor);
    View()->BossBlood->SetHpSliderNextTopColor(boss->GetNextStageBloodColor());
}

void GameMediator::RefreshView(CancellationToken) {
    // First the running show jumps to its end; the other way round, its final state would be drawn
    // over these values.
    Dispose();
    int round = ZorvikFightModel::Ins()->Round();
    View()->TextText_Round->SetText(Game::Text(LanguageKey::RoundNumber, round));
    View()->TextText_Round->Owner()->Parent()->SetActive(round > 0);
    ShowBossTotal();
    UpdateBossAnimation();
}

void GameMediator::UpdateBossAnimation() {
    auto model = ZorvikFightModel::Ins();
    auto& round = model->BaseInfo.play.round;
    // Without a round or a known player this stays null, which leads to idle.
    // IsCurrentRoundBossDamage is asked first below, so it wins over the seat.
    auto acting = round ? model->GetPlayerData(round->actionUserId.value_or(0)) : nullptr;
    View()->Boss->SetDefaultAnimation(model->IsCurrentRoundBossDamage() ? EBossAnimationType::paralyzed
                                      : acting && !acting->IsFirst      ? EBossAnimationType::readytoattack
                                                                        : EBossAnimationType::idle);
}

void GameMediator::UpdateBossInfoShow(const BossStageConfigData& stageConfig) {
    auto model = ZorvikFightModel::Ins();
    // The bar in play counts as left: with 4 bars, stage 3 gives 4 - 3 + 1 = 2. An endless level
    // keeps its ∞.
    if (!model->LevelData->IsEndless()) ShowStagesLeft(model->BossData->BossMaxStageNum - stageConfig.BOOSStage + 1);
}

void GameMediator::RefreshHandAndListCards() {
    _cardList->RefreshView(true);
    _player->RefreshPlayerCard();
}

void GameMediator::RefreshCardDetailsInfo(IM_CardInfo cardInfo) {
    View()->CardDetailsInfo->SetData(ZorvikCardInfo(cardInfo, 0));
}

void GameMediator::RefreshGameStageState() { View()->GameStageState->ShowTween(); }

void GameMediator::CloseGameStageStateDesc() { View()->GameStageState->CloseDesc(); }

Task<> GameMediator::TryUpdateRankShow() {
    auto model = ZorvikFightModel::Ins();
    // The call that is fetching will show the newest damage.
    if (!model->LevelData->IsEndless() || _isFetchingRanks) co_return;
    if (!model->IsHaveRankData()) {
        _isFetchingRanks = true;
        // Quiet keeps a cancelled request from throwing past the reset of the flag, which would
        // block every later call. The life token is then checked before the view is touched.
        co_await Quiet(Fight::Command<GetPlayRankCommand>(_life)->Execute());
        _isFetchingRanks = false;
        _life.ThrowIfCancelled();
    }
    if (!model->UpdatePlayerBossTotalDamageRank() && _rankShow->Visible()) _rankShow->RefreshView();
    View()->BossBlood->UpdateBloodUser(model->BossData->StageHp());
}

} // namespace Zorvik
