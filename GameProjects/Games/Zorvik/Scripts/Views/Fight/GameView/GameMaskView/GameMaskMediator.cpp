/*
 * Shows its view while any tag holds the top mask: each change of the model's tags makes it ask
 * IsCanClose again, ignoring the counter's value.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskMediator.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskModel.h"

namespace Zorvik {

void GameMaskMediator::OnLoaded() {
    auto masks = Fight::Model<GameMaskModel>();
    Keep(masks->GetMaskRP(MaskType::TopMask).Subscribe([this, &masks = *masks](int) {
        SetVisible(!masks.IsCanClose(MaskType::TopMask));
    }));
}

} // namespace Zorvik
