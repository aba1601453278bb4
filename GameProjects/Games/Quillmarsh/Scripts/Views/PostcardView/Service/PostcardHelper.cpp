/*
 * Reports won cards to the server until it has taken them, and formats dates for the screens. A
 * won card is first put into the saved queue and leaves it only after success. A named timer
 * starts SendNext, which handles one card and sets the timer again, until the queue is empty.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Data/Postcard/PostcardEvents.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardApiService.h"
#include "engine/io/DateTime.h"
#include "foundation/Common/TimerManager.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Quillmarsh {
namespace {
constexpr auto SendTimer = "RealSendAttainPostcard";
constexpr double LongestPause = 60;

// None when the server does not say.
Task<std::optional<int64_t>> CountCopies(int64_t postcardId) {
    // This error number counts as an answer, namely zero copies. Any other failure leaves the
    // count unknown.
    constexpr int HasNone = 400;
    try {
        auto copies = co_await PostcardApiService::Ins()->GetPostcardDetails(postcardId, 0);
        co_return std::ssize(copies.list);
    } catch (const HttpRequestException& error) {
        if (error.Errno() == HasNone) co_return 0;
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    co_return std::nullopt;
}
} // namespace

void PostcardHelper::SendAttainPostcard(int64_t postcardId) {
    PlayerInfoPrefs::PostcardData().AddFailPostcard(postcardId);
    StartSendPostcardTimer();
}

void PostcardHelper::StartSendPostcardTimer() {
    // A new win also resets the pause, so it does not wait out a long one left by earlier
    // failures.
    if (auto helper = Ins()) helper->SendIn(helper->_pause = SendPeriod);
}

void PostcardHelper::SendIn(double seconds) {
    // Removing the old timer first keeps a single one under this name. If it fires during a
    // sending it does nothing, since SendNext sets the next one itself.
    TimerManager::UnRegister(SendTimer);
    TimerManager::Register(SendTimer, seconds, [] {
        if (auto helper = Ins(); helper && !helper->_isSending) Forget(helper->SendNext());
    });
}

Task<> PostcardHelper::SendNext() {
    int64_t postcardId = PlayerInfoPrefs::PostcardData().GetNextFailPostcard();
    // An empty queue ends the chain without a new timer; the next win starts it again.
    if (postcardId < 1) co_return;
    auto game = Game::Token();
    _isSending = true;
    // Clears the flag however the coroutine ends, also when the line after the wait throws.
    Subscription sending([this] { _isSending = false; });
    // A request that took too long ends as cancelled.
    bool isThere = (co_await Quiet(RealSendAttainPostcard(postcardId))).Value;
    game.ThrowIfCancelled();
    if (isThere) _pause = SendPeriod;
    SendIn(_pause);
    // Doubled only after the timer is set, so the first retry still comes after the old pause. A
    // pause of 5 would give waits of 5, 10, 20, 40 and then 60.
    if (!isThere) _pause = std::min(_pause * 2, LongestPause);
}

// An earlier report may have got through, and only its answer was lost. The reports name no win, so the number of the
// card's copies tells.
Task<bool> PostcardHelper::RealSendAttainPostcard(int64_t postcardId) {
    auto before = PlayerInfoPrefs::PostcardData().copiesBefore;
    auto copies = co_await CountCopies(postcardId);
    // With one copy before and two now, the earlier report got through and is not repeated; with
    // one still, it is sent again. If the count fails on a first try, the report goes out anyway.
    if (before && !copies) co_return false;
    if (!before) PlayerInfoPrefs::PostcardData().SetCopiesBefore(copies);
    if (!before || *copies <= *before) {
        auto report = co_await Context()->GetCommand<PostAttainPostcardCommand>()->Execute(postcardId);
        // A card that the server refuses goes to the back so that it does not hold up the others.
        // An unanswered one keeps its place, as its count has to be compared next time.
        if (!report.IsSuccess() && !report.IsUnanswered()) PlayerInfoPrefs::PostcardData().PutLast(postcardId);
        if (!report.IsSuccess()) co_return false;
    }
    PlayerInfoPrefs::PostcardData().RemoveFailPostcard(postcardId);
    // Only 0 is replaced, so a guide card already chosen, or the -1 of a finished tutorial, stays.
    if (auto& guide = GameDataHander::Ins()->GameData().guidePostcardId; guide == 0) guide = postcardId;
    DataEventListener::Hander()->Sender(UpdatePostcardInfoData{});
    // The card may have filled its series.
    Forget(Context()->GetCommand<PostcardDotCommand>()->Execute());
    co_return true;
}

// Today's timestamps show the time, such as 14:05, and all others the date.
std::string PostcardHelper::TransformShowDate(int64_t timestamp) {
    auto time = DateTime::Local(timestamp);
    return time.Midnight() == DateTime::Now().Midnight() ? time.Text("HH:mm") : TransformShowOnlyDate(timestamp);
}

std::string PostcardHelper::TransformShowOnlyDate(int64_t timestamp) {
    return DateTime::Local(timestamp).Text("yyyy-MM-dd");
}

// A date that cannot be parsed matches nothing, not even itself.
bool PostcardHelper::IsSameDay(std::string_view dateStr1, std::string_view dateStr2) {
    auto first = DateTime::Parse(dateStr1), second = DateTime::Parse(dateStr2);
    return first && second && first->Midnight() == second->Midnight();
}

// Text that is not a date is shown as it came.
std::string PostcardHelper::CardDetailDate(const std::string& date) {
    auto parsed = DateTime::Parse(date);
    return parsed ? parsed->Text("yyyy/MM/dd") : date;
}

} // namespace Quillmarsh
