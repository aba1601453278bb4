#pragma once
#include "engine/ui/graphics/Image.h"

namespace Engine {

// An image that is not drawn but cut out of another graphic, in the shape of its sprite. Touches inside its rectangle
// pass through that graphic. The two may stand anywhere in one canvas.
class Hole : public Image {
public:
    static const std::vector<Hole*>& AllEnabled();
    // The holes in one graphic.
    static std::vector<Hole*> In(const Graphic& graphic);

    // The one that was set, else the nearest graphic above the hole.
    Ref<Graphic> CutFrom() const;
    void SetCutFrom(Ref<Graphic> graphic);

    FIELDS_OF(Image, _cutFrom)

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Ref<Graphic> _cutFrom;
};

} // namespace Engine
