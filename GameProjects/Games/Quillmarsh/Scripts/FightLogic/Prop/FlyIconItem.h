#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"

namespace Quillmarsh {

// A prop on its way across the screen: the part FlyIconItem.
class FlyIconItem : public Component {
public:
    Ref<Engine::CanvasGroup> CanvasGroup;
    Ref<Image> IconImage;
    Ref<Transform> BroomImage, GramophoneImage;
    // What throbs inside the gramophone's picture.
    Ref<Transform> Gramophone;
    FIELDS(CanvasGroup, IconImage, BroomImage, GramophoneImage, Gramophone)

    // The broom and the gramophone have pictures of their own; any other sprite is shown at the offset.
    void SetIcon(const std::string& address, Vec2 offset);
    // The plain sprite, whatever it is.
    void SetIcon(const std::string& address);
    void ResetView();

private:
    void ShowSprite(const std::string& address, Vec2 offset);
};

} // namespace Quillmarsh
