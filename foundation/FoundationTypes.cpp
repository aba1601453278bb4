/*
 * Gathers the language and UI components into one list, which is handed to the type registry so
 * that layouts can create them by name.
 */
#include "foundation/FoundationTypes.h"
#include "foundation/Lang/LanguageImage.h"
#include "foundation/Lang/LanguageMaterial.h"
#include "foundation/Lang/LanguageParticleMaterial.h"
#include "foundation/Lang/LanguageTemplate.h"
#include "foundation/Lang/LanguageText.h"
#include "foundation/UI/CanvasScalerAutoMatch.h"
#include "foundation/UI/CircleRawImage.h"
#include "foundation/UI/CountDownBehaviour.h"
#include "foundation/UI/ImageFrameAnimate.h"
#include "foundation/UI/NonDrawingGraphic.h"
#include "foundation/UI/RoundConorRawImage.h"
#include "foundation/UI/ShrinkBackground.h"
#include "foundation/UI/UIAutoScale.h"

namespace AOT {

// The list is built on the first call, and later calls return the same object, so the reference
// stays valid. A new component has to be added here before a layout can use it.
const TypeList& FoundationTypes() {
    static const TypeList types{
        Types<LanguageText, LanguageImage, LanguageRawImage, LanguageMaterial, LanguageRenderer,
              LanguageParticleMaterial, LanguageTemplate, RoundConorRawImage, CircleRawImage, NonDrawingGraphic,
              CountDownBehaviour, ImageFrameAnimate, ShrinkBackground, UIAutoScale, CanvasScalerAutoMatch>(),
    };
    return types;
}

} // namespace AOT
