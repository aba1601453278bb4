/*
 * Runs the show for a passed level, then moves the style on. SetData starts Celebrate, which plays
 * the stars, sets the bars back to the old balance, lets the reward icons fly into them and counts
 * up to the present balance. The show only displays: no step of it pays anything. OnLoaded
 * connects the bars that it drives, so it has to run before SetData.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PassLevelPopupView/PassLevelPopupMediator.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/Command/LevelReportCommands.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Scripts/Views/Common/FlyItemView/FlyItemMediator.h"
#include "engine/tasks/Wait.h"
#include "framework/view/ViewHelper.h"

namespace Quillmarsh {

void PassLevelPopupMediator::OnLoaded() {
    auto view = View();
    m_AcornBarMediator = ViewHelper::ConnectMediator<AcornBarMediator>(Self(), view->AcornBar);
    m_EnergyBarMediator = ViewHelper::ConnectMediator<EnergyBarMediator>(Self(), view->PowerBar);
    // Both keys do the same, but for the isContinue flag in the event they send.
    OnClick(view->CloseButton, [this] { OnContinueButtonCallBack(false); });
    OnClick(view->ContinueButton, [this] { OnContinueButtonCallBack(true); });
    auto& level = LyricsFightManager::Instance()->GameViewData;
    view->RewardListBox->SetData(level.curStyleType, level.curLevel);
    // Sent on loading and not by a key, so the report does not wait for the player to tap.
    ReportFightDuration();
}

void PassLevelPopupMediator::SetData(const PassLevelPopupData& data) {
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::SuccessPanel, data.LevelICR, data.reward);
    // Noted now, because the tap moves CurEnterLevel on before the event is sent. After level 13
    // the event must still say 13.
    _levelChangeData = {.levelId = GameDataHander::Ins()->CurEnterLevel().LevelId,
                        .postcardID = data.reward.PostcardID};
    // Nothing waits for the show, so the keys can be used while it runs.
    Forget(Celebrate(data.LevelICR, {data.acornsBefore, data.energyBefore}, Token()));
}

PassLevelPopupMediator::Balance PassLevelPopupMediator::CurrentBalance() {
    auto& owned = GameDataHander::Ins()->BaseData();
    return {owned.AcornN, owned.PowerN};
}

Task<> PassLevelPopupMediator::Celebrate(int rating, Balance before, CancellationToken token) {
    co_await View()->ShowTween(rating, token);
    LyricsFightController::Instance()->PlayAllMusicClip();

    // The bars have the reward already, and are turned back until it has flown into them.
    View()->PowerBar->EnergyProgress->SetFillAmount(EnergyBarMediator::EnergyFill(before.energy));
    // The same balance at both ends: this puts the old numbers in place before the bars come into
    // view.
    co_await ShowEconomy(before, before, token);
    co_await View()->ShowBarTween(token);
    co_await FlyCurrencies(token);
    // However the flight came to its end, a cancelled show must not go on to count.
    token.ThrowIfCancelled();
    // The end is read from the player's data and not summed from the reward, so the bars finish on
    // what is owned.
    co_await ShowEconomy(before, CurrentBalance(), token);
    token.ThrowIfCancelled();
    co_await View()->HideBarTween(token);
}

Task<> PassLevelPopupMediator::FlyCurrencies(CancellationToken token) {
    auto view = View();
    std::vector<FlyItemConfig> flights;
    auto add = [&](const char* icon, Ref<Transform> from, Ref<Image> to) {
        // A reward without this currency has no icon to start from, and gets no flight.
        if (!from) return;
        Vec3 start = from->Position(), end = to->GetTransform()->Position();
        flights.push_back({.itemPath = icon,
                           .isCurrency = true,
                           .startPos = {start.x, start.y},
                           .endPos = {end.x, end.y},
                           .moveDuration = 0.5f,
                           .startScale = 0.5f,
                           .endScale = 0.4f,
                           .scaleDuration = 0.5f});
    };
    add(ItemDataHelper::PowerIconUrl, view->RewardListBox->GetPowerIconTrans(), view->PowerBar->EnergyIcon);
    add(ItemDataHelper::AcornIconUrl, view->RewardListBox->GetAcornIconTrans(), view->AcornBar->AcornIcon);
    // With neither icon there is nothing to fly, and the flyer is not loaded.
    if (flights.empty()) return CompletedTask();
    auto flyer = ViewHelper::LoadSubView<FlyItemMediator>(Self());
    return flights.size() == 1 ? flyer->ShowFlyItem(flights[0], token)
                               : flyer->ShowFlyTwoItem(flights[0], flights[1], token);
}

Task<> PassLevelPopupMediator::ShowEconomy(Balance from, Balance to, CancellationToken token) {
    auto acorns = m_AcornBarMediator->ShowNumberTween(from.acorns, to.acorns, token);
    // With unlimited energy the other bar shows a time.
    if (UserGameModel::Ins()->IsInfinitePower()) return acorns;
    // Both counts run side by side, and the task ends with the later one.
    return Wait::All({acorns, m_EnergyBarMediator->ShowNumberTween(from.energy, to.energy, token)});
}

void PassLevelPopupMediator::OnContinueButtonCallBack(bool isContinue) {
    auto data = GameDataHander::Ins();
    auto style = data->CurEnterLevel().styleType;
    // Comes first, since the level read below for the lookup must be the next one. The style was
    // read before and stays the same.
    data->LevelData().EnterNextLevel(style);

    auto* bus = DataEventListener::Hander();
    auto next = LevelConfigHelper::Ins()->GetLevelConfigle(style, data->CurEnterLevel().LevelId);
    _levelChangeData.isContinue = isContinue;
    // Only a next level that is a guide holds the event back. If no row is found for it, the event
    // is still sent.
    if (!next || !next->IsGuide()) bus->Sender(_levelChangeData);
    bus->Sender(RefreshEconomyEvent{.economyType = EconomyType::Power | EconomyType::Acorn});
    ViewHelper::Remove(Self());
    LyricsFightController::Instance()->ExecuteEnterNextLevelForChangeMusic();
}

} // namespace Quillmarsh
