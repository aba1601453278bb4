/*
 * Checks, charges and starts the props of a level. Props for the board go through IsCanUseProp and
 * ExecuteUsePropsCommand, which raises IsToolPlaying before the prop runs and leaves it to the
 * prop's callbacks to lower it. Skipping a level and adding time start from a pop-up instead:
 * ExecuteUseItemCommand takes an owned item or has BuyAndUse pay for one, and both ways meet in
 * UseTargetItem. IsToolPlaying holds the clock and refuses further props, so a prop that has
 * started must end in one of its callbacks. Level tokens keep answers that come late from touching
 * a level that has been left.
 */
#include "GameLauncher/Common/Toast/ToastCommand.h"
#include "Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/ProUsingHelper.h"
#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/Common/AcornBar/OpenAcornShop.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardHelper.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"
#include <algorithm>

namespace Quillmarsh {

namespace {

// Answers false whatever the text, so that a check can tell the player and refuse in one return.
template <class... A> bool RefuseProp(int text, const A&... arguments) {
    Game::Toast(text, arguments...);
    return false;
}

bool OwnsItem(ItemTypeEnum type) {
    return GameDataEx::GetItemsCountByType(GameDataHander::Ins()->GameData(), type) > 0;
}

} // namespace

// A reason that lasts is told before one that passes in a moment.
bool LyricsFightController::IsCanUseProp(const ItemDataConfig& config, bool ignoreTest) {
    auto game = LyricsFightManager::Instance();
    auto data = GameDataHander::Ins();
    auto type = config.PropId;
    // These two refusals are only logged, and the player sees no toast.
    if (game->IsGuide || data->IsGameOver) {
        Log::Info(this, game->IsGuide ? "新手引导中,无法主动使用道具" : "游戏已结束,无法主动使用道具");
        return false;
    }
    // ignoreTest passes over this test and the one for ownership further down, but not over those
    // for a tutorial, a finished game or a prop that is still playing.
    if (!ignoreTest && !IsPropOfUse(config)) return false;

    // A double tap asks for one.
    if (game->IsToolPlaying && _propInUse == type) return false;
    // A prop that acts on a line waits until the tiles of the cleared line have gone. Other props
    // are held back only by one that is playing.
    bool isLineClearing = LevelScreen()->View()->WordGridStagePanel->IsEliminating();
    if (game->IsToolPlaying || (Prop::Find(type)->actsOn == PropTarget::Line && isLineClearing))
        return RefuseProp(LanguageKey::TooFast);
    if (ignoreTest || OwnsItem(type)) return true;
    // The present use is refused even if the player buys: the prop has to be tapped again.
    OpenPurchasePropView(true, type);
    return false;
}

bool LyricsFightController::IsPropOfUse(const ItemDataConfig& config) const {
    auto data = GameDataHander::Ins();
    auto type = config.PropId;
    // The list of unlocked items or the level is enough by itself. An UnlockLevel of 11 refuses at
    // level 10, unless the item is listed in UnlockItems.
    if (!std::ranges::count(data->GameData().UnlockItems, type) && data->CurEnterLevel().LevelId < config.UnlockLevel)
        return RefuseProp(LanguageKey::PropLocked, config.UnlockLevel);
    if (std::ranges::count(LyricsFightManager::Instance()->GameViewData.ForbidItems, type))
        return RefuseProp(LanguageKey::PropForbidden, Game::Text(config.PropNameLanguageId));
    // RefuseProp runs only when the prop is still in effect and a second one would be wasted. Its
    // false then becomes the answer.
    return !ProUsingHelper::Ins()->ActionOf(type)->IsAtWork() ||
           RefuseProp(LanguageKey::PropNotNeeded, Game::Text(config.PropNameLanguageId));
}

void LyricsFightController::ExecuteUsePropsCommand(Vec2 start, const ItemDataConfig& config, const PropUse& use) {
    auto type = config.PropId;
    auto prop = Prop::Find(type);
    // Has to come before IsCanUseProp, which reads actsOn from the same lookup.
    if (!prop || !prop->HasKey()) return Log::Error(this, "该方法不支持使用", type, "类道具");
    // IsCanUseProp refuses while IsGuide is set, so a use inside a tutorial gets past this line
    // only with isOrientUse. That also skips the test for ownership.
    if (!use.isOrientUse && !IsCanUseProp(config, false)) return;
    auto game = LyricsFightManager::Instance();
    auto props = ProUsingHelper::Ins();
    // Read before Run, so that a tutorial that ends during the call does not make its prop cost
    // something.
    bool isFree = game->IsGuide;

    // Raised before Run. A prop that ends within that call lowers the flag again; raised
    // afterwards it would stay up and hold the clock.
    game->IsToolPlaying = true;
    _propInUse = type;
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::UseItemSuccess, type);

