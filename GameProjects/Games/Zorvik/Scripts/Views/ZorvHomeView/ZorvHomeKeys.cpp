/*
 * Turns the home page's clicks into lobby commands and reports of which key was used. BindKeys
 * ties the keys of the buttons panel to their actions, while the swipe, change-camp and location
 * handlers are reached through the callbacks given to the stages panel. The location key depends
 * on the most state: the player's camp, that camp's rank, the stage clicked on and what its key
 * offers. Start and guide can both end in AsyncPopGuideOperation.
 */
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/NoticeCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/NewGuideCommands.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameSettingView/OpenGameSettingPanelCommand.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "foundation/Log.h"

namespace Zorvik {

namespace {

using HomeKey = ZorvikDefines::EnumReportHomeButtonType;

void ReportKey(HomeKey key) { ZorvLobbyController::RequestReportHomeEventCommand(key); }

// Suits an action that may leave the page, as QuitButton's does by closing the game: the report is
// requested before it begins. The lambda copies what it captures, since the click comes long after
// this call.
void ReportAndDo(Ref<ZorvUIButton> key, HomeKey reported, std::function<void()> action) {
    key->OnClick([=] {
        ReportKey(reported);
        action();
    });
}

// The report follows once the action has returned; an action that throws leaves no report.
void DoAndReport(Ref<ZorvUIButton> key, HomeKey reported, std::function<void()> action) {
    key->OnClick([=] {
        action();
        ReportKey(reported);
    });
}

} // namespace

void ZorvHomeMediator::BindKeys() {
    using Lobby = ZorvLobbyController;
    auto keys = View()->StageButtonsPanel;
    auto pager = View()->MainStagesPanel->StageSwipeController;
    // The arrows are not reported. They only ask the pager to slide, and its state reaches
    // OnSwipeStateChanged.
    keys->LeftArrowButton->OnClick([pager] { pager->SlideToPrevious(); });
    keys->RightArrowButton->OnClick([pager] { pager->SlideToNext(); });

    ReportAndDo(keys->StartGameButton, HomeKey::StartGame, [this] { OnClickStart(); });
    // Offers the guide whatever the newbie state, while StartGameButton does so only when it is
    // unfinished.
    ReportAndDo(keys->GuideButton, HomeKey::Guide, [this] { Forget(AsyncPopGuideOperation()); });
    ReportAndDo(keys->QuitButton, HomeKey::Close, Lobby::ExecuteCloseGameCommand);
    ReportAndDo(keys->ChatButton, HomeKey::GroupChat, Lobby::ExecuteOpenHyperLinkCommand);
    ReportAndDo(keys->SettingButton, HomeKey::Settings,
                [this] { Game::Command<OpenGameSettingPanelCommand>()->Execute(Self(), false); });
    ReportAndDo(keys->NoticeButton, HomeKey::Notice,
                [this] { Forget(Game::Command<OpenNoticeCommand>(Token())->Execute({})); });

    DoAndReport(keys->HelpButton, HomeKey::Help, Lobby::ExecuteOpenWebViewCommand);
    DoAndReport(keys->DailyTasksButton, HomeKey::DailyTasks, [] { Lobby::ExecuteDailyTaskViewCommand(true); });
    DoAndReport(keys->RankListButton, HomeKey::Rank, Lobby::ExecuteOpenRankCommand);
    DoAndReport(keys->SavedGameButton, HomeKey::SavedGames, [] { Lobby::ExecuteLoadGameViewCommand(true); });
    DoAndReport(keys->RecordButton, HomeKey::Record, Lobby::ExecuteOpenRecordCommand);
    DoAndReport(keys->BackpackButton, HomeKey::Backpack,
                [] { Lobby::ExecuteOpenBackpackCommand(EBackpackPageType::Prop); });
    DoAndReport(keys->IllustrationsButton, HomeKey::Gallery, [] { Lobby::ExecuteSkinGalleryViewCommand(true); });
    DoAndReport(keys->AchievementButton, HomeKey::Achievement, Lobby::ExecuteOpenAchievementCommand);
    DoAndReport(keys->ShopButton, HomeKey::Shop, [] { Lobby::ExecuteShowViewCommand(true); });
}

void ZorvHomeMediator::OnSwipeStateChanged(StageSwipeController::EnumSwipeState state) {
    using enum StageSwipeController::EnumSwipeState;
    // Both arrows are set on each call, so one hidden at its limit returns as soon as the state is
    // another.
    View()->StageButtonsPanel->LeftArrowButton->Owner()->SetActive(state != LeftLimit);
    View()->StageButtonsPanel->RightArrowButton->Owner()->SetActive(state != RightLimit);
}

void ZorvHomeMediator::OnClickChangeCamp() {
    // Reported even when the change is then refused with the toast.
    ReportKey(HomeKey::ChangeCamp);
    if (Model()->IsChangeFaction())
        ZorvLobbyController::ExecuteChooseCampViewCommand(true, Self());
    else
        Game::Toast(LanguageKey::CampChangesWeekly);
}

void ZorvHomeMediator::OnClickLocation(const DB_StageData& stage) {
    auto stages = View()->MainStagesPanel;
    auto ownCamp = Model()->UserInfoData().SelfCampType();
    bool isOwnCampFirst = Model()->UserInfoData().factionRank == 1;
    // A player without a camp has no stage to be taken to, so the camp choice opens and WhereAmI
    // is not reported.
    if (ownCamp == Camp::None) return ZorvLobbyController::ExecuteChooseCampViewCommand(true, Self());
    if (stage.EnumMbtiType == ownCamp) {
        // The update runs first for its effect: it turns "Find me" into the way to the top, and
        // the click ends there. If nothing was turned but the own camp is first, the player is
        // already at the top. Otherwise the click leads to the first page, unreported. With the
        // own camp third, a click on the seventh stage goes to the third, and a click there to the
        // first.
        if (stages->UpdateLocationButtonViewByStageType(ownCamp) || isOwnCampFirst) return ReportKey(HomeKey::WhereAmI);
        return stages->LocationTargetFirstStage();
    }
    ReportKey(HomeKey::WhereAmI);
    stages->LocationTargetStage(ownCamp);
    // The refresh of the location keys that comes with a new focus could offer "Find me" again on
    // the first stage, just after the player was brought there. So the next refresh is skipped and
    // the way to the top is set directly.
    _skipNextButtonUpdate = isOwnCampFirst;
    if (isOwnCampFirst) stages->SetFirstStageReturnTop();
}

void ZorvHomeMediator::OnClickStart() {
    // StartGame is reported by the key in both cases, also when the guide is offered instead of
    // the game modes.
    if (Model()->IsNewbie() == ZorvikDefines::EnumNewbieType::Unfinished)
        Forget(AsyncPopGuideOperation());
    else
        ZorvLobbyController::ExecuteSelectGameModeViewCommand(true);
}

Task<> ZorvHomeMediator::AsyncPopGuideOperation() {
    using namespace LanguageKey;
    auto message = Game::Text(GuideComesNext) + "\n" + Game::Text(GuideTakesMinutes);
    auto offer = PopupOptionsData::SingleButton(Game::Text(GuideTitle), message, Game::Text(StartGuide), true);
    auto choice = co_await ZorvLobbyController::ExecutePopupOptionsViewCommand(true, offer, Self()).first;
    // Any other choice starts nothing and is only logged.
    if (choice == EnumPopupOptionType::Center) {
        ZorvLobbyController::RequestReportTeachBeginCommand();
        // Not awaited, so the log line below does not wait for the guide to end.
        Forget(Game::Command<StartFightNewGuideCommand>()->Execute());
    }
    Log::Info(Format("optionType:{} Msg:{}", EnumName(choice), offer.MessageText));
}

} // namespace Zorvik
