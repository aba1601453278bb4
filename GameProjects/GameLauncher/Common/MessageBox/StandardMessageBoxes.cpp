/*
 * Builds the boxes with fixed texts and hands them to one shared way of opening. Each command
 * fills a MessageBoxData with texts looked up at the time of the call, and Open runs
 * MessageBoxCommand in the caller's context with the caller's token. Cancelling one of these
 * commands therefore reaches its box.
 */
#include "GameLauncher/Common/MessageBox/StandardMessageBoxes.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/MessageBox/MessageBoxCommand.h"
#include "engine/core/Format.h"

namespace GameLauncher {
namespace {

constexpr int SecondsUntilExit = 5;

Task<EMessageBoxClickType> Open(const CoreCommandAsync& caller, MessageBoxData data) {
    // Set here for all the boxes, so that the back key cannot cancel a question that needs a real
    // answer.
    data.isHandleAndroidBackPressed = false;
    return caller.Context()->GetCommand<MessageBoxCommand>(caller.Token())->Execute(std::move(data), nullptr);
}

MessageBoxBtnData QuitButton() { return {CommonLanguages::Get(ELanguageKey::Quit), EMessageBoxBtnStyle::Dark}; }

// With 5 seconds left the quit text is followed by " 5"; below 1 it stands alone, so no "0" is
// shown.
std::string GetBtnTextWithCountdown(int seconds) {
    auto quit = CommonLanguages::Get(ELanguageKey::Quit);
    return seconds < 1 ? quit : Format("{0} {1}", quit, seconds);
}

} // namespace

Task<EMessageBoxClickType> OpenGameExceptionCommand::ExecuteCore() {
    auto quit = QuitButton();
    quit.countdown = SecondsUntilExit;
    quit.countdownRefresh = [](MessageBoxBtnData& shown, int seconds) {
        shown.text = GetBtnTextWithCountdown(seconds);
    };
    quit.isAutoCallClickEventByCountdown = true;
    return Open(*this, {.showTip = CommonLanguages::Get(ELanguageKey::MatchError),
                        .btn1 = quit,
                        .priority = EMessageBoxPriority::Exception});
}

// Without the button the user has no way to answer, and the box stays until something else ends
// it, such as the caller's token.
Task<EMessageBoxClickType> OpenReconnectCommand::ExecuteCore(bool isShowBtn) {
    return Open(*this, {.showTip = CommonLanguages::Get(ELanguageKey::LostAndReconnecting),
                        .isShowSvga = true,
                        .btn1 = isShowBtn ? std::optional(QuitButton()) : std::nullopt,
                        .priority = EMessageBoxPriority::Warning});
}

// Clearing takes only lower priorities, here Normal. A reconnect box is a Warning like this one,
// so its caller still has to cancel it.
Task<EMessageBoxClickType> OpenReconnectTimeoutCommand::ExecuteCore() {
    return Open(*this, {.showTip = CommonLanguages::Get(ELanguageKey::CannotReachMatch),
                        .btn1 = QuitButton(),
                        .priority = EMessageBoxPriority::Warning,
                        .isClearLowMsg = true});
}

Task<EMessageBoxClickType> OpenRequestFailCommand::ExecuteCore() {
    return Open(*this, {.title = CommonLanguages::Get(ELanguageKey::SystemNotice),
                        .showTip = CommonLanguages::Get(ELanguageKey::LoadFailedRetry),
                        .btn1 = {{CommonLanguages::Get(ELanguageKey::QuitGame), EMessageBoxBtnStyle::Dark}},
                        .btn2 = {{CommonLanguages::Get(ELanguageKey::Retry), EMessageBoxBtnStyle::Light}},
                        .priority = EMessageBoxPriority::Warning});
}

} // namespace GameLauncher
