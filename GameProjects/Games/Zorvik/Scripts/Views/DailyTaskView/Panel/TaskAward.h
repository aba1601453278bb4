#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/AwardRecords.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// The picture and the number of what a task pays.
class TaskAward : public Component {
public:
    // A prop's picture comes from the host, all others are sprites.
    Ref<Image> ItemIconImage;
    Ref<RawImage> ItemIconRawImage;
    Ref<Text> ItemNumberText;
    // What stands before the number.
    std::string Sign;
    FIELDS(ItemIconImage, ItemIconRawImage, ItemNumberText, Sign)

    // Shows the first. A missing award, and one that is not known, is logged.
    void SetAwards(const std::vector<AwardInfo>& awards);

private:
    void ShowSprite(const std::string& address);
    Task<> ShowProp(std::string itemId);
};

} // namespace Zorvik
