#pragma once
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpMediator.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"

namespace Quillmarsh {

class DialogView : public PopUpBaseView {
public:
    Ref<LyricsPointerHandler> Btn_Confirm;
    Ref<Text> Text_Content;
    FIELDS_OF(PopUpBaseView, Btn_Confirm, Text_Content)
};

// Tells the player something. Each of its keys closes it.
class DialogMediator : public PopUpOf<DialogView> {
public:
    // Ends when the dialog has been removed.
    Task<> SetData(const std::string& title, const std::string& content);

private:
    void OnOpen() override;
};

} // namespace Quillmarsh
