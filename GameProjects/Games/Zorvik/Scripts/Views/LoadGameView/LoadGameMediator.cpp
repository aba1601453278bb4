/*
 * Fills the list of saved fights from LoadGameModel, brings it in with an animation and turns a
 * tap on a row into an opened room. OnLoaded connects the keys and hides the content, which
 * AsyncShowView later reveals. A tap runs Resume, which closes the screen on success and reads the
 * saves again when the chosen one has expired. _isInitView and _isResuming hold off the back key
 * while an entrance or a resume is under way.
 */
#include "Zorvik/Scripts/Views/LoadGameView/LoadGameMediator.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ViewElement/LoadGameView/GetArchivesCommand.h"
#include "Zorvik/Scripts/GameContext/ViewElement/LoadGameView/LoadGameModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Zorvik {

void LoadGameMediator::OnLoaded() {
    auto view = View();
    SetDisable({.isShow = false});
    view->ContinueButton->OnClick([] { ZorvLobbyController::ExecuteLoadGameViewCommand(false); });
    view->LoadTitlePanel->HelpButton->OnClick([this] { View()->LoadHelpPanel->Show(); });
    view->LoadHelpPanel->CloseButton->OnClick([this] { View()->LoadHelpPanel->Hide(); });
    view->LoadGameScrollView->Init(Self(), [this](const ArchiveListItem& save) { Forget(Resume(save.playId)); });
}

void LoadGameMediator::SetDisable(Showing state) { ShowContent(View()->Content, state.isShow); }

void LoadGameMediator::ReLoadSavedData(bool showAnimation) {
    auto model = Game::Model<LoadGameModel>();
    View()->LoadTitlePanel->SetData(model->SaveDays());
    View()->LoadGameScrollView->SetData(model->ArchivesList());
    View()->LoadHelpPanel->SetData(model->SaveDays());
    // Without the animation the panels are refilled in place, as DropExpiredSaves needs on a
    // screen already in view.
    if (showAnimation) Forget(AsyncShowView());
}

Task<> LoadGameMediator::AsyncShowView() {
    auto token = Token();
    // The list has been laid out by then.
    co_await Wait::Frames(2, token);
    View()->LoadGameTransitionAnim->Play(View()->LoadGameScrollView->ShownRows());
    // The content can be seen from here, but touches wait for SetDisable 0.2 seconds later.
    View()->Content->SetAlpha(1);
    PlaySound(ELocalAudioName::PageOpen);
    co_await Wait::Seconds(0.2, token);
    SetDisable({.isShow = true});
    _isInitView = true;
}

bool LoadGameMediator::OnAndroidBackPressed() {
    if (!_isInitView || _isResuming) return true;
    if (View()->LoadHelpPanel->Owner()->ActiveSelf())
        View()->LoadHelpPanel->Hide();
    else
        ZorvLobbyController::ExecuteLoadGameViewCommand(false);
    return true;
}

Task<> LoadGameMediator::Resume(std::string playId) {
    // The exchange sets the flag and gives its old value, so a second tap leaves here. The guard
    // that clears the flag has to come after this test, or the second tap would clear it for the
    // first.
    if (std::exchange(_isResuming, true)) co_return;
    Subscription resumed([this] { _isResuming = false; });
    auto token = Token();
    auto room = co_await OpenRoom("", playId);
    if (!room.IsSuccess()) {
        // An expired save means that the list is out of date, so it is read again. Other refusals
        // leave the list as it is.
        if (room.ErrorCode() == HttpErrorCode::SaveArchivesExpired)
            co_await DropExpiredSaves();
        else
            ToastRefusal(room.AsFailure());
        co_return;
    }
    co_await Wait::Seconds(0.2, token);
    ZorvLobbyController::ExecuteLoadGameViewCommand(false);
}

Task<> LoadGameMediator::DropExpiredSaves() {
    auto saves = co_await Game::Command<GetArchivesCommand>(Token())->Execute(0);
    // The rows come from the model, so the reload waits for the command to succeed. On failure the
    // old list stays and no toast is shown.
    if (!saves.IsSuccess()) co_return;
    ReLoadSavedData(false);
    Game::Toast(LanguageKey::SaveExpired);
}

} // namespace Zorvik
