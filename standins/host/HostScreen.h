#pragma once
#include "engine/core/Color.h"
#include "engine/core/Property.h"
#include "standins/host/HostPage.h"
#include <algorithm>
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

// For a game that the host itself plays on the page.
struct HostScoreboard {
    struct Seat {
        std::string name;
        Color color;
        int points = 0;
        bool hasTurn = false;

        bool operator==(const Seat&) const = default;
    };

    // Two, or none and a note in their place.
    std::vector<Seat> seats;
    // What is going on.
    std::string line;
    std::string note;

    bool operator==(const HostScoreboard&) const = default;
};

// What the host shows over the game. The player draws it; a person or a test answers it.
class HostScreen {
public:
    static constexpr double ToastSeconds = 2;

    // Dialogs show one at a time, oldest first.
    const Property<std::optional<HostDialog>>& Dialog() const { return _dialog; }
    void ShowDialog(HostDialog dialog, std::function<void(bool sure)> onAnswer);
    // Whether it shows or waits.
    bool Asks(const HostDialog& dialog) const { return std::ranges::count(_dialogs, dialog, &Queued::dialog) > 0; }
    // Presses a button of the dialog that shows. False when none does.
    bool AnswerDialog(bool sure);
    // Each is answered with no.
    void CloseDialogs();

    // Empty while none shows.
    const Property<std::string>& Toast() const { return _toast; }
    void ShowToast(std::string text);

    // Puts it on top, where it closes a sheet. It takes the place of an open one with the same title, which is how a
    // page is brought up to date, and a tab takes that of any other tab; what is replaced is not told that it is
    // closed.
    void Open(HostPage page);
    // The last lies on top.
    const std::vector<HostPage>& Pages() const { return _pages; }
    // Presses a row of the top page, counted from 0. False when there is none that can be pressed.
    bool PressRow(size_t index);
    void ClosePage();
    void ClosePages(HostPage::Kind kind);
    void ClosePages(const std::function<bool(const HostPage&)>& which);
    const Event<>& PagesChanged() const { return _pagesChanged; }
    // While a page is open that is neither a sheet nor a tab.
    const Property<bool>& Covered() const { return _covered; }

    // Closes what lies on top. False when there is nothing, and the key is the game's.
    bool Back();

    // The pixels at the bottom that tabs leave to the game, once it has said, and the colour that is laid over them.
    Property<std::optional<int>> tabBarHeight;
    Property<Color> tabBarMask{Color{0, 0, 0, 0}};
    Property<bool> loading;
    Property<std::optional<HostScoreboard>> scoreboard;
    // The host's own key out of a game that has none.
    Property<bool> showsExit;
    // The host's own buttons beside the game, and the colour of the status bar's text.
    Property<bool> showsAppControls, darkStatusText;

private:
    struct Queued {
        HostDialog dialog;
        std::function<void(bool)> onAnswer;
    };

    void OnPagesChanged();

    std::vector<HostPage> _pages;
    Event<> _pagesChanged;
    Property<bool> _covered;
    std::deque<Queued> _dialogs;
    Property<std::optional<HostDialog>> _dialog;
    Property<std::string> _toast;
    Subscription _toastTimer;
};

} // namespace StandIns
