/*
 * Shows a question and turns the dialog's removal into the answer: either key stores its choice
 * and removes the dialog, which cancels its token and lets SetData return that choice.
 */
#include "Quillmarsh/Scripts/Views/Common/WarningDialogView/WarningDialogMediator.h"
#include "engine/tasks/Wait.h"

namespace Quillmarsh {

void WarningDialogMediator::OnLoaded() {
    _isConfirm = false;
    OnClick(View()->Btn_Cancel, [this] { OnClickCancelBtn(); });
    OnClick(View()->Btn_Confirm, [this] { OnClickConfirmBtn(); });
}

Task<bool> WarningDialogMediator::SetData(std::string content) {
    View()->Text_Content->SetText(content);
    co_await Wait::UntilCancelled(Token());
    co_return _isConfirm;
}

void WarningDialogMediator::Answer(bool isConfirm) {
    _isConfirm = isConfirm;
    ViewHelper::Remove(Self());
}

} // namespace Quillmarsh
