/*
 * Sells one piece of a prop for acorns during a level. SetData looks up the price and fills the
 * pop-up; a tap on Btn_Purchase then starts Purchase, which checks the acorns, runs
 * PurchasePropCommand, logs the sale, closes the pop-up and sends the icon flying to the prop's
 * key. SetData has to come before a purchase, which reads its price and prop from the two fields
 * set there.
 */
#include "Quillmarsh/Scripts/Views/PurchasePropView/PurchasePropMediator.h"
#include "Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/UIFlyEfiice.h"
#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/Common/AcornBar/AcornBarMediator.h"
#include "Quillmarsh/Scripts/Views/Common/AcornBar/OpenAcornShop.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Quillmarsh {
namespace {

// Does nothing when no level screen is visible or it has no key for this prop.
Task<> FlyToItsKey(ItemTypeEnum prop) {
    constexpr float ScaleOnKey = 0.5625f;
    auto level = LyricsFightController::LevelScreen();
    auto key = level && level->Visible() ? level->View()->BottomPropsPanel->GetPropItem(prop) : nullptr;
    if (!key) co_return;
    auto icons = UIFlyEfiice::Ins();
    auto flight =
        icons->FlyAndScale(ItemDataHelper::ItemIconUrl(prop), {}, key->GetTransform()->Position(), ScaleOnKey);
    co_await flight->moveTween;
    // Tested again, because the icons may have gone while the tween ran.
    if (icons) icons->StopFly(flight);
}

} // namespace

Task<bool> PurchasePropCommand::ExecuteCore(int consumeValue, ItemDataConfig propConfig) {
    // Price and piece travel in one command, so neither is saved without the other: a price of 60
    // becomes acorns = -60 with one piece.
    return Context()->GetCommand<ChangeKeyItemsCommand>()->Execute(
        {.acorns = -consumeValue, .items = {{propConfig.PropId, 1}}});
}

void PurchasePropMediator::OnOpen() {
    auto acorns = ViewHelper::ConnectMediator<AcornBarMediator>(Self(), View()->AcornBarView);
    acorns->OnClickBtnEvent = [this] { OpenAcornShop(Self()); };
    OnClick(View()->Btn_Purchase, [this] {
        // A tap is ignored while an earlier purchase runs or the pop-up closes, so quick taps buy
        // one piece.
        if (_purchase.Finished() && !IsClosing()) _purchase = Purchase(Token());
    });
}

void PurchasePropMediator::SetData(const ItemDataConfig& config) {
    auto pricing = GlobalConfig::Ins()->GetItemPricing(config.PropId);
    // Raised before a field or text changes.
    if (!pricing) throw Error("This prop has no price: " + EnumName(config.PropId));
    _itemDataConfig = config;
    _itemPricingConfig = *pricing;
    auto view = View();
    view->Text_PropName->SetText(config.PropName);
    MethodExtension::UpdateImageSprite(view->Img_PropIcon, ItemDataHelper::ItemIconUrl(config.PropId));
    view->Text_PropNum->SetText("x1");
    view->Text_Desc->SetText(Game::Text(config.PropIllustrationLanguageId));
    view->Text_Acorn->SetText(std::to_string(pricing->Tokens));
}

void PurchasePropMediator::OnClickCloseBtn() { LyricsFightController::Instance()->OpenPurchasePropView(false); }

Task<> PurchasePropMediator::Purchase(CancellationToken token) {
    int price = _itemPricingConfig.Tokens;
    if (!HasAcornsElseOffer(price, Self())) co_return;
    if (!co_await Game::Command<PurchasePropCommand>()->Execute(price, _itemDataConfig)) co_return;
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::BuyItemSuccess, _itemDataConfig.PropName, price);
    // The sale is saved and logged by now; a cancelled pop-up skips just the closing and the
    // flight.
    if (token.IsCancelled()) co_return;
    OnClickCloseBtn();
    Forget(FlyToItsKey(_itemDataConfig.PropId));
}

} // namespace Quillmarsh
