#pragma once
#include "GameLauncher/Common/BasePanel/BasePanelMediator.h"
#include "Zorvik/Scripts/Views/Common/Animations/PopupAnim.h"
#include "engine/tasks/Wait.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

// The mediator of a pop-up whose opener awaits a result. It fills its view and hands out Ask; its keys call Answer.
template <class V, class Result> class AskingPopup : public MediatorOf<V, BasePanelMediator> {
protected:
    // Comes in, waits for an answer, goes out and removes itself, all in real time; then resumes its caller with the
    // last answer given. When it is asked anew, withdrawn or removed before that, it gives `ifCancelled` and stays.
    Task<Result> Ask(Ref<PopupAnim> anim, Result ifCancelled) {
        auto token = _asking.Renew({this->Token()});
        _answer.reset();
        anim->ResetToHidden();
        anim->PlayShow();
        try {
            co_await Wait::RealSeconds(PopupAnim::ShowScaleDuration, token);
            _hasEntered = true;
            co_await Wait::Until([this] { return IsAnswered(); }, token);
            anim->PlayHide();
            co_await Wait::RealSeconds(0.3, token);
        } catch (const CancelledError&) {
            co_return ifCancelled;
        }
        Result answer = *_answer;
        ViewHelper::Remove(this->Self());
        co_return answer;
    }

    void Answer(Result answer) { _answer = std::move(answer); }
    bool IsAnswered() const { return _answer.has_value(); }
    // Ends the open question, and hides at once, so that the back key goes to what is seen.
    void Withdraw() {
        _asking.Cancel();
        this->SetVisible(false);
    }
    // From the end of its first way in.
    bool HasEntered() const { return _hasEntered; }

private:
    CancellationSource _asking;
    std::optional<Result> _answer;
    bool _hasEntered = false;
};

} // namespace Zorvik
