#pragma once
#include "TestGame/TestGameModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/text/Text.h"

namespace TestGame {

// Scripts, tags and emoji stand in the layout; this moves the three texts that need code, and takes a picture of the
// whole page, which is taller than the screen.
class TextPage : public Component {
public:
    Ref<Text> Revealed, Waving, Score;
    Ref<ScrollView> List;
    Ref<Button> TakePicture, Curtain;
    Ref<RawImage> Picture;
    FIELDS(Revealed, Waving, Score, List, TakePicture, Curtain, Picture)

private:
    void Awake() override;
    void Wave(float phase);
    void ShowTallPicture();
};

} // namespace TestGame
