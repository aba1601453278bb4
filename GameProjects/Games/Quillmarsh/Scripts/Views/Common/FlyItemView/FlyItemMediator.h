#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/graphics/Image.h"
#include "framework/view/BaseMediator.h"

namespace Quillmarsh {

// One flight of an icon, which is 160 wide at scale 1.
struct FlyItemConfig {
    // The address of its sprite.
    std::string itemPath;
    // It chimes when it arrives.
    bool isCurrency = false;
    // In the world.
    Vec2 startPos, endPos;
    float moveDuration = 0, startScale = 1, endScale = 1, scaleDuration = 0;
};

class FlyItemView : public BaseView {
public:
    Ref<Image> ItemTemplate1, ItemTemplate2;
    FIELDS(ItemTemplate1, ItemTemplate2)

    // Empty without an image.
    static Sequence FlyAcorn(Ref<Image> image, const FlyItemConfig& flight);
};

// Flies icons across the screen, then removes itself. Cancelling jumps to the end; the tasks always end normally.
class FlyItemMediator : public MediatorOf<FlyItemView> {
public:
    Task<> ShowFlyItem(FlyItemConfig flight, CancellationToken token);
    Task<> ShowFlyTwoItem(FlyItemConfig first, FlyItemConfig second, CancellationToken token);

private:
    Task<> RemoveAfter(Sequence flights, CancellationToken token);
};

} // namespace Quillmarsh
