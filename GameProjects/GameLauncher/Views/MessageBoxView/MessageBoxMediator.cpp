/*
 * Queues message boxes and shows the one with the highest priority. Show adds a box and waits for
 * its clickResult or its cancellation. Clicks and countdowns set the result through Answer, while
 * the mask and the back key cancel the box's cts. ShowNext then picks again, and removes the panel
 * when the list is empty. _showData points at the shown box, which stays in _readyShowDataList
 * until it is answered or cancelled.
 */
#include "GameLauncher/Views/MessageBoxView/MessageBoxMediator.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"
#include <algorithm>

namespace GameLauncher {

using enum EMessageBoxClickType;

void MessageBoxMediator::OnLoaded() {
    View()->Btn1->SetClickEvent([this] { Answer(ClickBtn1); });
    View()->Btn2->SetClickEvent([this] { Answer(ClickBtn2); });
    Keep(View()->MaskBtn->Clicked.Subscribe([this] {
        // This only cancels; the box leaves the list when the waiting Show unwinds.
        if (_showData && _showData->data.isClickMaskClose) _showData->cts.Cancel();
    }));
}

void MessageBoxMediator::OnDestroy() {
    if (_readyShowDataList.size() > 1) Log::Warning(this, "OnDisable()在弹窗队列有值情况被强制关闭！");
    CancelAll([](auto) { return true; });
    if (!View().Reach()) return;
    View()->ReleaseIcon();
    for (auto& key : {View()->Btn1, View()->Btn2}) {
        if (!key.Reach()) continue;
        // The panel fades out after this, and a finger that was down on a key may still be lifted from it.
        key->SetClickEvent([] {});
        key->StopCountdown();
    }
}

Task<EMessageBoxClickType> MessageBoxMediator::Show(MessageBoxData data, CancellationToken ct) {
    Held<Box> box = std::make_shared<Box>(std::move(data), CancellationSource::Linked({ct}));
    _readyShowDataList.push_back(box);
    // However the wait ends, the box must not stay behind.
    Subscription leave([&] {
        // Answer and CancelAll take their box out themselves, and nothing is left to do then. The
        // mask, the back key and the caller's token leave it to this.
        if (!std::ranges::count(_readyShowDataList, box)) return;
        Remove(box);
        Guard([this] { ShowNext(); });
    });
    // The caller may hold a loading overlay that was opened after this panel, and would keep every finger from it.
    ViewObject()->SetAsLastSibling();
    ShowNext();
    co_await Wait::Until([box] { return box->clickResult.has_value(); }, box->cts.Token());
    co_return *box->clickResult;
}

void MessageBoxMediator::RemoveTargetPriorityBox(EMessageBoxPriority priority) {
    CancelAll([priority](auto other) { return other == priority; });
    ShowNext();
}

bool MessageBoxMediator::OnAndroidBackPressed() {
    if (_showData && _showData->data.isHandleAndroidBackPressed) _showData->cts.Cancel();
    return true;
}

void MessageBoxMediator::ShowNext() {
    auto view = View();
    if (!view) return;
    if (_readyShowDataList.empty()) {
        view->Popup->Leave();
        return ViewHelper::Remove(Self());
    }

    Held<Box> next = _readyShowDataList.front();
    // With >= the later of two equals wins: priorities 1, 2, 2 show the third box. A new box thus
    // also covers a shown one of its own priority, which waits in the list for its turn.
    for (auto& box : _readyShowDataList)
        if (box->data.priority >= next->data.priority) next = box;
    // A box that stays on top is not drawn again, so its keys and their running countdowns are
    // left alone.
    if (next == _showData) return;

    _showData = next;
    view->Draw(next->data);
    if (std::exchange(_hasShownABox, true)) view->Popup->PopPanel();
    ShowKey(next, next->data.btn1, ClickBtn1);
    ShowKey(next, next->data.btn2, ClickBtn2);
}

void MessageBoxMediator::ShowKey(const Held<Box>& box, std::optional<MessageBoxBtnData>& key,
                                 EMessageBoxClickType which) {
    // The other key's countdown may have answered the box just now.
    if (box != _showData) return;
    // Set once and kept in the box, so the time runs on while another box covers it. A countdown
    // of 10 s that is covered after 3 s, for 3 s, comes back with 4 left.
    if (key && !key->countdownStartTime) key->countdownStartTime = frame.RealTime();
    std::function<void()> onCountdownFinish;
    if (key && key->isAutoCallClickEventByCountdown) onCountdownFinish = [this, which] { Answer(which); };
    (which == ClickBtn1 ? View()->Btn1 : View()->Btn2)->SetData(key, onCountdownFinish, View()->BtnStyles);
}

void MessageBoxMediator::Answer(EMessageBoxClickType click) {
    if (!_showData) return;
    // Stored before the box leaves the list, for Show's wait ends by this value and returns it.
    _showData->clickResult = click;
    Remove(_showData);
    ShowNext();
}

// Takes the box by value: Answer passes _showData itself, which is set to null here while the box
// is still needed below.
void MessageBoxMediator::Remove(Held<Box> box) {
    std::erase(_readyShowDataList, box);
    if (box == _showData) _showData = nullptr;
    // Strictly lower ones go: a box of priority 3 takes those of 2 and 1 with it, and leaves the
    // other 3s waiting.
    if (box->data.isClearLowMsg) CancelAll([&](auto priority) { return priority < box->data.priority; });
}

void MessageBoxMediator::CancelAll(const std::function<bool(EMessageBoxPriority)>& fits) {
    // Goes over a copy, since Remove erases from the list, and may come back into this method
    // through isClearLowMsg.
    for (auto& box : auto(_readyShowDataList)) {
        if (!fits(box->data.priority)) continue;
        box->cts.Cancel();
        Remove(box);
    }
}

} // namespace GameLauncher
