/*
 * Runs the popup in which the player joins a camp, with ShowOnly keeping one of three panels
 * active. The list leads to the test and the test to its result, from which the player joins or
 * goes back to the list with the suggestion marked. Both ways of joining meet in
 * RequestPostFaction, which closes the popup only on success.
 */
#include "Zorvik/Scripts/Views/ChooseCampView/ChooseCampMediator.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"

namespace Zorvik {

void ChooseCampMediator::InitView() {
    auto list = View()->SelectCampPanel;
    // The entries have to be there before the last line of this method, which sets the test's mark
    // among them.
    list->Init(Game::Model<ZorvHomeModel>()->UserInfoData().SelfCampType());
    list->CloseButton->OnClick([this] { Close(); });
    list->FastTestButton->OnClick([this] { ChangeToMBTITestPanel(); });
    list->YesButton->OnClickAwait([this, list] { return RequestPostFaction(list->SelectEnumMbtiType()); });

    auto test = View()->MBTITestPanel;
    test->Init([this](Camp camp) { OnTestResultCallBack(camp); });
    test->CloseButton->OnClick([this] { ChangeToSelectCampPanel(Camp::None); });

    auto result = View()->MBTIResultPanel;
    result->CloseButton->OnClick([this] { Close(); });
    result->JoinCampButton->OnClickAwait([this, result] { return RequestPostFaction(result->EnumMbtiType()); });
    result->SelectOtherButton->OnClick([this, result] { ChangeToSelectCampPanel(result->EnumMbtiType()); });

    ChangeToSelectCampPanel(Camp::None);
}

void ChooseCampMediator::Close() { ZorvLobbyController::ExecuteChooseCampViewCommand(false); }

void ChooseCampMediator::ShowOnly(Ref<Component> panel) {
    for (auto each :
         {View()->SelectCampPanel->Owner(), View()->MBTITestPanel->Owner(), View()->MBTIResultPanel->Owner()})
        each->SetActive(each == panel->Owner());
}

void ChooseCampMediator::ChangeToSelectCampPanel(Camp suggested) {
    View()->SelectCampPanel->SetTestFinishTag(suggested);
    ShowOnly(View()->SelectCampPanel);
}

void ChooseCampMediator::ChangeToMBTITestPanel() {
    ShowOnly(View()->MBTITestPanel);
    // Drops the earlier answers, so a test that was left halfway begins again.
    View()->MBTITestPanel->UpdateView();
}

void ChooseCampMediator::OnTestResultCallBack(Camp camp) {
    // The finished test is posted without waiting for the reply, so the result panel does not
    // depend on it.
    Forget(ZorvLobbyController::RequestPostFinishTestCommand(camp));
    ShowOnly(View()->MBTIResultPanel);
    View()->MBTIResultPanel->UpdateViewWithActive(camp);
}

Task<> ChooseCampMediator::RequestPostFaction(Camp camp) {
    // Without a pick the list gives None, and the Yes key then does nothing, not even a toast.
    if (camp == Camp::None) co_return;
    if (!Game::Model<ZorvHomeModel>()->IsChangeFaction()) co_return Game::Toast(LanguageKey::CampChangesWeekly);
    if (co_await ZorvLobbyController::RequestPostFactionCommand(camp)) Close();
}

} // namespace Zorvik
