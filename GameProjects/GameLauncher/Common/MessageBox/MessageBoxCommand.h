#pragma once
#include "GameLauncher/Common/MessageBox/MessageBoxData.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/view/BaseMediator.h"

namespace GameLauncher {

// Asks the user, under the parent or else on the global view. The caller resumes in the frame after the click. A box
// that goes without a click ends as cancelled, and cancelling the command's token takes it away.
class MessageBoxCommand : public BaseCommandResultAsync<EMessageBoxClickType, MessageBoxData, Held<BaseMediator>> {
    using Style = EMessageBoxBtnStyle;
    using Priority = EMessageBoxPriority;

public:
    Task<EMessageBoxClickType> OpenOneBtnBox(std::string tip, std::string btnText, Held<BaseMediator> parent = {},
                                             Style btnStyle = Style::Light, Priority priority = Priority::Normal);
    Task<EMessageBoxClickType> OpenOneBtnBoxHaveDisconnectIcon(std::string tip, std::string btnText,
                                                               Held<BaseMediator> parent = {},
                                                               Style btnStyle = Style::Light,
                                                               Priority priority = Priority::Normal);
    Task<EMessageBoxClickType> OpenTwoBtnBox(std::string tip, std::string btnText, std::string btnText2,
                                             Held<BaseMediator> parent = {}, Style btnStyle = Style::Dark,
                                             Style btnStyle2 = Style::Light, Priority priority = Priority::Normal);
    Task<EMessageBoxClickType>
    OpenTwoBtnBoxAndFirstHaveCountdown(std::string tip, std::string btnText, std::string btnText2,
                                       bool isFirstEnableClick, float firstAlpha, int countdown,
                                       MessageBoxBtnData::Refresh countdownRefresh, Held<BaseMediator> parent = {},
                                       Style btnStyle = Style::Dark, Style btnStyle2 = Style::Light);

private:
    Task<EMessageBoxClickType> ExecuteCore(MessageBoxData data, Held<BaseMediator> parent) override;
};

} // namespace GameLauncher
