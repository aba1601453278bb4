/*
 * Runs the screen from browsing levels to the team's room and the search. Show is the way in: it
 * settles the level and turns the boss slider to its page, and the slider's report then draws the
 * panels through OnBossPageChanged and UpdateView. Later changes of the seat reach Show again
 * through FollowSeat. The status is read from SelectGameModel whenever it is needed, while _shown
 * keeps the one last drawn, so that ShowLayout can choose the transition. Show also renews _room,
 * the token source for work that must not outlast a room.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/BuffTipPanel/BuffTipPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/DifficultyBackGroundPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/LevelBossPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/MatchPanel/MatchPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/ModeButtonPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/ModeInfoPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeView.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

namespace {

// Pages keep the order in which their groups first appear. Group ids 1, 2, 2, 3, 2 give the pages
// {1}, {2, 2} and {3}, and the last level is dropped because its page is full. A page is created
// with a level in it, which the lookups by one[0] and front() rely on.
LevelGroups GroupLevels(const std::vector<const LevelConfigData*>& levels) {
    constexpr size_t LevelsOnAPage = 2;
    LevelGroups groups;
    for (auto* level : levels) {
        auto group = std::ranges::find(groups, level->GroupLevelID, [](auto& one) { return one[0]->GroupLevelID; });
        if (group == groups.end())
            groups.push_back({level});
        else if (group->size() < LevelsOnAPage)
            group->push_back(level);
    }
    return groups;
}

// In the server's order; null when none is.
const LevelConfigData* LastOpenLevel() {
    const LevelConfigData* last = nullptr;
    for (auto& state : Game::Model<SelectGameModel>()->LevelsState()) {
        auto* level = Game::Model<Tables>()->TbLevelConfig.GetOrDefault(state.levelId);
        if (!level)
            Log::Error("SelectGameModeMediator", "SwitchLevelScrollTo not find levelId:", state.levelId);
        else if (state.IsUnlocked())
            last = level;
    }
    return last;
}

// A level without a boss can't be drawn, so this throws instead of handing a null to the panels.
const BossConfigData& BossOfLevel(const LevelConfigData& level) {
    auto* boss = Game::Model<SelectGameModel>()->GetBossConfigByLevelConfig(level);
    if (!boss) throw Error("The tables lack the boss of the level " + level.LevelID);
    return *boss;
}

} // namespace

void SelectGameModeMediator::OnLoaded() {
    // Comes before InitPanels, which gives these pages to the boss panel.
    _levelGroups = GroupLevels(Game::Model<SelectGameModel>()->GetLevelConfigDataList());
    auto seat = Game::Model<SeatModel>();
    // Built from two tokens, the screen's and the seat's, so that requests end with whichever goes
    // first.
    _room.Renew({Token(), seat->SeatToken()});
    Keep(seat->Changed.Subscribe([this] { FollowSeat(); }));
    Keep(seat->RoomNews.Subscribe([this] { Forget(RenewLevels()); }));
    InitPanels();
    InitKeys();
    View()->InitAnimations();
}

SelectGameModel::EStatus SelectGameModeMediator::Status() { return Game::Model<SelectGameModel>()->Status(); }

void SelectGameModeMediator::InitPanels() {
    auto view = View();
    // The slider's pages and _levelGroups share their indexes; OnBossPageChanged uses the reported
    // one directly.
    view->LevelBossPanel->Init(
        _levelGroups, [this](int index) { OnBossPageChanged(index); },
        [] { ZorvLobbyController::ExecuteDailyTaskViewCommand(true); },
        [view](Ref<SceneObject> chip, const GameStageConfigData& moon) { view->BuffTipPanel->Show(chip, moon); });
    view->ModeInfoPanel->Init();
    view->ModeButtonPanel->Init([this](const LevelConfigData& level) { Forget(OpenLevel(&level)); });
    view->BuffTipPanel->Init();
    view->MatchPanel->Init(ViewHelper::GetMediator<SelectGameModeMediator>());
}

void SelectGameModeMediator::InitKeys() {
    auto view = View();
    auto slider = view->LevelBossPanel->BossSwitchSlider;
    view->LeftArrowButton->OnClick([slider] { slider->SwitchPrev(); });
    view->RightArrowButton->OnClick([slider] { slider->SwitchNext(); });
    view->ReturnButton->OnClick([this] { OnAndroidBackPressed(); });
    view->ModeInfoPanel->ShopButton->OnClick([] { ZorvLobbyController::ExecuteShowViewCommand(true); });
    view->ModeInfoPanel->RankButton->OnClick(ZorvLobbyController::ExecuteOpenRankCommand);
    view->ModeInfoPanel->SwitchLevelButton->OnClickAwait([this] { return PickTeamLevel(); });
}

void SelectGameModeMediator::Show(const LevelConfigData* level, bool playAnimation) {
    auto match = Game::Model<MatchModel>();
    // The seat has moved on since the last Show. Without a new token the next requests would be
    // cancelled from the start, and a question about the old room would stay on the screen.
    if (_room.IsCancelled()) {
        _room.Renew({Token(), Game::Model<SeatModel>()->SeatToken()});
        ViewHelper::RemoveSubView<PopupOptionsMediator>(Self());
    }
    // In a room its own level outranks the one that the caller names.
    if (Status() != EStatus::SelectLevel) level = match->SelectLevelData();
    // The old status has to be saved before it is overwritten, as ShowLayout compares the two.
    auto from = std::exchange(_shown, Status());
    TurnTo(level ? level : LastOpenLevel());
    // Has to run before _isInit is set below, since ShowLayout plays the entrance only while that
    // is false.
    ShowLayout(from, playAnimation);
    // Only a fight opens a level, and its way back leads into the room.
    if (!std::exchange(_isInit, true) && _shown == EStatus::TeamUp)
        Keep(Game::Model<SelectGameModel>()->IsOpenUnlockLevelPopup().Subscribe(
            [this](auto* opened) { OnOpenUnlockLevelPopup(opened); }));
    if (_shown != EStatus::SelectLevel) return;
    // The server may have refused them to the room.
    if (Game::Model<SelectGameModel>()->LevelsState().empty()) Forget(RenewLevels());
    // Somebody is waiting to be invited, so the player is asked for a level at once.
    if (!match->InviteTargetInfo().empty()) Forget(PickLevelForInvitation());
}

Task<> SelectGameModeMediator::RenewLevels() {
    // Uses the screen's token, not the room's, so a change of room doesn't stop the fetch.
    auto levels = co_await Game::Command<RenewMatchHomeCommand>(Token())->Execute();
    if (!levels.IsSuccess()) co_return;
    Game::Model<SelectGameModel>()->UpdateData(levels.Value());
    // Before the first Show there is no page to redraw; the data is stored and Show will read it.
    if (_isInit) ReUpdateView();
}

// A room that is lost leaves its level on show. The way into a fight has a cover of its own, and the way home needs
// none.
void SelectGameModeMediator::FollowSeat() {
    auto place = Game::Model<SeatModel>()->Place();
    // Also skips news that comes before the first Show, when no page has been chosen.
    if (_isInit && place != ESeat::Fight && place != ESeat::Home) Show(&LevelShownOn(_selectPageIndex), true);
}

void SelectGameModeMediator::ShowLayout(EStatus from, bool playAnimation) {
    auto view = View();
    auto to = Status();
    if (!_isInit) view->PlayEnterAnimation(playAnimation);
    bool isAnimated = playAnimation && to != from;
    if (to == EStatus::SelectLevel) return view->ShowLevels(playAnimation && _isInit);
    // The room is laid out on the way in from the levels and on a redraw, but not between team and
    // search. From the levels straight into a search, it is put up without animation and only the
    // search is animated.
    if (from == EStatus::SelectLevel || to == from) view->ShowRoom(isAnimated && to == EStatus::TeamUp);
    if (from == EStatus::Match || to == EStatus::Match) view->ShowSearch(to == EStatus::Match, isAnimated);
}

// The slider reports even the page that it is on, which redraws all.
void SelectGameModeMediator::TurnTo(const LevelConfigData* level) {
    View()->LevelBossPanel->BossSwitchSlider->SwitchTo(PageOf(level), false);
}

// Matches by group, so either level of a pair finds their common page. Null gives the first page,
// and a level of an unknown group the last.
int SelectGameModeMediator::PageOf(const LevelConfigData* level) const {
    if (!level) return 0;
    auto page = std::ranges::find(_levelGroups, level->GroupLevelID, [](auto& one) { return one[0]->GroupLevelID; });
    if (page != _levelGroups.end()) return int(page - _levelGroups.begin());
    Log::Error(_LOG_TAG, "SwitchToForLevelConfigData not find levelId:", level->LevelID,
               "switch to last available level");
    return int(_levelGroups.size()) - 1;
}

void SelectGameModeMediator::OnBossPageChanged(int index) {
    UpdateView(index);
    PlayBossMusic(BossOfLevel(LevelShownOn(index)).BossMusic);
}

// In a room this is the room's level, which may be the second of its page; while browsing it is
// the page's first. The index goes through at(), so one out of range throws.
const LevelConfigData& SelectGameModeMediator::LevelShownOn(int pageIndex) const {
    auto* ofRoom = Game::Model<MatchModel>()->SelectLevelData();
    return Status() != EStatus::SelectLevel && ofRoom ? *ofRoom : *_levelGroups.at(pageIndex).front();
}

void SelectGameModeMediator::UpdateView(int pageIndex) {
    auto view = View();
    auto status = Status();
    bool isBrowsing = status == EStatus::SelectLevel;
    // Stored so that ReUpdateView and FollowSeat can come back to this page.
    _selectPageIndex = pageIndex;
    EnableInput(view->CenterButtonPanel, isBrowsing);
    view->LeftArrowButton->Owner()->SetActive(isBrowsing && pageIndex > 0);
    // ssize is signed like pageIndex, so the comparison doesn't mix signs. With 3 pages the arrow
    // shows on 0 and 1.
    view->RightArrowButton->Owner()->SetActive(isBrowsing && pageIndex + 1 < std::ssize(_levelGroups));

    auto& page = _levelGroups.at(pageIndex);
    auto& level = LevelShownOn(pageIndex);
    auto& boss = BossOfLevel(level);
    bool isPair = page.size() > 1;
    // Compares addresses, so the room's level has to be the very row that the page points to. For
    // a pair with its second level on show, place is 1 and page[1 - place] below is the first.
    int place = isPair && page[1] == &level;
    view->LevelBossPanel->BossActors().at(pageIndex)->SwitchBoss(place);
    view->DifficultyBackGroundPanel->SetDataWithUpdateView(boss);
    view->ModeInfoPanel->SetDataWithUpdateView(level, isPair ? page[1 - place] : nullptr, status);
    view->LevelBossPanel->SetDataWithUpdateView(level, boss, status);
    view->ModeButtonPanel->SetDataWithUpdateView(page, status);
    view->MatchPanel->SetDataWithUpdateView();
    // The tip hangs on a chip of the browsing page, so it goes when a room is shown.
    if (!isBrowsing) view->BuffTipPanel->Hide();
}

void SelectGameModeMediator::SetDisable(Showing state) { ShowContent(View()->Content, state.isShow); }

void SelectGameModeMediator::OnOpenUnlockLevelPopup(const LevelConfigData* level) {
    if (!level) return;
    std::function<void(const LevelConfigData&)> enter;
    // Only the host may change the room's level; for others the callback stays empty. It keeps the
    // token of the present room, so that an answer given after that room has ended does nothing to
    // the next.
    if (Game::Model<MatchModel>()->IsOwnerHost())
        enter = [this, room = _room.Token()](const LevelConfigData& opened) {
            if (!room.IsCancelled()) Forget(SwitchTeamupLevel(&opened));
        };
    ZorvLobbyController::ExecuteUnLockLevelViewCommand(true, level, enter);
}

// The return key comes here too. Back is ignored while a step back is under way, while loading may
// not be closed, and once a partner is found, because the fight is then on its way. The result is
// true even when ignored, so the press counts as handled.
bool SelectGameModeMediator::OnAndroidBackPressed() {
    if (_isProcessBack)
        Log::Warning(_LOG_TAG, "OnAndroidBackPressed already process back, ignore!");
    else if (!Launcher::Model<LoadingModel>()->IsCanClose())
        Log::Warning(_LOG_TAG, "OnAndroidBackPressed already open loading, ignore!");
    else if (Status() != EStatus::SelectLevel && Game::Model<MatchModel>()->IsMatched())
        Log::Warning(_LOG_TAG, "OnAndroidBackPressed matchSuccess, ignore!");
    else
        OnReturnButtonClick();
    return true;
}

void SelectGameModeMediator::OnReturnButtonClick() {
    // One stage at a time: search to team, team to levels, levels to closing the screen.
    switch (Status()) {
    case EStatus::SelectLevel: return ZorvLobbyController::ExecuteSelectGameModeViewCommand(false);
    case EStatus::TeamUp: return Forget(BackToSelectLevel(true));
    case EStatus::Match: return Forget(BackToTeamUp());
    }
}

} // namespace Zorvik
