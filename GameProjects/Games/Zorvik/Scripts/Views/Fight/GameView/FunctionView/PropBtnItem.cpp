#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/FunctionView/PropBtnItem.h"
#include "GameProjects/GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/FightManager.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/FightScreens.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/LevelData.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "GameProjects/Games/Zorvik/Scripts/Scene/SceneMediators.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"
#include "kits/extensions/ShowNumberUtils.h"

#include <algorithm>

namespace Zorvik {

namespace {
constexpr auto UsedUpInFight = "283", UsedUpInRound = "284";
}

void PropBtnItem::Awake() {
    Button->OnClick([this] { OnClickPropBtn(); });
    Button->OnButtonLongPressEvent = [this](auto) { OnPressPropBtn(); };
}

void PropBtnItem::SetData(Held<PropData> propData) {
    if (!propData) return Log::Error("获取道具类型异常！");
    _propData = propData;
    auto model = ZorvikFightModel::Ins();
    int limit = model->LevelData->GetMaxNumOfPlay(propData->PropType());
    Text_Count->SetText(Format("{}/{}", std::clamp(propData->UsedNum(), 0, 99), std::clamp(limit, 0, 99)));
    Text_PropNum->SetText(Kesto::Kit::Tools::ShowNumberUtils::ShowNumFormat1(std::max(propData->AvailableNum(), 0)));
    _isUsing = model->IsPropArmed(propData->PropType());
    Img_UsingBg->SetActive(_isUsing);
    if (!propData->Icon().empty()) Forget(LoadIcon(propData->Icon()));
}

Task<> PropBtnItem::LoadIcon(std::string url) {
    auto texture = co_await LoadBridgeImagePool::Instance()->LoadImageFromUrl(url, Token());
    if (!texture) co_return;
    RawImg_Icon->SetTexture(texture);
    RawImg_Icon->Owner()->SetActive(true);
    DefaultIcon->SetActive(false);
}

void PropBtnItem::OnClickPropBtn() {
    auto model = ZorvikFightModel::Ins();
    auto type = _propData->PropType();
    if (_isUsing) {
        model->ChangePropUseState(type, false);
    } else if (_propData->IsMaxNumOfPlay()) {
        Band::Toast(Band::Text(UsedUpInFight));
    } else if (_propData->IsMaxNumOfRound()) {
        Band::Toast(Band::Text(UsedUpInRound));
    } else if (_propData->IsNumNotAvailable()) {
        ZorvLobbyController::ExecutePopupPurchaseItemViewCommand(
            true, {_propData->ItemType(), _propData->PropId(), _propData->AvailableNum()}, FightScreens::Game());
    } else if (type == ZorvikPropType::marrowbeckSwap) {
        Forget(OfferSwap());
    } else {
        FightScreens::Table()->ShowUseProp();
        FightScreens::Seats()->ShowUseProp(type);
        model->ChangePropUseState(type, true);
    }
}

Task<> PropBtnItem::OfferSwap() {
    auto model = ZorvikFightModel::Ins();
    auto hand = model->SelfPlayerInfo->CurrentCard;
    if (!hand) co_return;
    auto token = Token();
    model->ResetPropUseState();
    FightScreens::Seats()->ShowUseProp(ZorvikPropType::marrowbeckSwap);
    auto details = ViewHelper::LoadSubView<CardDetailsMediator>(ViewHelper::GetMediator<FightSceneViewMediator>(),
                                                                false, true, FightManager::Ins()->Token());
    if (details) co_await details->Show(*hand, CardDetailsStatus::ConfirmChange, token);
    if (auto seats = FightScreens::Seats()) seats->RefreshView(FightManager::Ins()->Token());
}

void PropBtnItem::OnPressPropBtn() {
    FightScreens::Bar()->ShowPropDesc(GetTransform()->Position().x, _propData->Desc(), _propData->Name());
}

} // namespace Zorvik
