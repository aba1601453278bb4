#pragma once
#include "Zorvik/Scripts/ZorvikTypes.h"
#include "engine/assets/Assets.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/scene/Template.h"
#include "engine/ui/input/Gestures.h"
#include "setup/testing/ScreenFixture.h"

namespace Zorvik {

// For tests of single widgets: the game's classes and package on an empty screen, without the game.
class WidgetFixture : public ScreenFixture {
protected:
    void SetUp() override {
        ScreenFixture::SetUp();
        TypeRegistry::Add(ZorvikTypes());
        Testing::UseContent({"Zorvik"});
    }

    // The component on the root of a layout or part.
    template <class T> Ref<T> Place(const std::string& layout) {
        return Assets::Load<Template>(layout).Get<Template>()->Instantiate(globalView->ViewObject())->Get<T>();
    }
};

} // namespace Zorvik