    // Of a level, or a game, that has been left meanwhile nothing is heard.
    props->AddFinishAndStopAction(
        type,
        [this, use, token = LevelToken()](ItemTypeEnum finished) {
            if (!token.IsCancelled()) OnFinishAction(finished, use);
        },
        [this, token = LevelToken()] {
            if (!token.IsCancelled()) OnStopAction();
        });
    // The callbacks are in place by now, so a prop that ends at once is heard too. The positions
    // are those of the line that is due at this moment.
    props->Run(type, Vec3::From(start), GetSentenceWordPosition(game->GameViewData.curSentence));
    // A song prop is not charged here, as loading another song may still fail. The others are
    // charged as soon as they run.
    if (!isFree && prop->actsOn != PropTarget::Song) GameDataEx::UseUp(type);
}

void LyricsFightController::OnFinishAction(ItemTypeEnum type, const PropUse& use) {
    // Still part of the use: IsToolPlaying is true while extraEndCall runs, and falls only after
    // it.
    if (use.extraEndCall) use.extraEndCall(type);
    OnStopAction();
}

void LyricsFightController::OnStopAction() { LyricsFightManager::Instance()->IsToolPlaying = false; }

void LyricsFightController::ExecuteUseItemCommand(ItemTypeEnum itemType, Held<BaseMediator> popup) {
    if (OwnsItem(itemType)) return UseTargetItem(itemType, popup, 0);
    auto price = GlobalConfig::Ins()->GetItemPricing(itemType);
    if (!price) return Game::ToastLoadFailed();
    // The token is taken at the tap, so it belongs to the level for which the player pays.
    if (HasAcornsElseOffer(price->Tokens, popup)) Forget(BuyAndUse(itemType, price->Tokens, popup, LevelToken()));
}

// The item is owned for a moment, so that it is not lost when the game closes between the payment and the use.
Task<> LyricsFightController::BuyAndUse(ItemTypeEnum itemType, int price, Held<BaseMediator> popup,
                                        CancellationToken token) {
    // A price of 50 becomes -50 acorns and one more item in a single command, with one answer for
    // both.
    KeyItemsChange purchase{.acorns = -price, .items = {{itemType, 1}}};
    bool isPaid = co_await Game::Command<ChangeKeyItemsCommand>(token)->Execute(purchase);
    // When the payment fails the pop-up stays, and the player can try again. When the level was
    // left meanwhile, the item stays in stock unused.
    if (isPaid && !token.IsCancelled()) UseTargetItem(itemType, popup, price);
}

void LyricsFightController::UseTargetItem(ItemTypeEnum itemType, Held<BaseMediator> popup, int acornsSpent) {
    ViewHelper::Remove(popup);
    auto tracking = EventTrackingHelper::Ins();
    // 1 for an item that was paid for just now, 0 for one from the stock. The event carries it as
    // a number.
    int isBought = acornsSpent > 0;
    if (itemType == ItemTypeEnum::SkipLevel) {
        if (auto row = LyricsFightManager::Instance()->LevelRow(); row && row->RewardPostcard > 0)
            PostcardHelper::SendAttainPostcard(row->RewardPostcard);
        tracking->LogEventTracking(TrackingEventsEnum::ClickSkipLevel, isBought ? "购买橡子跳关" : "使用道具跳关",
                                   isBought);
    } else if (itemType == ItemTypeEnum::AddTime) {
        tracking->LogEventTracking(TrackingEventsEnum::ClickContinueLevel, isBought ? "购买橡子加时" : "使用道具加时",
                                   isBought);
    } else {
        Log::Error(this, "不支持的道具使用方法", itemType);
    }
    // Both ways take one from the stock. For a bought item BuyAndUse has put it there, so a count
    // of 0 goes to 1 and back to 0.
    GameDataEx::UseUp(itemType);
    ProUsingHelper::Ins()->Run(itemType);
}

std::vector<Vec3> LyricsFightController::GetSentenceWordPosition(const SentenceData& line) const {
    std::vector<Vec3> positions;
    for (auto& tile : LevelScreen()->GetWordItemByLyrics(line.ALyric)) {
        if (!tile) {
            Log::Error(this, "GetSentenceWordPosition Error:", "a word of the line has no tile");
            // All or nothing: a shorter list would shift the places of the words that follow the
            // gap.
            return {};
        }
        positions.push_back(tile->GetTransform()->Position());
    }
    return positions;
}

Ref<WordItem> LyricsFightController::GetFirstWordOfSentence(const SentenceData& line) const {
    // The test for an empty line is needed, since front() of an empty vector is undefined.
    return line.ALyric.empty() ? nullptr : LevelScreen()->GetWordItem(line.ALyric.front());
}

} // namespace Quillmarsh
