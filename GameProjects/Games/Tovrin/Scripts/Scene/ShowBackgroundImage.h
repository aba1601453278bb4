#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/ui/graphics/Image.h"

namespace Tovrin {

// Gives an image its sprite by name, in the first frame: with="ShowBackgroundImage" background-image-name="…".
// A sprite that is missing means a broken installation: the player is told, and the game closes.
class ShowBackgroundImage : public Component {
public:
    FIELDS(_background, _backgroundImageName)

private:
    void Start() override;

    // The image of its own object, unless another is set.
    Ref<Image> _background;
    std::string _backgroundImageName;
};

} // namespace Tovrin
