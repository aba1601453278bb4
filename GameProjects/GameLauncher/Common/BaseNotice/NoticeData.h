#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Fields.h"
#include <cstdint>
#include <string>
#include <vector>

namespace GameLauncher {

struct NoticeData {
    int id = 0;
    // The summary stands in the strip; the others make the page.
    std::string summary, title, content;
    // Milliseconds since the epoch.
    int64_t publishTime = 0;
    FIELDS(id, summary, title, content, publishTime)
};

struct NoticeListData {
    // Newest first.
    std::vector<NoticeData> notices;
    FIELDS(notices)
};

} // namespace GameLauncher
