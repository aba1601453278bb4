/*
 * Asks the user a question and gives the clicked button as the task's result. The public openers
 * only pack their arguments into a MessageBoxData and pass it to Execute, and ExecuteCore opens
 * the shared panel and waits there for the answer. The command's token is checked before the panel
 * opens and then goes along to it, so a cancelled command shows nothing.
 */
#include "GameLauncher/Common/MessageBox/MessageBoxCommand.h"
#include "GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "GameLauncher/Views/MessageBoxView/MessageBoxMediator.h"

namespace GameLauncher {

Task<EMessageBoxClickType> MessageBoxCommand::OpenOneBtnBox(std::string tip, std::string btnText,
                                                            Held<BaseMediator> parent, Style btnStyle,
                                                            Priority priority) {
    // The second button stays unset, which makes this a box with one button.
    return Execute({.showTip = tip, .btn1 = {{btnText, btnStyle}}, .priority = priority}, parent);
}

Task<EMessageBoxClickType> MessageBoxCommand::OpenOneBtnBoxHaveDisconnectIcon(std::string tip, std::string btnText,
                                                                              Held<BaseMediator> parent, Style btnStyle,
                                                                              Priority priority) {
    // Differs from the plain box only in isShowSvga, which makes the panel show its animated icon
    // above the text.
    return Execute({.showTip = tip, .isShowSvga = true, .btn1 = {{btnText, btnStyle}}, .priority = priority}, parent);
}

Task<EMessageBoxClickType> MessageBoxCommand::OpenTwoBtnBox(std::string tip, std::string btnText, std::string btnText2,
                                                            Held<BaseMediator> parent, Style btnStyle, Style btnStyle2,
                                                            Priority priority) {
    return Execute(
        {.showTip = tip, .btn1 = {{btnText, btnStyle}}, .btn2 = {{btnText2, btnStyle2}}, .priority = priority}, parent);
}

Task<EMessageBoxClickType>
MessageBoxCommand::OpenTwoBtnBoxAndFirstHaveCountdown(std::string tip, std::string btnText, std::string btnText2,
                                                      bool isFirstEnableClick, float firstAlpha, int countdown,
                                                      MessageBoxBtnData::Refresh countdownRefresh,
                                                      Held<BaseMediator> parent, Style btnStyle, Style btnStyle2) {
    // The values go in by position, so their order must match the fields of MessageBoxBtnData.
    // With false, 0.5 and 2, the button starts locked, at an alpha of 0.5, and counts down from 2.
    MessageBoxBtnData first{btnText, btnStyle, isFirstEnableClick, firstAlpha, countdown, countdownRefresh};
    // No priority is passed, so the default of MessageBoxData applies.
    return Execute({.showTip = tip, .btn1 = first, .btn2 = {{btnText2, btnStyle2}}}, parent);
}

Task<EMessageBoxClickType> MessageBoxCommand::ExecuteCore(MessageBoxData data, Held<BaseMediator> parent) {
    // This is a coroutine, so a cancellation or an error does not fly out of the call but ends the
    // task, and the caller meets it when awaiting.
    Token().ThrowIfCancelled();
    auto panel = GameGlobalViewMediator::OpenOverlay<MessageBoxMediator>(parent);
    // Happens when there is neither a parent nor a global view, as after the scene is destroyed.
    // The data is still whole here, because it is moved only in the next step.
    if (!panel) throw Error("There is no view to show this on: " + data.ToString());
    co_return co_await panel->Show(std::move(data), Token());
}

} // namespace GameLauncher
