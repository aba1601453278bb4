/*
 * Loads the server's people and fills the page with a row for each. If no reply comes, a banner
 * offers to try again, and its key runs the same load once more.
 */
#include "GameProjects/Games/TestGame/Gallery/PeopleMediator.h"
#include "GameProjects/GameLauncher/Views/NetworkStateView/NetworkStateMediator.h"
#include "GameProjects/GameLauncher/Views/UserProfileView/UserProfileMediator.h"
#include "GameProjects/Games/TestGame/Gallery/People.h"
#include "framework/view/ViewHelper.h"

namespace TestGame {

void PeopleMediator::OnLoaded() {
    // The base connects the Leave key and the backdrop first, so the page can be closed while the
    // people load.
    PageMediator::OnLoaded();
    Forget(ShowPeople(Token()));
}

Task<> PeopleMediator::ShowPeople(CancellationToken token) {
    auto reply = co_await Attempt(People::Get(token));
    // Checked before the reply is read, so a cancelled load neither adds rows nor offers a retry.
    token.ThrowIfCancelled();
    if (!reply.Value) co_return OfferRetry();
    for (auto& user : reply.Value->people) {
        // The copy joins the template's own parent and is switched on by itself, leaving the
        // template as it is.
        auto row = Instantiate(View()->Row, View()->Row->Owner()->Parent());
        row->Owner()->SetActive(true);
        ViewHelper::BindMediator<UserProfileMediator>(row)->Show(user, {}, true);
    }
}

void PeopleMediator::OfferRetry() {
    auto banner = ViewHelper::LoadSubView<NetworkStateMediator>(Self(), false);
    banner->SetPanel({}, {620, 560}, Color::Rgb(0xFFF8EA), Color::Rgb(0x2B1B45), 44, nullptr, [this] {
        // The old banner goes before the new load begins, so another failure can put up a fresh
        // one.
        ViewHelper::Remove(GetSubView<NetworkStateMediator>());
        Forget(ShowPeople(Token()));
    });
    banner->SetResult(false);
}

} // namespace TestGame
