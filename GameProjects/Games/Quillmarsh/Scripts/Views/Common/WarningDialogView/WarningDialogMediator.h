#pragma once
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"
#include "engine/ui/text/Text.h"

namespace Quillmarsh {

class WarningDialogView : public BaseView {
public:
    Ref<LyricsPointerHandler> Btn_Cancel, Btn_Confirm;
    Ref<Text> Text_Content;
    FIELDS(Btn_Cancel, Btn_Confirm, Text_Content)
};

// Asks the player yes or no.
class WarningDialogMediator : public ScreenOf<WarningDialogView> {
public:
    // Ends when the dialog is removed; true only if the player confirmed.
    Task<bool> SetData(std::string content);
    void OnClickCancelBtn() { Answer(false); }
    void OnClickConfirmBtn() { Answer(true); }

private:
    void OnLoaded() override;
    void Answer(bool isConfirm);

    bool _isConfirm = false;
};

} // namespace Quillmarsh
