/*
 * Binds an icon, an add key and a count to one of the shop's balances, chosen by CurrencyType.
 * Changes of the balance reach the count through SetNumber.
 */
#include "Zorvik/Scripts/Views/Common/Currency/ResBoxItem.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopModel.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void ResBoxItem::Awake() {
    bool isDiamond = CurrencyType == ZorvikDefines::EnumCurrencyType::Diamond;
    MethodExtension::UpdateImageSprite(IconImage, ZorvikDefines::GetResBoxIconName(CurrencyType));
    AddButton->OnClick([isDiamond] {
        // The key of the other currency takes the click and does nothing.
        if (isDiamond) Launcher::Command<OpenRechargeCommand>()->Execute();
    });
    if (auto shop = Game::Model<ShopModel>())
        Keep((isDiamond ? shop->Diamond() : shop->DriedFish()).Subscribe([this](int64_t count) {
            // Sets the number without a roll, so a change of the balance also ends a roll that
            // someone else has started.
            SetNumber(count, false);
        }));
}

void ResBoxItem::SetNumber(int64_t count, bool isPlayAnimation) {
    if (isPlayAnimation)
        CurrencyBarTargetAnim->PlayReceiveFeedback(count);
    else
        CurrencyBarTargetAnim->SetDisplayedCurrencyCount(count);
}

} // namespace Zorvik
