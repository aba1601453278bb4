/*
 * Lists the kits' component types for the type registry. The list is a local static, so the first
 * call fills it and later calls return a reference to the same object.
 */
#include "kits/KitsTypes.h"
#include "kits/extensions/FlowLayoutGroup.h"
#include "kits/extensions/LanguageTextSettings.h"
#include "kits/extensions/TextObjectExtension.h"
#include "kits/gif/GifRawImagePlayer.h"
#include "kits/skeleton/SkeletonAnimationControl.h"
#include "kits/skeleton/SkeletonGraphicControl.h"
#include "kits/svga/SvgaAtlasPlayer.h"
#include "kits/touch/EventButtonListener.h"
#include "kits/viewhelpers/TweenAnimPlayAndPause.h"

namespace Orbel::Kit {

const TypeList& KitsTypes() {
    // A component missing here is missing from the list that callers get, so a new one needs its
    // Declare line and its include above.
    static const TypeList types{
        Declare<Kesto::Kit::Extension::UGUI::FlowLayoutGroup>(),
        Declare<Kesto::Kit::Extension::UGUI::LanguageTextSettings>(),
        Declare<Kesto::Kit::Extension::UGUI::TestTextObjectExtension>(),
        Declare<AOT::SvgaAtlasPlayer::SvgaAtlasPlayer>(),
        Declare<GifExtension::GifRawImagePlayer>(),
        Declare<SkeletonExtension::SkeletonAnimationControl>(),
        Declare<SkeletonExtension::SkeletonGraphicControl>(),
        Declare<OstrelSupport::EventButtonListener>(),
        Declare<OstrelSupport::TweenAnimPlayAndPause>(),
    };
    return types;
}

} // namespace Orbel::Kit
