/*
 * Hands over what waits for the player at the home, one thing at a time: a postcard tapped in the
 * host app, the guide to the styles, a won postcard, the guide to the postcards, an item of
 * unlimited energy, and last the wish to play on. Welcome sets this order, and between steps it
 * waits until the home is seen again. The steps share _postcardId, _passed and _isContinue, and
 * whoever takes a value also clears it, so that it is handed over once. The guides and the won
 * postcard drop the wish to play on, so no start pop-up follows them.
 */
#include "GameLauncher/Common/BasePanel/Seen.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/EventTrack/EventBlackboard.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/Common/TutorialView/TutorialCommands.h"
#include "Quillmarsh/Scripts/Views/GetItemView/GetItemMediator.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeStyleMediator.h"
#include "Quillmarsh/Scripts/Views/ResBarView/ResBarMediator.h"

namespace Quillmarsh {

namespace {

// A level without a config row counts as an ordinary one, so the welcome goes on.
bool IsAtGuideLevel() {
    auto& current = GameDataHander::Ins()->CurEnterLevel();
    auto row = LevelConfigHelper::Ins()->GetLevelConfigle(current.styleType, current.LevelId);
    return row && row->IsGuide();
}

// The position is read at each call and not when the step is built, so hand and tip still meet a
// key that has moved since.
TutorialMediator::Data::Provider Beside(Ref<Transform> key, Vec3 offset) {
    return [key, offset] { return key->Position() + offset; };
}

Task<> ShowReward(Held<BaseMediator> home, GetItemType type, GetItemMediator::Prize prize, CancellationToken token) {
    return ViewHelper::LoadSubView<GetItemMediator>(home)->SetData(type, std::move(prize), token);
}

} // namespace

// _welcome starts out as a completed task, so the first call passes. While a welcome runs, further
// calls do nothing; without that check a refresh from the host would show the same reward twice.
void HomeMediator::BeginWelcome() {
    if (Visible() && _welcome.Finished()) _welcome = Welcome(Token());
}

Task<> HomeMediator::Welcome(CancellationToken token) {
    // A new player only passes through, on the way to the guide.
    if (IsAtGuideLevel()) co_return;
    co_await UntilSeen(Self(), token);
    auto& progress = GameDataHander::Ins()->GameData();
    // While the postcard guide is due, the tapped card is passed over here, and GuidePostcard
    // takes its turn further down.
    if (int64_t tapped = EventBlackboard::Ins()->enterGamePostcardId; tapped > 0 && !progress.IsNeedGuide()) {
        OpenPostcardReceivePage(tapped);
        co_await UntilSeen(Self(), token);
    }
    // The host may open the collection in its place.
    while (progress.Guide == StyleGuideStep && GuideStylePanel()) co_await UntilSeen(Self(), token);
    if (_postcardId > 0) co_await ShowWonPostcard(token);

    // Each of these waits may last through a level, which wins another card.
    co_await UntilSeen(Self(), token);
    // ShowWonPostcard has set the id to 0, so only a card won since then leads here. Starting over
    // shows that card before any guide or item.
    if (_postcardId > 0) co_return co_await Welcome(token);
    // The guide ends this welcome. An item of unlimited energy stays unused until a later one.
    if (progress.IsNeedGuide()) co_return GuidePostcard();
    co_await GetOrUserInfinitePower(token);
    co_await UntilSeen(Self(), token);
    if (_postcardId > 0) co_return co_await Welcome(token);
    CheckContinue();
}

// If the command opens no tutorial, the false result ends the loop in Welcome, which would
// otherwise go round again for as long as Guide stays at 3.
bool HomeMediator::GuideStylePanel() {
    _isContinue = false;
    auto key = View()->Btn_ChangeStyle->GetTransform();
    TutorialMediator::Data step{.GetHandWorldPosEvent = Beside(key, {0.07f, -0.35f, 0}),
                                .IsShowCircle = true,
                                .GetTipWorldPosEvent = Beside(key, {0, 1, 0}),
                                .Tip = Game::Text(LanguageKey::PickStyle),
                                .IsTipArcOuter = true,
                                .ShowTipCorner = EShowTipCorner::BottomRight};
    Game::Command<OpenTutorialCommand>()->Execute(step, {key}, Self());
    return bool(GetSubView<TutorialMediator>());
}

// Both fields are emptied before the reward opens, so a card won while it is up is not lost, but
// found by the check that follows in Welcome. Without a map the card is shown by its id alone,
// with null as its data.
Task<> HomeMediator::ShowWonPostcard(CancellationToken token) {
    _isContinue = false;
    auto passed = std::exchange(_passed, {});
    // What did not come with the level may still come before the envelope is opened.
    if (passed) GameMapDownloader::Ins()->LoadPostcard(passed);
    GetItemMediator::PostcardData card{.postcardID = std::exchange(_postcardId, 0),
                                       .flyWorldPos = View()->Btn_Postcard->GetTransform()->Position(),
                                       .postcardData = passed ? passed->pcInfo : nullptr};
    return ShowReward(Self(), GetItemType::Postcard, card, token);
}

// The picker lies over the home, so it is removed before the hole and the hand point at the
// postcard key.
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
                                .Tip = Game::Text(LanguageKey::SeePostcard),
                                .IsTipArcOuter = true,
                                .ShowTipCorner = EShowTipCorner::BottomLeft};
    Game::Command<OpenTutorialCommand>()->Execute(step, {}, Self());
    EventBlackboard::Ins()->SetEnterPostcard(0);
}

// The item is looked up once and spent last, after the reward and the bar's part, so a welcome
// that is cut short leaves it with the player. One welcome spends one item, even if more are held.
Task<> HomeMediator::GetOrUserInfinitePower(CancellationToken token) {
    auto item = GameDataEx::HeldInfinitePower();
    if (!item) co_return;
    co_await ShowReward(Self(), GetItemType::InfiniteEnergy, LanguageHelper::GetInfinitePower(item->PropId), token);
    if (auto bar = ViewHelper::GetMediator<ResBarMediator>()) co_await bar->GetUnlimitEnergy();
    // If the game is closing, the item waits for the next start.
    token.ThrowIfCancelled();
    if (Game::Context()) GameDataEx::UseInfinitePower(*item);
}

// The exchange stands first in the test, so the wish is cleared even where the style is over. Left
// set, it would make OnClickStartBtn ignore the taps.
void HomeMediator::CheckContinue() {
    if (std::exchange(_isContinue, false) && !IsStyleOver()) Forget(ContinueLevelStartPopup(Token()));
}

} // namespace Quillmarsh
