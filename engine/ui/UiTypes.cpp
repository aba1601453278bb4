/*
 * Lists the interface's component types, so that code can pick and create one without naming it.
 * The list is built on the first call and shared by later ones, which keeps it independent of the
 * order in which static objects of other files are initialised.
 */
#include "engine/ui/UiTypes.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ControlLook.h"
#include "engine/ui/controls/Dropdown.h"
#include "engine/ui/controls/RecyclingList.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Scrollbar.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/CameraImage.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/CanvasScaler.h"
#include "engine/ui/graphics/Gradient.h"
#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/graphics/Hole.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/LineGraphic.h"
#include "engine/ui/graphics/Mask.h"
#include "engine/ui/graphics/ParticleSystem.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/input/PointerListener.h"
#include "engine/ui/layout/GridGroup.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/layout/LineGroup.h"
#include "engine/ui/layout/SafeArea.h"
#include "engine/ui/layout/SizeFitter.h"
#include "engine/ui/text/InputField.h"
#include "engine/ui/text/Text.h"

namespace Engine {

const TypeList& UiTypes() {
    // The chaos test rolls over the size of this list and adds the chosen type to a plain object.
    // So the list must not be empty, and a type added here has to bear being created without any
    // setup.
    static const TypeList types{
        Types<Canvas, CanvasScaler, CanvasGroup, Graphic, Image, RawImage, RectMask, Mask, Hole, Gradient, LineGraphic,
              ParticleSystem, PointerListener, LayoutElement, SizeFitter, RowGroup, ColumnGroup, GridGroup, SafeArea,
              Button, ControlLook, Toggle, ToggleGroup, Slider, Scrollbar, ScrollView, RecyclingList, Dropdown, Text,
              InputField, CameraImage>(),
    };
    return types;
}

} // namespace Engine
