#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Command/ViewsCommand/NoticeCommands.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/NewGuideCommands.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameSettingView/OpenGameSettingPanelCommand.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"

namespace Zorvik {

namespace {

using HomeKey = ZorvikDefines::EnumReportHomeButtonType;

void ReportKey(HomeKey key) { ZorvLobbyController::RequestReportHomeEventCommand(key); }

} // namespace

void ZorvHomeMediator::BindKeys() {
    using Lobby = ZorvLobbyController;
    auto keys = View()->StageButtonsPanel;
    auto pager = View()->MainStagesPanel->StageSwipeController;
    keys->LeftArrowButton->OnClick([pager] { pager->SlideToPrevious(); });
    keys->RightArrowButton->OnClick([pager] { pager->SlideToNext(); });

    auto bind = [](Ref<ZorvUIButton> key, HomeKey reported, std::function<void()> action) {
        key->OnClick([=] {
            ReportKey(reported);
            action();
        });
    };
    bind(keys->StartGameButton, HomeKey::StartGame, [this] { OnClickStart(); });
    bind(keys->GuideButton, HomeKey::Guide, [this] { Forget(AsyncPopGuideOperation()); });
    bind(keys->QuitButton, HomeKey::Close, Lobby::ExecuteCloseGameCommand);
    bind(keys->ChatButton, HomeKey::GroupChat, Lobby::ExecuteOpenHyperLinkCommand);
    bind(keys->HelpButton, HomeKey::Help, Lobby::ExecuteOpenWebViewCommand);
    bind(keys->SettingButton, HomeKey::Settings,
         [this] { Band::Command<OpenGameSettingPanelCommand>()->Execute(Self(), false); });
    bind(keys->NoticeButton, HomeKey::Notice,
         [this] { Forget(Band::Command<OpenNoticeCommand>(Token())->Execute({})); });
    bind(keys->DailyTasksButton, HomeKey::DailyTasks, [] { Lobby::ExecuteDailyTaskViewCommand(true); });
    bind(keys->RankListButton, HomeKey::Rank, Lobby::ExecuteOpenRankCommand);
    bind(keys->SavedGameButton, HomeKey::SavedGames, [] { Lobby::ExecuteLoadGameViewCommand(true); });
    bind(keys->RecordButton, HomeKey::Record, Lobby::ExecuteOpenRecordCommand);
    bind(keys->BackpackButton, HomeKey::Backpack, [] { Lobby::ExecuteOpenBackpackCommand(EBackpackPageType::Prop); });
    bind(keys->IllustrationsButton, HomeKey::Gallery, [] { Lobby::ExecuteSkinGalleryViewCommand(true); });
    bind(keys->AchievementButton, HomeKey::Achievement, Lobby::ExecuteOpenAchievementCommand);
    bind(keys->ShopButton, HomeKey::Shop, [] { Lobby::ExecuteShowViewCommand(true); });
}

void ZorvHomeMediator::OnSwipeStateChanged(StageSwipeController::EnumSwipeState state) {
    using enum StageSwipeController::EnumSwipeState;
    View()->StageButtonsPanel->LeftArrowButton->Owner()->SetActive(state != LeftLimit);
    View()->StageButtonsPanel->RightArrowButton->Owner()->SetActive(state != RightLimit);
}

void ZorvHomeMediator::OnClickChangeCamp() {
    ReportKey(HomeKey::ChangeCamp);
    if (Model()->IsChangeFaction())
        ZorvLobbyController::ExecuteChooseCampViewCommand(true);
    else
        Band::Toast(Band::Text("010"));
}

void ZorvHomeMediator::OnClickLocation(const DB_StageData& stage) {
    auto stages = View()->MainStagesPanel;
    auto ownCamp = Model()->UserInfoData().SelfCampType();
    bool isOwnCampFirst = Model()->UserInfoData().factionRank == 1;
    if (ownCamp == Camp::None) return ZorvLobbyController::ExecuteChooseCampViewCommand(true);
    if (stage.EnumMbtiType == ownCamp) {
        auto page = stages->FocusStage();
        if ((page && page->EndSelfFirstSing()) || isOwnCampFirst) return ReportKey(HomeKey::WhereAmI);
        return stages->LocationTargetFirstStage();
    }
    ReportKey(HomeKey::WhereAmI);
    stages->LocationTargetStage(ownCamp);
    _skipNextButtonUpdate = isOwnCampFirst;
    if (isOwnCampFirst) stages->SetFirstStageReturnTop();
}

void ZorvHomeMediator::OnClickStart() {
    if (Model()->IsNewbie() == ZorvikDefines::EnumNewbieType::Unfinished)
        Forget(AsyncPopGuideOperation());
    else
        ZorvLobbyController::ExecuteSelectGameModeViewCommand(true);
}

Task<> ZorvHomeMediator::AsyncPopGuideOperation() {
    auto offer = PopupOptionsData::SingleButton(Band::Text("004"), Band::Text("001") + "\n" + Band::Text("002"),
                                                Band::Text("003"), true);
    auto choice = ZorvLobbyController::ExecutePopupOptionsViewCommand(true, offer, Self()).first;
    if (co_await choice != EnumPopupOptionType::Center) co_return;
    ZorvLobbyController::RequestReportTeachBeginCommand();
    Forget(Band::Command<StartFightNewGuideCommand>()->Execute());
}

} // namespace Zorvik
