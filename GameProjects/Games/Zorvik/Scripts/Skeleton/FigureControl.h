#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "kits/skeleton/SkeletonGraphicControl.h"

namespace Zorvik {

// The root of a figure. Without a skeleton every operation logs an error and does nothing.
class FigureControl : public Component {
public:
    virtual void StopAnimate();

    void SetAlpha(float alpha);
    void SetColor(Color color);
    // From now on the figure ignores the canvas groups above it.
    Tween DoFade(float targetAlpha, double duration, Ease ease);

    FIELDS(_skeleton)

protected:
    void OnDisable() override;
    // Binds the skeleton on first use, which may be before it has woken.
    bool Init();
    virtual void OnInit() {}

    Ref<Orbel::Kit::SkeletonExtension::SkeletonGraphicControl> _skeleton;

private:
    bool _isInit = false;
};

} // namespace Zorvik
