/*
 * Names the rows of the common table, so that code can ask CommonLanguages::Get for a text without
 * writing its number. The values are strings of digits, not numbers, and must equal the Key of a
 * row exactly. For a value without a row, Get returns the value itself, such as "10018", or an
 * empty text if the caller forbids that. Markup writes the same digits out in lang-key, so a
 * changed value has to be changed there and in the table too.
 */
#pragma once

// The keys of the common language table.
namespace GameLauncher::ELanguageKey {

// The numbers run on without gaps inside a block, and each block starts at a new thousand. This
// one holds the general words and ends at 10020.
inline constexpr auto Loading = "10000";
inline constexpr auto GameTypeNotFound = "10001";
inline constexpr auto Notice = "10002";
// A key of its own beside Notice, as with the other Spaced ones: each needs its own row in the
// table.
inline constexpr auto NoticeSpaced = "10003";
inline constexpr auto Confirm = "10004";
inline constexpr auto ConfirmSpaced = "10005";
inline constexpr auto Back = "10006";
inline constexpr auto BackSpaced = "10007";
inline constexpr auto Succeeded = "10008";
inline constexpr auto Failed = "10009";
// Inside this namespace the name means the key and hides the exception type Error that the tables
// throw.
inline constexpr auto Error = "10010";
inline constexpr auto TryAgain = "10011";
inline constexpr auto Again = "10012";
inline constexpr auto Update = "10013";
inline constexpr auto Download = "10014";
inline constexpr auto Upload = "10015";
inline constexpr auto SystemNotice = "10016";
inline constexpr auto MatchError = "10017";
// The "10018" that the example for CommonLanguageText puts into lang-key.
inline constexpr auto Quit = "10018";
inline constexpr auto Close = "10019";
inline constexpr auto MatchReconnected = "10020";

// Start-up, update and download, 11000 to 11025.
inline constexpr auto PreparingPackages = "11000";
inline constexpr auto Initializing = "11001";
inline constexpr auto UpdatingManifest = "11002";
inline constexpr auto StartingDownload = "11003";
inline constexpr auto UpdatingFiles = "11004";
inline constexpr auto LoadingPleaseWait = "11005";
inline constexpr auto UpdateSucceeded = "11006";
inline constexpr auto UpdateFailed = "11007";
inline constexpr auto DownloadSucceeded = "11008";
inline constexpr auto DownloadError = "11009";
inline constexpr auto DownloadFailed = "11010";
inline constexpr auto Progress = "11011";
inline constexpr auto OperationFailed = "11012";
inline constexpr auto DataError = "11013";
// Not interchangeable with TryAgain (10011) or Again (10012), which are separate rows.
inline constexpr auto Retry = "11014";
inline constexpr auto Retrying = "11015";
inline constexpr auto ClearingCache = "11016";
inline constexpr auto VersionUpdateFailed = "11017";
inline constexpr auto FetchingVersion = "11018";
inline constexpr auto StartingPatchDownload = "11019";
inline constexpr auto EnteringGame = "11020";
inline constexpr auto LoadingFirstResources = "11021";
inline constexpr auto LoadFailedRetry = "11022";
inline constexpr auto LoadingGameResources = "11023";
inline constexpr auto AskRetry = "11024";
inline constexpr auto StorageFull = "11025";

// Connection and matching trouble, 12000 to 12022.
inline constexpr auto ConnectionFailed = "12000";
inline constexpr auto ConnectionLost = "12001";
inline constexpr auto ConnectionError = "12002";
inline constexpr auto AuthenticationError = "12003";
inline constexpr auto MatchingReplyError = "12004";
inline constexpr auto MatchingFailed = "12005";
inline constexpr auto Trouble = "12006";
inline constexpr auto StartingReconnect = "12007";
inline constexpr auto SyncError = "12008";
inline constexpr auto RestoringState = "12009";
inline constexpr auto Reconnecting = "12010";
inline constexpr auto CreateGameFailed = "12011";
inline constexpr auto BadRequest = "12012";
inline constexpr auto BadResourcePath = "12013";
inline constexpr auto ConnectionTimedOut = "12014";
inline constexpr auto WeakNetwork = "12015";
inline constexpr auto TapToRetry = "12016";
inline constexpr auto NetworkBusyNow = "12017";
inline constexpr auto NoNetwork = "12018";
// Separate from NetworkBusyNow, which is 12017.
inline constexpr auto NetworkBusy = "12019";
inline constexpr auto SubmitFailed = "12020";
inline constexpr auto CannotReachMatch = "12021";
inline constexpr auto LostAndReconnecting = "12022";

// Units of time. A short form lies four above its long one: Day is 13000 and DayShort 13004,
// Second is 13003 and SecondShort 13007.
inline constexpr auto Day = "13000";
inline constexpr auto Hour = "13001";
inline constexpr auto Minute = "13002";
inline constexpr auto Second = "13003";
inline constexpr auto DayShort = "13004";
inline constexpr auto HourShort = "13005";
inline constexpr auto MinuteShort = "13006";
inline constexpr auto SecondShort = "13007";

// Rooms and matches, 14000 to 14010.
inline constexpr auto InProgress = "14000";
inline constexpr auto CreateRoom = "14001";
inline constexpr auto LeaveRoom = "14002";
inline constexpr auto RequestMatch = "14003";
inline constexpr auto CancelMatch = "14004";
inline constexpr auto JoinRoom = "14005";
inline constexpr auto PrepareRoom = "14006";
inline constexpr auto Ready = "14007";
inline constexpr auto EnterGame = "14008";
inline constexpr auto LeaveGame = "14009";
inline constexpr auto QuitGame = "14010";

// Ranking lists, 15000 to 15006.
inline constexpr auto WorldRank = "15000";
inline constexpr auto FriendsRank = "15001";
inline constexpr auto WeeklyRank = "15002";
inline constexpr auto AllTimeRank = "15003";
inline constexpr auto NotRanked = "15004";
inline constexpr auto EmptyRank = "15005";
inline constexpr auto Points = "15006";

// The notice board; the plain word Notice is in the first block, as 10002.
inline constexpr auto NoticeBoard = "16000";
inline constexpr auto NoNotices = "16001";

inline constexpr auto MicrophoneNeeded = "17000";

} // namespace GameLauncher::ELanguageKey
