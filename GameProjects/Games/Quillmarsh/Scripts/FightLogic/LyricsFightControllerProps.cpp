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
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/Common/AcornBar/OpenAcornShop.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardHelper.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"
#include <algorithm>

namespace Quillmarsh {

namespace {

template <class... A> bool RefuseProp(int text, const A&... arguments) {
    Game::Toast(text, arguments...);
    return false;
}

bool OwnsItem(ItemTypeEnum type) {
    return GameDataEx::GetItemsCountByType(GameDataHander::Ins()->GameData(), type) > 0;
}

void UseUpItem(ItemTypeEnum type) {
    GameDataEx::SubItem(GameDataHander::Ins()->GameData(), type);
    GameDataHander::Ins()->AddVersion(true);
}

} // namespace

bool LyricsFightController::IsCanUseProp(const ItemDataConfig& config, bool ignoreTest) {
    auto game = LyricsFightManager::Instance();
    auto data = GameDataHander::Ins();
    auto type = config.PropId;
    if (game->IsToolPlaying) return RefuseProp(LanguageKey::TooFast);
    if (game->IsGuide || data->IsGameOver) {
        Log::Info(this, game->IsGuide ? "新手引导中,无法主动使用道具" : "游戏已结束,无法主动使用道具");
        return false;
    }
    bool actsOnLine = type >= ItemTypeEnum::MarkPen && type <= ItemTypeEnum::Gramophone;
    if (actsOnLine && LevelScreen()->View()->WordGridStagePanel->IsEliminating())
        return RefuseProp(LanguageKey::TooFast);
    if (ignoreTest) return true;

    if (!std::ranges::count(data->GameData().UnlockItems, type) && data->CurEnterLevel().LevelId < config.UnlockLevel)
        return RefuseProp(LanguageKey::PropLocked, config.UnlockLevel);
    if (std::ranges::count(game->GameViewData.ForbidItems, type))
        return RefuseProp(LanguageKey::PropForbidden, Game::Text(config.PropNameLanguageId));
    if (IsPropAtWork(type)) return RefuseProp(LanguageKey::PropNotNeeded, Game::Text(config.PropNameLanguageId));
    if (OwnsItem(type)) return true;
    OpenPurchasePropView(true, type);
    return false;
}

bool LyricsFightController::IsPropAtWork(ItemTypeEnum type) const {
    auto game = LyricsFightManager::Instance();
    auto screen = LevelScreen();
    switch (type) {
    case ItemTypeEnum::MarkPen: return screen->View()->line->Owner()->ActiveSelf();
    case ItemTypeEnum::Magnifier: {
        auto tile = GetFirstWordOfSentence(game->GameViewData.curSentence);
        return tile && tile->State() == WordState::Tip_Magnifier;
    }
    case ItemTypeEnum::Broom:
        return std::ranges::none_of(screen->GetProblemLyricItemList(), &ProblemLyricItem::IsMasked);
    case ItemTypeEnum::Frozen: return game->GameTimeData.isFrozen;
    default: return false;
    }
}

void LyricsFightController::ExecuteUsePropsCommand(Vec2 start, const ItemDataConfig& config, PropCallback extraEndCall,
                                                   bool isOrientUse) {
    if (!isOrientUse && !IsCanUseProp(config, false)) return;
    auto game = LyricsFightManager::Instance();
    auto props = ProUsingHelper::Ins();
    auto type = config.PropId;
    bool isFree = game->IsGuide;

    game->IsToolPlaying = true;
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::UseItemSuccess, type);

    if (type == ItemTypeEnum::Magnifier) InitPropForMagnifier();
    if (type == ItemTypeEnum::ChangeMusic) InitPropForChangeMusic();
    if (type > ItemTypeEnum::ChangeMusic) Log::Error(this, "该方法不支持使用", type, "类道具");
    // The frost ends by itself, even when its level has been left.
    props->AddFinishAndStopAction(
        type,
        [this, extraEndCall, token = LevelToken()](ItemTypeEnum finished) {
            if (!token.IsCancelled()) OnFinishAction(finished, extraEndCall);
        },
        [this, token = LevelToken()] {
            if (!token.IsCancelled()) OnStopAction();
        });
    props->Run(type, Vec3::From(start), GetSentenceWordPosition(game->GameViewData.curSentence));
    // A new song costs nothing until it is there.
    if (!isFree && type != ItemTypeEnum::ChangeMusic) UseUpItem(type);
}

