/*
 * Fills in both texts at once and returns a task that waits for the close, which the confirm key
 * brings about.
 */
#include "Quillmarsh/Scripts/Views/Common/DialogView/DialogMediator.h"

namespace Quillmarsh {

void DialogMediator::OnOpen() {
    OnClick(View()->Btn_Confirm, [this] { OnClickCloseBtn(); });
}

Task<> DialogMediator::SetData(const std::string& title, const std::string& content) {
    View()->Text_Title->SetText(title);
    View()->Text_Content->SetText(content);
    return UntilClosed();
}

} // namespace Quillmarsh
