/*
 * Switches the banner between connecting, failed and gone, with the dots and the retry that belong
 * to them. SetState is the one place where the state changes: it shows the matching panel and
 * starts or ends the dot timer. OnLoaded fills the texts and begins in Connect; SetPanel then fits
 * the banner to its owner and takes the retry callback. A press counts only after a failure.
 */
#include "GameLauncher/Views/NetworkStateView/NetworkStateMediator.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "engine/tasks/Timer.h"
#include "engine/ui/input/PointerListener.h"
#include "foundation/Common/TransformExtension.h"

namespace GameLauncher {
namespace {

constexpr double SecondsPerDot = 0.4;

} // namespace

void NetworkStateMediator::OnLoaded() {
    auto view = View();
    _connetTipStr = CommonLanguages::Get(ELanguageKey::Loading);
    // Begins with all three dots, so the first tick clears them.
    _connetStateStr = "...";
    view->connetTip->SetText(_connetTipStr + _connetStateStr);
    // As wide as the word alone, so that it stands still in the middle while the dots come and go beside it.
    SetWidth(view->connetTip->GetTransform(), view->connetTip->PreferredSize(_connetTipStr).x);
    view->retryTip->SetText(CommonLanguages::Get(ELanguageKey::WeakNetwork));
    view->retryTip2->SetText(CommonLanguages::Get(ELanguageKey::TapToRetry));
    ViewTransform()->SetLocalScale({1, 1, 1});
    Keep(view->GetOrAdd<PointerListener>()->On(PointerAction::Down).Subscribe([this](auto&) { OnPointerDown(); }));
    SetState(State::Connect);
}

void NetworkStateMediator::OnDestroy() {
    _dots.Dispose();
    // The callback belongs to the owner, and must not be called from here once the banner has
    // gone.
    _retryConnectEvent.Clear();
}

void NetworkStateMediator::SetPanel(Vec2 pos, Vec2 size, Color panelColor, Color fontColor, float roundCorner,
                                    Ref<SceneObject> loadingImage, std::function<void()> retryConnectEvent) {
    auto view = View();
    ViewTransform()->SetAnchoredPosition(pos);
    ViewTransform()->SetSize(size);
    view->panel->SetCorner4({roundCorner, roundCorner, roundCorner, roundCorner});
    view->panel->SetColor(panelColor);
    for (auto& graphic : view->setColorUIList) graphic->SetColor(fontColor);
    if (loadingImage) {
        view->spinner->SetActive(false);
        loadingImage->SetParent(view->connetIcon->Owner());
        loadingImage->GetTransform()->SetLocalScale({1, 1, 1});
    }
    _retryConnectEvent = std::move(retryConnectEvent);
}

void NetworkStateMediator::SetState(State state) {
    // Kept even without a view, so that GetState still tells the last result.
    _state = state;
    auto view = View();
    // A request's end may still be reported after the screen has gone.
    if (!view) return;
    if (view->panel) view->panel->Owner()->SetActive(state != State::Success);
    view->connectPanel->SetActive(state == State::Connect);
    view->retryPanel->SetActive(state == State::Fail);
    // In the other states an empty Subscription takes the timer's place, and so ends it.
    _dots = state == State::Connect ? Timer::Every(SecondsPerDot, [this] { RefreshLoadingText(); }) : Subscription();
}

void NetworkStateMediator::RefreshLoadingText() {
    // Goes round from "..." to "", ".", ".." and "..." again: three is the first size above 2, and
    // empties the text.
    _connetStateStr = _connetStateStr.size() > 2 ? "" : _connetStateStr + ".";
    if (View()) View()->connetTip->SetText(_connetTipStr + _connetStateStr);
}

void NetworkStateMediator::OnPointerDown() {
    // Without a callback the banner stays in Fail, rather than going back to a Connect that nobody
    // would end.
    if (_state != State::Fail || !_retryConnectEvent) return;
    // Before the callback, which may report a result at once; the other way round, Connect would
    // overwrite that result. It also makes a second press during the retry do nothing.
    SetState(State::Connect);
    _retryConnectEvent();
}

} // namespace GameLauncher
