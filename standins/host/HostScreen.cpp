/*
 * Keeps the stack of pages and the queue of dialogs that lie over the game, and publishes both for
 * whoever draws them. Answers and closings change the state first and run the caller's callback
 * last, so a callback finds the screen settled and may open or ask something new. Pages are closed
 * through the ClosePages that takes a test, and it alone runs onClosed.
 */
#include "standins/host/HostScreen.h"
#include "engine/tasks/Timer.h"
#include <algorithm>

namespace StandIns {

void HostScreen::ShowDialog(HostDialog dialog, std::function<void(bool)> onAnswer) {
    _dialogs.push_back({std::move(dialog), std::move(onAnswer)});
    // Sets the front, not the new one: while an older dialog shows, the value stays the same and
    // the new one waits.
    _dialog.Set(_dialogs.front().dialog);
}

bool HostScreen::AnswerDialog(bool sure) {
    if (_dialogs.empty()) return false;
    auto onAnswer = std::move(_dialogs.front().onAnswer);
    _dialogs.pop_front();
    _dialog.Set(_dialogs.empty() ? std::nullopt : std::optional(_dialogs.front().dialog));
    onAnswer(sure);
    return true;
}

void HostScreen::CloseDialogs() {
    auto closed = std::exchange(_dialogs, {});
    _dialog.Set(std::nullopt);
    for (auto& one : closed) one.onAnswer(false);
}

void HostScreen::ShowToast(std::string text) {
    _toastTimer = Timer::After(ToastSeconds, [this] { _toast.Set(""); }, Clock::Real);
    _toast.Set(std::move(text));
}

void HostScreen::Open(HostPage page) {
    bool isTab = page.kind == HostPage::Kind::Tab;
    // Sheets with another title are closed and told so; one with the same title is left for the
    // next line, which drops it without a word.
    if (!isTab) ClosePages([&](auto& open) { return open.kind == HostPage::Kind::Sheet && open.title != page.title; });
    std::erase_if(_pages, [&](auto& open) { return open.kind == page.kind && (isTab || open.title == page.title); });
    // A tab goes to the bottom, so that pages already open stay on top of it.
    _pages.insert(isTab ? _pages.begin() : _pages.end(), std::move(page));
    OnPagesChanged();
}

bool HostScreen::PressRow(size_t index) {
    if (_pages.empty() || index >= _pages.back().rows.size()) return false;
    // A copy, because closing the sheet destroys the row that holds the original.
    auto press = _pages.back().rows[index].press;
    if (!press) return false;
    if (_pages.back().kind == HostPage::Kind::Sheet) ClosePage();
    press();
    return true;
}

void HostScreen::ClosePage() {
    // The test never runs on an empty stack, so back() always has a page.
    ClosePages([this](auto& page) { return &page == &_pages.back(); });
}

void HostScreen::ClosePages(HostPage::Kind kind) {
    ClosePages([kind](auto& page) { return page.kind == kind; });
}

void HostScreen::ClosePages(const std::function<bool(const HostPage&)>& which) {
    std::vector<HostPage> closed, open;
    // _pages stays untouched during this loop, since ClosePage finds its page by its address
    // there.
    for (auto& page : _pages) (which(page) ? closed : open).push_back(page);
    if (closed.empty()) return;
    _pages = std::move(open);
    OnPagesChanged();
    for (auto& page : closed)
        if (page.onClosed) page.onClosed();
}

void HostScreen::OnPagesChanged() {
    _covered.Set(std::ranges::count(_pages, HostPage::Kind::Page, &HostPage::kind) > 0);
    _pagesChanged();
}

bool HostScreen::Back() {
    if (!_dialogs.empty()) {
        // A dialog that cannot be cancelled still swallows the key.
        if (_dialogs.front().dialog.cancelable) AnswerDialog(false);
        return true;
    }
    if (_pages.empty() || _pages.back().kind == HostPage::Kind::Tab) return false;
    ClosePage();
    return true;
}

} // namespace StandIns
