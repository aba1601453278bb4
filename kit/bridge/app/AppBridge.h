#pragma once
#include "engine/tasks/Task.h"
#include "kit/bridge/BridgeModule.h"
#include "kit/bridge/app/EOstrelState.h"
#include "kits/data/User.h"

namespace Kesto::Kit::AppBridge {

ENUM(ECacheDirType, file, temp)
ENUM(EUserFollowStatus, Black = -1, NoFollow = 0, Follow = 1, Self = 2)
ENUM(EBackpackPageType, LimitDressUp, LimitClothes, Gift, TreasureChest, Relationship, RoomBg, Prop)

// Where and why a user is followed, for the host's statistics.
namespace FollowSource {
inline constexpr auto Tovrin = "32";
inline constexpr auto Zorvik = "38";
} // namespace FollowSource

namespace FollowReasonType {
inline constexpr auto Tovrin = "32";
inline constexpr auto ZorvikSave = "381";
inline constexpr auto ZorvikSettle = "382";
} // namespace FollowReasonType

namespace AppBridgeConvert {
// The host's language number as our language code; "zh" for one that we do not know.
std::string ConvertLanguageCodeToStr(int languageCode);
} // namespace AppBridgeConvert

struct EmotionResource {
    std::string animFile, resultFile;
};

struct PostcardShareResult {
    bool success = false;
    std::string message;
};

struct JoinPracticeResult {
    bool success = false;
    // The snippet's id after a success.
    int errorNo = 0;
    std::string message;
};

// The host's answer to a server request: the reply's data as JSON text and the server's time, or why there is none.
struct HostReply {
    bool success = false;
    std::string data;
    int64_t serverMs = 0;
    int errorNo = 0;
    std::string error;
};

// What the host app does for us. Main thread only. Images and links travel as base64 text.
//
// A call that cannot be made raises HostError, or logs it and fails its task. A task ends inside the handling of the
// host's first answer, which may be before the call returns. It is cancelled when the host lets go of the call without
// an answer or has kept it for too long (AnswerLimit.h). Where a person answers, a task may never end.
class AppBridge {
public:
    static void ChangeState(EOstrelState state, const std::string& gameName);
    // Tells the host which game is running.
    static void CheckCurrentGameResult(const std::string& gameName);
    static void CloseGame(bool isShowDialog = false, const std::string& showMsg = "");
    static bool CheckResVersion(const std::string& commonResUrl, const std::string& gameResUrl, bool isOpenLoading);

    static std::string GetToken();
    static std::string GetEnvironment();
    static std::string GetLanguage();
    static std::string GetCacheDir(ECacheDirType type = ECacheDirType::file);
    // From simplified to traditional Chinese.
    static std::string ConvertTextS2T(const std::string& text);

    static std::string GetUserJson();
    // An empty record when the host knows no user; raises a JsonError when it answers nonsense.
    static DataStruct::User GetUserData();
    static bool GetIsRoomAdmin();
    static bool IsRealName();
    static void RealNameAuth();
    static EUserFollowStatus GetUserFollowStatus(int64_t userId);
    static Task<bool> FollowUser(const std::string& userJson, const std::string& followSource,
                                 const std::string& followReason, const std::string& playModel);
    static Task<bool> FollowUsers(const std::string& userJsonArray, const std::string& followSource,
                                  const std::string& followReason, const std::string& playModel);

    static void ShowToast(const std::string& message);
    // True when the user confirms.
    static Task<bool> ShowDialog(const std::string& message, bool cancelable, const std::string& sureText,
                                 const std::string& cancelText);
    static void CloseAllDialogs();
    static void ShowLoading(bool isShow);
    // The host's operation bar.
    static void ShowAppOperate(bool isShow, bool isShowAnim);
    static void UpdateStatusBarText(bool isTextDark);
    static void SetVibrate(int milliseconds);

    static void OpenWebView(const std::string& url, bool webHalf = false, int webResId = -1,
                            const std::string& localUrlExtra = "", const std::string& background = "#F2000000");
    static void CloseAllWebView();
    static void OpenHyperLink(const std::string& base64Str);
    static void OpenRecharge();
    static void OpenBackpack(EBackpackPageType type);
    // The two sources are checked, but the host has no use for them.
    static void OpenUserPanel(const std::string& json, const std::string& source = "",
                              const std::string& panelSource = "", bool showAtTA = false);

    static Task<bool> RequestAlbumPermission();
    static Task<bool> RequestMicPermission();

    // Sharing and saving a picture give the host's message, which is empty after a success.
    static Task<std::string> ShareImage(const std::string& image);
    static Task<std::string> SaveImage(const std::string& image);
    static Task<bool> ShareRecordImage(const std::string& image, const std::string& playId, const std::string& link,
                                       const std::string& desc);
    static Task<PostcardShareResult> SharePostcard(int id);

    // Gives the bytes of the image's file.
    static Task<std::string> LoadImageFromUrl(const std::string& url);
    static Task<bool> DownloadFile(const std::string& url, const std::string& filePath);
    static Task<EmotionResource> GetEmotionResource(int emotionId, const std::string& resultFileName);
    // For HttpService. Parameters and headers are JSON objects of texts. Each good answer corrects the server clock.
    static Task<HostReply> HttpRequest(const std::string& method, const std::string& path,
                                       const std::string& param = "", const std::string& paramHeader = "",
                                       const std::string& host = "", bool useCommonHeader = true);

    static Task<bool> IsJoinedPractice(int snippetId);
    static Task<JoinPracticeResult> JoinPractice(int snippetId);

    static void ReportCairnel(const std::string& json);
    static void ReportBusiness(const std::string& data);

    // Only an iOS host has these.
    static void IOSAudioActivity() {}
    static void IOSDebugLog(const std::string& /*text*/, const std::string& /*color*/) {}
};

} // namespace Kesto::Kit::AppBridge
