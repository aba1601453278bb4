/*
 * Fills the dialog's texts, waits until a key has been clicked, and gives that click back to the
 * caller. The click handlers are subscribed on load and only write _clickType, which Show polls,
 * so a later Show can use the same view again.
 */
#include "GameLauncher/Views/MessageBoxView/CommonMessgeBoxMediator.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "engine/tasks/Wait.h"
#include "framework/view/ViewHelper.h"

namespace GameLauncher {

void CommonMessgeBoxMediator::OnLoaded() {
    Keep(View()->ExitBtn->Clicked.Subscribe([this] { _clickType = EClickType::ExitBtn; }));
    Keep(View()->RetryBtn->Clicked.Subscribe([this] { _clickType = EClickType::RetryBtn; }));
}

Task<CommonMessgeBoxMediator::EClickType> CommonMessgeBoxMediator::Show(Data data, CancellationToken ct) {
    View()->Title->SetText(data.Title);
    View()->Tip->SetText(data.Tip);
    View()->ExitBtnText->SetText(CommonLanguages::Get(ELanguageKey::QuitGame));
    View()->RetryBtnText->SetText(CommonLanguages::Get(ELanguageKey::Retry));
    // A click left over from an earlier call would end the new wait at once.
    _clickType = EClickType::None;

    auto token = _linkCts.Renew({ct, Token()});
    auto wait = co_await Quiet(Wait::Until([this] { return _clickType != EClickType::None; }, token));
    // Once a later Show has renewed the source the tokens differ, and closing here would take away
    // the dialog that the later call is using.
    if (token == _linkCts.Token()) Close();
    if (wait.Cancelled) throw CancelledError();
    co_return _clickType;
}

void CommonMessgeBoxMediator::Close() {
    if (!View()) return;
    View()->Popup->Leave();
    ViewHelper::Remove(Self());
}

} // namespace GameLauncher
