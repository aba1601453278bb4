#include "GameProjects/Games/Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/GameDataEx.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/GameDataHander.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/GameEvents.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/EventTrack/EventBlackboard.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/TutorialView/TutorialCommands.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/GetItemView/GetItemMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/HomeView/HomeStyleMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/ResBarView/ResBarMediator.h"
#include "engine/tasks/Wait.h"
#include <algorithm>

namespace Quillmarsh {

namespace {

constexpr int StyleGuideStep = 3;

bool IsAtGuideLevel() {
    auto& current = GameDataHander::Ins()->CurEnterLevel();
    auto row = LevelConfigHelper::Ins()->GetLevelConfigle(current.styleType, current.LevelId);
    return row && row->IsGuide();
}

TutorialMediator::Data::Provider Beside(Ref<Transform> key, Vec3 offset) {
    return [key, offset] { return key->Position() + offset; };
}

std::optional<ItemDataConfig> FirstInfinitePowerItem() {
    auto& items = GameDataHander::Ins()->GameData().Items;
    auto held =
        std::ranges::find_if(items, [](auto& item) { return IsInfinitePowerItem(item.itemType) && item.count > 0; });
    return held == items.end() ? std::nullopt : ItemDataHelper::Ins()->GetItemData(held->itemType);
}

void UseInfinitePower(const ItemDataConfig& item) {
    auto data = GameDataHander::Ins();
    int64_t seconds = int64_t(item.PropParameter) * 60, now = SystemClock::UnixSeconds();
    int64_t until = data->BaseData().PowerInfinite();
    if (until < now) DataEventListener::Hander()->Sender(EconomyInfiniteTimeDataEvent{.time = seconds});
    data->BaseData().SetPowerInfinite(std::max(until, now) + seconds);
    GameDataEx::SubItem(data->GameData(), item.PropId);
    data->AddVersion(true);
}

Task<> ShowReward(Held<BaseMediator> home, GetItemType type, GetItemMediator::Prize prize, CancellationToken token) {
    return ViewHelper::LoadSubView<GetItemMediator>(home, false)->SetData(type, std::move(prize), token);
}

// The host can open the collection at any moment, and what the home shows would stand over it.
Task<> UntilCollectionIsClosed(CancellationToken token) {
    auto isClosed = [] { return !ViewHelper::GetMediator<PostcardMediator>(); };
    return isClosed() ? CompletedTask() : Wait::Until(isClosed, token);
}

} // namespace

Task<> HomeMediator::Welcome(CancellationToken token) {
    // A new player only passes through, on the way to the guide.
    if (IsAtGuideLevel()) co_return;
    co_await UntilCollectionIsClosed(token);
    auto& progress = GameDataHander::Ins()->GameData();
    if (progress.Guide == StyleGuideStep)
        GuideStylePanel();
    else if (_postcardId > 0)
        co_await ShowWonPostcard(token);

    co_await UntilCollectionIsClosed(token);
    if (progress.IsNeedGuide()) co_return GuidePostcard();
    if (int64_t tapped = EventBlackboard::Ins()->enterGamePostcardId; tapped > 0)
        co_return OpenPostcardReceivePage(tapped);
    co_await GetOrUserInfinitePower(token);
    co_await UntilCollectionIsClosed(token);
    CheckContinue();
}

void HomeMediator::GuideStylePanel() {
    _isContinue = false;
    auto key = View()->Btn_ChangeStyle->GetTransform();
    TutorialMediator::Data step{.GetHandWorldPosEvent = Beside(key, {0.07f, -0.35f, 0}),
                                .IsShowCircle = true,
                                .GetTipWorldPosEvent = Beside(key, {0, 1, 0}),
                                .Tip = LanguageHelper::Get(LanguageKey::PickStyle),
                                .IsTipArcOuter = true,
                                .ShowTipCorner = EShowTipCorner::BottomRight};
    Puzzle::Command<OpenTutorialCommand>()->Execute(step, {key}, Self());
}

Task<> HomeMediator::ShowWonPostcard(CancellationToken token) {
    _isContinue = false;
    auto& next = GameDataHander::Ins()->CurEnterLevel();
    auto passed = GameMapDownloader::Ins()->GetAppointStyle(next.styleType, next.LevelId - 1);
    GetItemMediator::PostcardData card{.postcardID = std::exchange(_postcardId, 0),
                                       .flyWorldPos = View()->Btn_Postcard->GetTransform()->Position(),
                                       .postcardData = passed ? passed->pcInfo : nullptr};
    return ShowReward(Self(), GetItemType::Postcard, card, token);
}

void HomeMediator::GuidePostcard() {
    _isContinue = false;
    ViewHelper::Remove<HomeStyleMediator>();
    auto key = View()->Btn_Postcard->GetTransform();
    TutorialMediator::Data step{.GetHoleWorldPosEvent = Beside(key, {}),
                                .HoleSize = {140, 140},
                                .HoleSpritePath = "tarnwick_mask_circle",
                                .GetHandWorldPosEvent = Beside(key, {0.05f, 0.05f, 0}),
                                .IsShowCircle = true,
                                .GetTipWorldPosEvent = Beside(key, {0.4f, 0.75f, 0}),
                                .Tip = LanguageHelper::Get(LanguageKey::SeePostcard),
                                .IsTipArcOuter = true,
                                .ShowTipCorner = EShowTipCorner::BottomLeft};
    Puzzle::Command<OpenTutorialCommand>()->Execute(step, {}, Self());
    EventBlackboard::Ins()->SetEnterPostcard(0);
}

Task<> HomeMediator::GetOrUserInfinitePower(CancellationToken token) {
    auto item = FirstInfinitePowerItem();
    if (!item) co_return;
    co_await ShowReward(Self(), GetItemType::InfiniteEnergy, LanguageHelper::GetInfinitePower(item->PropId), token);
    if (auto bar = ViewHelper::GetMediator<ResBarMediator>()) co_await bar->GetUnlimitEnergy();
    // If the game is closing, the item waits for the next start.
    token.ThrowIfCancelled();
    if (Puzzle::Context()) UseInfinitePower(*item);
}

void HomeMediator::CheckContinue() {
    if (std::exchange(_isContinue, false) && !IsStyleOver()) Forget(ContinueLevelStartPopup(Token()));
}

} // namespace Quillmarsh
