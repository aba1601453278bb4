#pragma once
#include "engine/core/Property.h"
#include "standins/StandInsModule.h"
#include <deque>
#include <optional>

namespace StandIns {

struct HostDialog {
    std::string message, sureText;
    // Empty for a dialog with one button.
    std::string cancelText;
    // Whether the back key dismisses it.
    bool cancelable = false;

    bool operator==(const HostDialog&) const = default;
};

// One of the host's own screens: a web page, a user's panel, the backpack.
struct HostPage {
    std::string title, text;

    bool operator==(const HostPage&) const = default;
};

// What the host shows over the game. The player draws it; a person or a test answers it.
class HostScreen {
public:
    static constexpr double ToastSeconds = 2;

    // Dialogs show one at a time, oldest first.
    const Property<std::optional<HostDialog>>& Dialog() const { return _dialog; }
    void ShowDialog(HostDialog dialog, std::function<void(bool sure)> onAnswer);
    // Presses a button of the dialog that shows. False when none does.
    bool AnswerDialog(bool sure);
    // Each is answered with no.
    void CloseDialogs();

    // Empty while none shows.
    const Property<std::string>& Toast() const { return _toast; }
    void ShowToast(std::string text);

    // Closes what lies on top. False when there is nothing, and the key is the game's.
    bool Back();

    // Set it to none to close it.
    Property<std::optional<HostPage>> page;
    Property<bool> loading;
    // The host's own buttons beside the game, and the colour of the status bar's text.
    Property<bool> showsAppControls, darkStatusText;

private:
    struct Queued {
        HostDialog dialog;
        std::function<void(bool)> onAnswer;
    };

    std::deque<Queued> _dialogs;
    Property<std::optional<HostDialog>> _dialog;
    Property<std::string> _toast;
    Subscription _toastTimer;
};

} // namespace StandIns