void LyricsFightController::InitPropForMagnifier() {
    ProUsingHelper::Ins()->prop_magnif->OnMagnifierTargetAction = [this] {
        if (auto tile = GetFirstWordOfSentence(LyricsFightManager::Instance()->GameViewData.curSentence))
            tile->ChangeState(WordState::Tip_Magnifier);
    };
}

void LyricsFightController::InitPropForChangeMusic() {
    ProUsingHelper::Ins()->prop_change->OnChangeMusicEvent = [this, token = LevelToken()] {
        if (!token.IsCancelled()) Forget(ReplaceSong(token));
    };
}

Task<> LyricsFightController::ReplaceSong(CancellationToken token) {
    auto game = LyricsFightManager::Instance();
    auto props = ProUsingHelper::Ins();
    bool isFree = game->IsGuide;
    bool isLoaded = co_await Attach(GameMapDownloader::Ins()->ReplaceCurrentLevel(game->Map(), isFree), token);
    // The last line can be cleared while the clouds close, and that pass stands.
    if (isLoaded && !GameDataHander::Ins()->IsGameOver) {
        props->ChangeMusicDisposeProp();
        props->prop_frozen->Hide();
        game->ChangeMusic(true);
        if (!isFree) UseUpItem(ItemTypeEnum::ChangeMusic);
    }
    props->prop_change->CloseCloudAnimation();
}

void LyricsFightController::OnFinishAction(ItemTypeEnum type, const PropCallback& extraEndCall) {
    if (type == ItemTypeEnum::Frozen) LyricsFightManager::Instance()->FrozenEvent();
    if (extraEndCall) extraEndCall(type);
    OnStopAction();
}

void LyricsFightController::OnStopAction() { LyricsFightManager::Instance()->IsToolPlaying = false; }

void LyricsFightController::ExecuteUseItemCommand(ItemTypeEnum itemType, Held<BaseMediator> popup) {
    if (OwnsItem(itemType)) return UseTargetItem(itemType, popup, 0);
    auto price = GlobalConfig::Ins()->GetItemPricing(itemType);
    if (!price) return Game::ToastLoadFailed();
    if (HasAcornsElseOffer(price->Tokens, popup)) Forget(BuyAndUse(itemType, price->Tokens, popup, LevelToken()));
}

// The item is owned for a moment, so that it is not lost when the game closes between the payment and the use.
Task<> LyricsFightController::BuyAndUse(ItemTypeEnum itemType, int price, Held<BaseMediator> popup,
                                        CancellationToken token) {
    KeyItemsChange purchase{.acorns = -price, .items = {{itemType, 1}}};
    bool isPaid = co_await Game::Command<ChangeKeyItemsCommand>(token)->Execute(purchase);
    if (isPaid && !token.IsCancelled()) UseTargetItem(itemType, popup, price);
}

void LyricsFightController::UseTargetItem(ItemTypeEnum itemType, Held<BaseMediator> popup, int acornsSpent) {
    ViewHelper::Remove(popup);
    auto tracking = EventTrackingHelper::Ins();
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
    UseUpItem(itemType);
    ProUsingHelper::Ins()->Run(itemType);
}

std::vector<Vec3> LyricsFightController::GetSentenceWordPosition(const SentenceData& line) const {
    std::vector<Vec3> positions;
    for (auto& tile : LevelScreen()->GetWordItemByLyrics(line.ALyric)) {
        if (!tile) {
            Log::Error(this, "GetSentenceWordPosition Error:", "a word of the line has no tile");
            return {};
        }
        positions.push_back(tile->GetTransform()->Position());
    }
    return positions;
}

Ref<WordItem> LyricsFightController::GetFirstWordOfSentence(const SentenceData& line) const {
    return line.ALyric.empty() ? nullptr : LevelScreen()->GetWordItem(line.ALyric.front());
}

} // namespace Quillmarsh
