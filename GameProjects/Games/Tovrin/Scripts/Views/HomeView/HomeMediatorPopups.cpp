/*
 * Tells the player, one after another, what has happened since the last visit: a season's
 * settlement, unlocked sprites and scenes with a show on the square, then new notices.
 * ShowPopUpWindow only sets a flag and starts the TellNews loop if none is running. The loop shows
 * the front entry of the user's news, waits for it to finish and only then drops it. Notices have
 * their turn once the news is empty.
 */
#include "GameLauncher/Common/BasePanel/Seen.h"
#include "Tovrin/Scripts/GameContext/Command/LobbyCommands.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Model/AppMsgListenerModel.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "Tovrin/Scripts/Views/HomeView/DressUp/HomeDressUp.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "Tovrin/Scripts/Views/NoticeView/NoticeMediator.h"
#include "Tovrin/Scripts/Views/SceneUnlockView/SceneUnlockMediator.h"
#include "Tovrin/Scripts/Views/SeasonSettleView/SeasonSettleMediator.h"
#include "Tovrin/Scripts/Views/SpriteUnlockView/SpriteUnlockMediator.h"
#include "engine/assets/Assets.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Tovrin {

namespace {

template <class Mediator> void CloseUnlockPopup() {
    auto popup = ViewHelper::GetMediator<Mediator>();
    if (!popup) return;
    popup->View()->Popup->Leave();
    ViewHelper::Remove(popup);
}

} // namespace

void HomeMediator::ShowPopUpWindow() {
    _areNoticesDue = true;
    // A loop that is still running meets the flag on a later pass, so repeated calls never show
    // two pop-ups side by side.
    if (_news.Finished()) _news = TellNews(Token());
}

bool HomeMediator::IsSquareSeen() const {
    auto view = View();
    return view && IsSeen(view->BgDressUp) && Game::Model<AppMsgListenerModel>()->OnAppNoticeIsHome().Value();
}

Task<> HomeMediator::TellNews(CancellationToken token) {
    auto user = Game::Model<UserGameModel>();
    auto isDue = [=, this] { return !user->News().empty() || _areNoticesDue; };
    while (isDue() || user->IsReplyAwaited()) {
        // With nothing due, this waits for the awaited reply, which may bring news; the loop
        // condition then decides afresh.
        co_await Wait::Until([=, this] { return isDue() ? IsSquareFree() : !user->IsReplyAwaited(); }, token);
        if (!user->News().empty()) {
            auto news = user->News().front();
            auto show = news.isNewSeason ? ShowSeasonSettlement(news) : ShowUnlocks(news, token);
            // Where the home takes its pop-ups away with it, its token has ended by then, and the news is kept.
            co_await Wait::Until([show] { return show.Finished(); }, token);
            user->ForgetOldestNews();
        } else if (std::exchange(_areNoticesDue, false)) {
            // The flag was cleared before this request, so a call of ShowPopUpWindow during it
            // earns another round.
            co_await Attach(ShowNewNotices(token), token);
        }
    }
    if (std::exchange(_isSquareDue, false)) ShowSquare();
}

Task<> HomeMediator::ShowSeasonSettlement(HomeNews news) {
    // One ranked season of the two is enough. With level 0 in both, nothing is shown and the news
    // still counts as told.
    bool hasRank = news.lastSeason.userSeasonLevel.levelId >= 1 || news.season.userSeasonLevel.levelId >= 1;
    if (hasRank) co_await ViewHelper::LoadSubView<SeasonSettleMediator>(Self())->Show(news.lastSeason, news.season);
}

Task<> HomeMediator::ShowUnlocks(HomeNews news, CancellationToken token) {
    // Held to the end of the coroutine, also when cancellation ends it early.
    auto mask = View()->HoldMask();
    for (auto& step : news.unlocks)
        if (!step.spriteIds.empty()) co_await _dressUp->ShowUnlockSprite(step.spriteIds, news.season.seasonName, token);
    CloseUnlockPopup<SpriteUnlockMediator>();
    co_await AnnounceScenes(news.unlocks);
    co_await PlayDressUpShow(news, token);
}

Task<> HomeMediator::AnnounceScenes(Unlocks unlocks) {
    // The list is a copy, so PlayDressUpShow still gets the steps dropped here.
    std::erase_if(unlocks, [](auto& step) { return step.stars <= 0 || step.resourceIds.empty(); });
    for (auto& step : unlocks) {
        if (step.rewardImgAddr.empty() || step.rewardName.empty()) {
            Log::Error(this, "服务器下发的资源地址或者资源名为空！rewardImgAddr：", step.rewardImgAddr,
                       " rewardName:", step.rewardName);
        } else if (!Assets::Contains(step.rewardImgAddr)) {
            Log::Error(this, "资源包中不存在该资源！rewardImgAddr：", step.rewardImgAddr);
        } else {
            auto popup = ViewHelper::LoadSubView<SceneUnlockMediator>(Self());
            // The flag counts the steps left by the filter: of three with one at 0 stars, two
            // remain and it is true. A true answer passes over the other scenes.
            if (co_await popup->Show(step.rewardImgAddr, step.rewardName, unlocks.size() > 1)) break;
        }
    }
    CloseUnlockPopup<SceneUnlockMediator>();
}

Task<> HomeMediator::PlayDressUpShow(HomeNews news, CancellationToken token) {
    // The show begins and ends with the panels in place.
    co_await OnClickShowAllBtn();
    auto view = View();
    auto untilSkipped = _show.Renew({token});
    bool canSkip = news.unlocks.size() > 1;
    _dressUp->PauseDressUpAudio();
    co_await view->HideUI(untilSkipped, canSkip);
    for (auto& step : news.unlocks) {
        // Only the home's own token ends the loop. After a skip the remaining steps are still
        // played, with a token that has ended, so that their items reach the square.
        token.ThrowIfCancelled();
        co_await _dressUp->PlayShowDressUp(step.resourceIds, untilSkipped);
        token.ThrowIfCancelled();
        if (!step.spriteIds.empty())
            co_await _dressUp->PlayShowSprite(step.spriteIds, news.season.seasonName, untilSkipped);
    }
    token.ThrowIfCancelled();
    // Takes the home's token, as the skipped one would make the panels jump back.
    co_await view->ShowUI(token, canSkip);
    token.ThrowIfCancelled();
    view->ResetPanel();
    _dressUp->ResumeDressUpAudio();
    if (Game::Model<AppMsgListenerModel>()->OnAppNoticeIsHome().Value()) _dressUp->PlayDressUpAudio();
}

Task<> HomeMediator::ShowNewNotices(CancellationToken token) {
    // The home asks by itself, so nobody is told of a lost answer.
    auto silence = SilenceRequests();
    auto asking = Game::Command<GetNoticeCommand>(token)->Execute(false);
    silence.Dispose();
    co_await Quiet(asking);
    token.ThrowIfCancelled();
    // The square may have been taken while the answer was on its way.
    co_await Wait::Until([this] { return IsSquareFree(); }, token);
    auto notices = Game::Model<UserGameModel>()->NoticeData().notices;
    if (!notices.empty() && Game::Model<NoticeModel>()->IsNewNoticePublishTime(notices.front().publishTime))
        co_await ViewHelper::LoadSubView<NoticeMediator>(Self())->Show(notices);
}

} // namespace Tovrin
