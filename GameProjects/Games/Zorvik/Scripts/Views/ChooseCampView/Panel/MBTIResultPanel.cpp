#include "Zorvik/Scripts/Views/ChooseCampView/Panel/MBTIResultPanel.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void MBTIResultPanel::UpdateViewWithActive(ZorvikDefines::EnumMBTIType camp) {
    _camp = camp;
    Content->SetAlpha(0);
    Content->SetInteractable(false);
    Card->Show(camp, LanguageKey::YourPersonalities, [this] {
        Content->SetAlpha(1);
        // The join key lies where the last answer was: a double tap must not spend the week's change.
        Tweens::Scale(Content, 1, 0.35).From(Vec3::All(0.8f)).SetEase(Ease::OutBack).OnComplete([this] {
            Content->SetInteractable(true);
        });
    });
}

} // namespace Zorvik
