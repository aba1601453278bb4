/*
 * Takes a pop-up from loading through its entrance and exit to its removal, with the token in
 * _life standing for one such showing.
 */
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpMediator.h"
#include "engine/tasks/Wait.h"

namespace Quillmarsh {

void PopUpMediator::OnLoaded() {
    _isClosing = false;
    _life = Token();
    auto view = GetView<PopUpBaseView>();
    view->TakesPlaceOfBars = ViewHelper::GetViewInfo(typeid(*this))->HideParent;
    OnClick(view->Btn_Close, [this] { OnClickCloseBtn(); });
    OnOpen();
    // OnOpen may already have ended the pop-up, and then there is no entrance.
    if (!_life.IsCancelled()) Forget(view->ShowTween(_life, ExtraPanel()));
}

Task<> PopUpMediator::Close() {
    if (std::exchange(_isClosing, true) || _life.IsCancelled()) co_return co_await UntilClosed();
    // Copied so that the check after the exit still asks about this showing, even if OnLoaded has
    // replaced _life meanwhile.
    auto life = _life;
    if (auto view = GetView<PopUpBaseView>()) co_await Quiet(view->CloseTween(life));
    if (!life.IsCancelled()) ViewHelper::Remove(Self());
}

Task<> PopUpMediator::UntilClosed() { return Wait::UntilCancelled(_life.CanBeCancelled() ? _life : Token()); }

} // namespace Quillmarsh
