#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "engine/core/Format.h"

namespace Quillmarsh {

std::string StartGameData::ToString() const {
    return Format("ID: {}, IsShowPause: {}, IsLevelGuide: {}, IsItemGuide: {}, ItemGuideConfig: {}", ID, IsShowPause,
                  IsLevelGuide, IsItemGuide, ItemGuideConfig ? ItemGuideConfig->ToString() : "");
}

} // namespace Quillmarsh
