#pragma once
#include "TestGame/TestGameModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace TestGame {

struct Showcase;

class ShowcaseKey : public Component {
public:
    Ref<Button> Key;
    Ref<Image> Icon;
    Ref<Text> Label;
    FIELDS(Key, Icon, Label)

    // Takes the showcase's name and icon, and opens it above the home screen when pressed.
    void Offer(const Showcase& showcase);
};

// A key for each showcase. This component in the home's layout is all that ties the gallery to that screen.
class ShowcaseKeys : public Component {
public:
    // The template is inactive; there is a copy for each showcase after the first.
    Ref<ShowcaseKey> MainKey, KeyTemplate;
    FIELDS(MainKey, KeyTemplate)

private:
    void Awake() override;
    Ref<ShowcaseKey> NewKey();
};

} // namespace TestGame
