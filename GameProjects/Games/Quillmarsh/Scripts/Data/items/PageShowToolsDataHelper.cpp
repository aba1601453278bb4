/*
 * Looks up the slots of panels in a table that Init copies from the configuration. GetProp goes
 * from position to prop and GetProSequence the other way; before Init both find nothing.
 */
#include "Quillmarsh/Scripts/Data/items/PageShowToolsDataHelper.h"
#include "engine/core/Error.h"
#include "engine/core/Format.h"

namespace Quillmarsh {

ItemTypeEnum PageShowToolsDataHelper::GetProp(int page, int position) const {
    for (auto& slot : _pageShowTools)
        if (slot.PanelId == page && slot.Sequence == position) return slot.PropOrder;
    throw Error(Format("The panel {} has no slot {}", page, position));
}

int PageShowToolsDataHelper::GetProSequence(int page, ItemTypeEnum type) const {
    for (auto& slot : _pageShowTools)
        if (slot.PanelId == page && slot.PropOrder == type) return slot.Sequence;
    return -1;
}

void PageShowToolsDataHelper::Init(const StableConfig& config) {
    // Raised before the assignment, so a table loaded earlier stays in place.
    if (!config.PanelProp) throw Error("面板表为空");
    _pageShowTools = *config.PanelProp;
}

} // namespace Quillmarsh
