/*
 * Turns a message box's data into text of several lines for reading, with the title line only when
 * there is a title, and without the buttons.
 */
#include "GameLauncher/Common/MessageBox/MessageBoxData.h"
#include "engine/core/Format.h"

namespace GameLauncher {

std::string MessageBoxData::ToString() const {
    auto flag = [](bool value) { return value ? "True" : "False"; };
    return Format(
        "MessageBoxData {{\npriority={},\nisClearLowMsg={},\n{}showTip={},\nisShowSvga={},\nshowIconPath={},\n}}",
        priority, flag(isClearLowMsg), IsShowTitle() ? "title=" + title + ",\n" : "", showTip, flag(isShowSvga),
        showSvgaPath);
}

} // namespace GameLauncher
