/*
 * Fills a prop's key from its data and turns touches into uses of the prop. SetData has to come
 * first, since the tap and the long press both read the stored data. A tap on an armed prop
 * disarms it; otherwise the prop must pass CheckPropUsable, and then the swap opens the hand
 * card's details while other props are armed in the model and wait for a card.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/PropBtnItem.h"
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/PropUses.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "foundation/Log.h"
#include "kits/extensions/ShowNumberUtils.h"
#include <algorithm>

namespace Zorvik {

void PropBtnItem::Awake() {
    Button->OnClick([this] { OnClickPropBtn(); });
    Button->OnButtonLongPressEvent = [this](auto) { OnPressPropBtn(); };
}

void PropBtnItem::SetData(Held<PropData> propData) {
    if (!propData) return Log::Error("获取道具类型异常！");
    _propData = propData;
    Text_Count->SetText(PropUsesText(*propData));
    // A negative stock is shown as 0.
    Text_PropNum->SetText(Kesto::Kit::Tools::ShowNumberUtils::ShowNumFormat1(std::max(propData->AvailableNum(), 0)));
    // A copy of the model's state at this moment. Nothing else here writes it, so the key has to
    // be given its data again after the model arms or disarms a prop.
    _isUsing = ZorvikFightModel::Ins()->IsPropArmed(propData->PropType());
    Img_UsingBg->SetActive(_isUsing);
    Button->SetGreyed(ZorvikFightModel::Ins()->IsUsingProp);
    if (!propData->Icon().empty()) Forget(LoadIcon(propData->Icon()));
}

Task<> PropBtnItem::LoadIcon(std::string url) {
    auto texture = co_await LoadBridgeImagePool::Instance()->LoadImageFromUrl(url, Token());
    // Without a texture the layout's own icon stays in view.
    if (!texture) co_return;
    RawImg_Icon->SetTexture(texture);
    RawImg_Icon->Owner()->SetActive(true);
    DefaultIcon->SetActive(false);
}

void PropBtnItem::OnClickPropBtn() {
    auto model = ZorvikFightModel::Ins();
    auto type = _propData->PropType();
    // One at a time: the table is still showing what the last one has done.
    if (model->IsUsingProp) return;
    // Comes before the check for usability, so an armed prop can be put back whatever that check
    // would say.
    if (_isUsing) {
        model->ChangePropUseState(type, false);
        return;
    }
    // Renew gives this tap a fresh token, which OnDisable cancels when the key hides.
    if (!CheckPropUsable(*_propData, _turn.Renew())) return;
    // The swap needs no card of the table to be chosen here, so it is never armed on this path.
    if (type == ZorvikPropType::marrowbeckSwap) return Forget(OfferSwap());

    FightScreens::Table()->ShowUseProp();
    FightScreens::Seats()->ShowUseProp(type);
    model->ChangePropUseState(type, true);
}

Task<> PropBtnItem::OfferSwap() {
    auto model = ZorvikFightModel::Ins();
    auto hand = model->SelfPlayerInfo->CurrentCard;
    if (!hand) co_return;
    model->ResetPropUseState();
    FightScreens::Seats()->ShowUseProp(ZorvikPropType::marrowbeckSwap);
    co_await FightScreens::Details()->Show(*hand, CardDetailsStatus::ConfirmChange, Token());
    // The fight's end closes the details too.
    auto manager = FightManager::Ins();
    // The wait may outlast the fight, so the seats and the manager are looked up afresh and either
    // may be gone.
    if (auto seats = FightScreens::Seats(); seats && manager) seats->RefreshView(manager->Token());
}

void PropBtnItem::OnPressPropBtn() {
    FightScreens::Bar()->ShowPropDesc(GetTransform()->Position().x, _propData->Desc(), _propData->Name());
}

} // namespace Zorvik
