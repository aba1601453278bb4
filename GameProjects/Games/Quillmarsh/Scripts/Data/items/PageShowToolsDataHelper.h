#pragma once
#include "Quillmarsh/Scripts/Config/StableConfig.h"
#include "foundation/Common/Singleton.h"
#include <algorithm>

namespace Quillmarsh {

// Which prop stands in which slot of a panel. Positions count from 1.
class PageShowToolsDataHelper : public Singleton<PageShowToolsDataHelper> {
public:
    // The panel of a level's prop bar.
    static constexpr int LevelPage = 1;

    static PageShowToolsDataHelper* Ins() { return Instance(); }

    // Raises an Error when there is no such slot.
    ItemTypeEnum GetProp(int page, int position) const;
    // -1 when it is not on the page.
    int GetProSequence(int page, ItemTypeEnum type) const;
    int PropCount(int page) const { return int(std::ranges::count(_pageShowTools, page, &PanelShowConfig::PanelId)); }

    // Raises an Error when the table is missing.
    void Init(const StableConfig& config);

private:
    void OnDestroy() override { _pageShowTools.clear(); }

    std::vector<PanelShowConfig> _pageShowTools;
};

} // namespace Quillmarsh
