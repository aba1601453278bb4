/*
 * Asks the host whether a snippet is on its practice list already and, if it isn't, slides in a
 * panel through which the player can add it. The question and the join both hold
 * `_requestingSnippetId` through HoldRequest, so neither starts while the other is under way.
 * Awake must have run before Show, because the slide is built around the rest position read there.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/JoinPractice.h"
#include "GameLauncher/Command/CommonBridgeCommand/PracticeCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "engine/motion/Tweens.h"
#include "foundation/Log.h"

namespace Zorvik {

void JoinPractice::Awake() {
    _restPosition = GetTransform()->AnchoredPosition();
    Btn_Close->OnClick([this] { Hide(); });
    Btn_JoinPractice->OnClick([this] { Forget(OnJoinClick()); });
}

Task<> JoinPractice::Offer(int snippetId) {
    if (_requestingSnippetId)
        co_return Log::Warning("JoinPractice", "TryShow 有未响应的请求，进行中snippetId：", *_requestingSnippetId,
                               "，本次忽略snippetId：", snippetId);
    if (!Fight::Context()) co_return;
    auto token = Token();
    // Lives in the coroutine's frame, so the id is released however the coroutine ends.
    auto request = HoldRequest(snippetId);
    bool isJoined = co_await Fight::Command<IsJoinedPracticeCommand>(token)->Execute(snippetId);
    if (!isJoined && !token.IsCancelled()) Show(snippetId);
}

void JoinPractice::Show(int snippetId) {
    _snippetId = snippetId;
    // An earlier slide would go on moving the panel, and its completion would hide the new offer.
    _sequence.Kill();
    Owner()->SetActive(true);
    // One panel width to the right of its rest: resting at x = 100 with a width of 300, it enters
    // from 400 and leaves to 400.
    float outside = _restPosition.x + GetTransform()->Size().x;
    GetTransform()->SetAnchoredPosition({outside, _restPosition.y});
    _sequence = Sequence::Create(this)
                    .Append(Tweens::SlideX(this, _restPosition.x, EnterDuration))
                    .AppendInterval(HoldDuration)
                    .Append(Tweens::SlideX(this, outside, ExitDuration).SetEase(Ease::InQuad));
    _sequence.OnComplete([this] { Hide(); });
}

Task<> JoinPractice::OnJoinClick() {
    if (_requestingSnippetId || !Fight::Context()) co_return;
    auto request = HoldRequest(_snippetId);
    Hide();
    co_await Fight::Command<JoinPracticeCommand>(Token())->Execute(_snippetId, CollectType);
}

Subscription JoinPractice::HoldRequest(int snippetId) {
    _requestingSnippetId = snippetId;
    return Subscription([this] { _requestingSnippetId.reset(); });
}

} // namespace Zorvik
