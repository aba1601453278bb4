/*
 * Fills the time-over pop-up when it opens and routes its keys. Skipping and adding time both go
 * through UseItem to the fight controller, which is handed the pop-up along with the item; closing
 * ends the level as failed. The two offers are drawn once, from the items owned and the prices at
 * opening.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/TimeOverPopupView/TimeOverPopupMediator.h"
#include "Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/Command/LevelReportCommands.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/BottomPropsPanel/PropItem.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/Common/AcornBar/AcornBarMediator.h"
#include "Quillmarsh/Scripts/Views/Common/AcornBar/OpenAcornShop.h"
#include "framework/view/ViewHelper.h"

namespace Quillmarsh {

void TimeOverPopupMediator::OnOpen() {
    auto view = View();
    UpdateRewardListBox();
    UpdateItemCountView();
    ViewHelper::ConnectMediator<AcornBarMediator>(Self(), view->AcornBarView)->OnClickBtnEvent = [this] {
        OpenAcornShop(Self());
    };
    OnClick(view->Skip.Button, [this] { UseItem(ItemTypeEnum::SkipLevel); });
    OnClick(view->Continue.Button, [this] { UseItem(ItemTypeEnum::AddTime); });
    auto addTime = ItemDataHelper::Ins()->GetItemData(ItemTypeEnum::AddTime).value_or(ItemDataConfig());
    view->AddedTimeText->SetText(Game::Text(LanguageKey::AddedSeconds, addTime.PropParameter));
    PlaySound(ESoundName::LevelFailed_10);
}

// The style and level are those of the running fight; the box itself takes the pass state from the
// selected level.
void TimeOverPopupMediator::UpdateRewardListBox() {
    auto& level = LyricsFightManager::Instance()->GameViewData;
    View()->RewardListBox->SetData(level.curStyleType, level.curLevel);
}

void TimeOverPopupMediator::UpdateItemCountView() {
    ShowOffer(View()->Skip, ItemTypeEnum::SkipLevel);
    ShowOffer(View()->Continue, ItemTypeEnum::AddTime);
}

// With 2 owned, the key shows the reminder and no price. With none owned and a price of 50, it
// shows 50 and no reminder. With none owned and no price the key is hidden, as the item could be
// neither used nor bought.
void TimeOverPopupMediator::ShowOffer(const TimeOverPopupView::Offer& offer, ItemTypeEnum item) {
    int64_t owned = GameDataEx::GetItemsCountByType(GameDataHander::Ins()->GameData(), item);
    auto price = GlobalConfig::Ins()->GetItemPricing(item);
    offer.Button->Owner()->SetActive(owned > 0 || price);
    offer.ReminderImage->SetActive(owned > 0);
    offer.CountText->SetText(PropItem::BadgeText(owned));
    offer.Price->SetActive(owned < 1);
    if (price) offer.AcornCostText->SetText(std::to_string(price->Tokens));
}

void TimeOverPopupMediator::UseItem(ItemTypeEnum item) {
    LyricsFightController::Instance()->ExecuteUseItemCommand(item, Self());
}

void TimeOverPopupMediator::OnClickCloseBtn() {
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::CloseFailPanel);
    // Both reports go out before the controller disposes of the fight manager.
    ReportFightDuration();
    // Failed is stored as the level's state on the way out; without an argument the state would
    // stay as it was.
    LyricsFightController::Instance()->DisposeController(LevelCompleteState::Failed);
}

} // namespace Quillmarsh
