#pragma once
#include "GameLauncher/Common/MessageBox/MessageBoxData.h"
#include "GameLauncher/Common/View/CommonButton.h"
#include "engine/core/Slot.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace GameLauncher {

struct MessageBoxBtnLook {
    Held<Sprite> face, lip;
    Color text;
    FIELDS(face, lip, text)
};

// One key of the message box, with its countdown.
class MessageBoxBtn : public Component {
public:
    // Shows the record, with the look at its style's index, or hides the key without one. A countdown ticks inside
    // the call, and so calls back inside it when its time is up already.
    void SetData(std::optional<MessageBoxBtnData> btnData, std::function<void()> countdownFinishEvent,
                 std::vector<MessageBoxBtnLook> looks);
    Ref<CommonButton> Btn() const { return _btn; }
    // As it is shown now.
    const std::optional<MessageBoxBtnData>& Data() const { return _data; }
    void SetClickEvent(std::function<void()> clickEvent);
    void StopCountdown() { _ticker.Dispose(); }

    FIELDS(_image, _lip, _group, _btn, _btnText)

private:
    void OnDisable() override { StopCountdown(); }
    void Draw();
    void UpdateCountdown();

    Ref<Image> _image, _lip;
    Ref<CanvasGroup> _group;
    Ref<CommonButton> _btn;
    Ref<Text> _btnText;

    std::optional<MessageBoxBtnData> _data;
    std::vector<MessageBoxBtnLook> _looks;
    Slot<> _countdownFinishEvent;
    Subscription _ticker;
};

} // namespace GameLauncher
