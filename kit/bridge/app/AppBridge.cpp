/*
 * Turns typed C++ calls into calls by name on the host's plug-in class. Questions with an
 * immediate answer return the host method's result, converted where the host speaks in numbers,
 * names or JSON. For a later answer a method builds a callback, names the answers it accepts with
 * On and sends the call with Call, which returns the task. On has to come before Call, because the
 * host may answer while the call is still running. The callback object is a local, so its handlers
 * hold a copy of the source and stay valid after the method returns.
 */
#include "kit/bridge/app/AppBridge.h"
#include "engine/io/SystemClock.h"
#include "foundation/Encrypt/EncryptTool.h"
#include "foundation/Lang/Languages.h"
#include "foundation/TimeHelper.h"
#include "kit/bridge/app/AndroidBridge.h"
#include "kits/json/JsonExtension.h"
#include <algorithm>

namespace Kesto::Kit::AppBridge {

using AndroidBridge::Call;
using std::string;

namespace {

// Passed as a callback's tag it replaces the default, which ends in the operation: a failed
// DownloadFile is logged under "AppBridge", a failed FollowUser under "AppBridge FollowUser".
constexpr auto _LOG_TAG = "AppBridge";

// These outlive the single call, so that a newer question can cancel the pending one of its kind.
// The three ways of sharing use one question: SharePostcard cancels a ShareImage that is still
// open, while a SaveImage goes on.
HostQuestion microphonePermission, albumPermission, sharing, saving;

// Logs an error for an empty argument.
bool IsMissing(const string& argument, std::string_view name) {
    // Only reports; the caller decides whether to stop. FollowUser gives up on an empty argument,
    // ShowDialog goes on with it.
    if (argument.empty()) Log::Error(_LOG_TAG, Format("{} is null or empty!", name));
    return argument.empty();
}

} // namespace

string AppBridgeConvert::ConvertLanguageCodeToStr(int languageCode) {
    // The host app numbers them as we do.
    auto language = ELanguage(languageCode);
    // The cast accepts numbers that have no enumerator, so the number is looked up among the
    // enum's values before GetLanguage sees it.
    bool isKnown = std::ranges::count(EnumValues<ELanguage>(), language);
    return Languages::GetLanguage(isKnown ? language : Languages::GetDefaultLanguage());
}

// The state travels as its number, so renumbering EOstrelState changes what the host is told.
void AppBridge::ChangeState(EOstrelState state, const string& gameName) { Call("changeState", int(state), gameName); }

void AppBridge::CheckCurrentGameResult(const string& gameName) { Call("checkCurrentGameResult", gameName); }

void AppBridge::CloseGame(bool isShowDialog, const string& showMsg) { Call("closeGame", isShowDialog, showMsg); }

bool AppBridge::CheckResVersion(const string& commonResUrl, const string& gameResUrl, bool isOpenLoading) {
    return Call<bool>("checkResourceUpdate", commonResUrl, gameResUrl, isOpenLoading);
}

string AppBridge::GetToken() { return Call<string>("getToken"); }

string AppBridge::GetEnvironment() { return Call<string>("getEnvironment"); }

string AppBridge::GetLanguage() { return AppBridgeConvert::ConvertLanguageCodeToStr(Call<int>("getLanguage")); }

// The host gets the enumerator's name, "file" or "temp", so renaming one changes the call.
string AppBridge::GetCacheDir(ECacheDirType type) { return Call<string>("getCacheDir", EnumName(type)); }

string AppBridge::ConvertTextS2T(const string& text) {
    return text.empty() ? text : Call<string>("convertTextS2T", text);
}

string AppBridge::GetUserJson() { return Call<string>("providerUserInfo"); }

DataStruct::User AppBridge::GetUserData() {
    // The host is asked afresh on each call; no user record is kept here.
    return Orbel::Kit::JsonExtension::ToObject<DataStruct::User>(GetUserJson());
}

bool AppBridge::GetIsRoomAdmin() { return Call<bool>("getIsRoomAdmin"); }

bool AppBridge::IsRealName() { return Call<bool>("isRealName"); }

void AppBridge::RealNameAuth() { Call("startRealNameAuth"); }

EUserFollowStatus AppBridge::GetUserFollowStatus(int64_t userId) {
    // The id goes out as decimal text, while the status comes back as a number: -1 becomes Black,
    // 2 becomes Self.
    return EUserFollowStatus(Call<int>("getFollowStatus", std::to_string(userId)));
}

Task<bool> AppBridge::FollowUser(const string& userJson, const string& followSource, const string& followReason,
                                 const string& playModel) {
    // The task returned here has already ended, and the host hears nothing.
    if (IsMissing(userJson, "FollowUser userJson")) return CompletedTask(false);
    // onFollowResult has the result as its only argument, so the On without a handler is enough.
    // After 15 seconds without an answer the task is cancelled, which a caller must tell apart
    // from false.
    return AndroidBridgeCallback<bool>(AnswerLimit::App, "FollowUser")
        .On("onFollowResult")
        .Call("followUser", userJson, followSource, followReason, playModel);
}

Task<bool> AppBridge::FollowUsers(const string& userJsonArray, const string& followSource, const string& followReason,
                                  const string& playModel) {
    // Only an empty string is refused. The text of an empty array, "[]", goes to the host.
    if (IsMissing(userJsonArray, "FollowUsers userJsonArray")) return CompletedTask(false);
    // Listens for the same answer name as FollowUser. The two cannot be mixed up, since each call
    // hands over a callback of its own.
    return AndroidBridgeCallback<bool>(AnswerLimit::App, "FollowUsers")
        .On("onFollowResult")
        .Call("followUsers", userJsonArray, followSource, followReason, playModel);
}

void AppBridge::ShowToast(const string& message) {
    if (message.empty()) return Log::Warning(_LOG_TAG, "ShowToast message is null or empty!");
    Call("showToast", message);
}

Task<bool> AppBridge::ShowDialog(const string& message, bool cancelable, const string& sureText,
                                 const string& cancelText) {
    // These checks only log; the dialog is requested all the same. An empty cancelText is reported
    // only when the dialog can be cancelled.
    IsMissing(message, "ShowDialog message");
    IsMissing(sureText, "ShowDialog sureText");
    if (cancelable) IsMissing(cancelText, "ShowDialog cancelText");
    // The host's order differs from ours: cancelable comes before the texts.
    return AndroidBridgeCallback<bool>(AnswerLimit::None, "ShowDialog")
        .On("onShowDialogResult")
        .Call("showDialog", cancelable, message, sureText, cancelText);
}

void AppBridge::CloseAllDialogs() { Call("closeAllDialogs"); }

void AppBridge::ShowAppOperate(bool isShow, bool isShowAnim) { Call("showAppOperate", isShow, isShowAnim); }

void AppBridge::ShowLoading(bool isShow) { Call("showLoading", isShow); }

void AppBridge::UpdateStatusBarText(bool isTextDark) { Call("updateStatusBarText", isTextDark); }

// Widened because the host's method takes a long: -1 arrives as -1L.
void AppBridge::SetVibrate(int milliseconds) { Call("setVibrate", int64_t(milliseconds)); }

void AppBridge::OpenWebView(const string& url, bool webHalf, int webResId, const string& localUrlExtra,
                            const string& background) {
    // A warning and nothing more: the host is called with the empty address too.
    if (url.empty()) Log::Warning(_LOG_TAG, "OpenWebView url is null or empty!");
    Call("openWebView", url, webHalf, webResId, localUrlExtra, background);
}

void AppBridge::CloseAllWebView() { Call("closeAllWebView"); }

void AppBridge::OpenHyperLink(const string& base64Str) {
    if (!IsMissing(base64Str, "OpenHyperLink base64Str")) Call("openHyperLink", base64Str);
}

void AppBridge::OpenRecharge() { Call("openRecharge"); }

// The enumerators count from 0, so LimitDressUp is sent as 0 and Prop as 6. Their order is part of
// the agreement with the host.
void AppBridge::OpenBackpack(EBackpackPageType type) { Call("openBackpack", int(type)); }

void AppBridge::OpenUserPanel(const string& json, const string& source, const string& panelSource, bool showAtTA) {
    // Only a missing user stops the call. With the default sources two errors are logged and the
    // panel still opens.
    if (IsMissing(json, "OpenUserPanel user")) return;
    IsMissing(source, "OpenUserPanel source");
    IsMissing(panelSource, "OpenUserPanel panelSource");
    Call("openUserPanel", json, showAtTA);
}

Task<bool> AppBridge::RequestAlbumPermission() {
    // A question takes the place of a time limit, since a person may take long to decide. Asking
    // for the microphone does not disturb this one, as it has its own question.
    return AndroidBridgeCallback<bool>(albumPermission, "RequestAlbumPermission")
        .On("onAlbumPermissionResult")
        .Call("requestAlbumPermission");
}

Task<bool> AppBridge::RequestMicPermission() {
    return AndroidBridgeCallback<bool>(microphonePermission, "RequestMicPermission")
        .On("onMicPermissionResult")
        .Call("requestMicPermission");
}

Task<string> AppBridge::ShareImage(const string& image) {
    return AndroidBridgeCallback<string>(sharing, "ShareImage").On("onShareImageResult").Call("shareImage", image);
}

Task<string> AppBridge::SaveImage(const string& image) {
    return AndroidBridgeCallback<string>(saving, "SaveImage").On("onSaveImageResult").Call("saveImage", image);
}

Task<bool> AppBridge::ShareRecordImage(const string& image, const string& playId, const string& link,
                                       const string& desc) {
    // Only the picture is required; the other texts may be empty.
    if (IsMissing(image, "ShareRecordImage image")) return CompletedTask(false);
    return AndroidBridgeCallback<bool>(sharing, "ShareRecordImage", _LOG_TAG)
        .On("onShareResult")
        .Call("shareRecordImage", image, playId, link, desc);
}

Task<PostcardShareResult> AppBridge::SharePostcard(int id) {
    AndroidBridgeCallback<PostcardShareResult> callback(sharing, "SharePostcard");
    // The answer has two arguments, so it needs a handler that joins them into one result.
    callback.On("onSharePostCardResult", [source = callback.Source()](bool success, string message) {
        source.Complete(success, std::move(message));
    });
    return callback.Call("sharePostcard", id);
}

Task<string> AppBridge::LoadImageFromUrl(const string& url) {
    // No address means no picture: the empty result is ready at once and nothing is logged.
    if (url.empty()) return CompletedTask(string());
    AndroidBridgeCallback<string> callback(AnswerLimit::Picture, "LoadImageFromUrl");
    callback.On("onLoadImageResult", [source = callback.Source()](string imageData) {
        try {
            // Decoding is done before Complete is entered, so when the text is not valid base64
            // the source is still open and Fail can end the task with the error.
            source.Complete(EncryptTool::GetBase64DecodeByteArray(imageData));
        } catch (const std::exception& error) {
            Log::Exception(error);
            source.Fail(std::current_exception());
        }
    });
    return callback.Call("loadImageFromUrl", url);
}

Task<bool> AppBridge::DownloadFile(const string& url, const string& filePath) {
    AndroidBridgeCallback<bool> callback(AnswerLimit::None, "DownloadFile", _LOG_TAG);
    // The handler takes the host's second argument only to match the answer; the task tells just
    // success or failure.
    callback.On("onDownloadResult", [source = callback.Source()](bool success, string) { source.Complete(success); });
    return callback.Call("downloadFile", url, filePath);
}

Task<EmotionResource> AppBridge::GetEmotionResource(int emotionId, const string& resultFileName) {
    AndroidBridgeCallback<EmotionResource> callback(AnswerLimit::App, "GetEmotionResource", _LOG_TAG);
    // A first answer without an animation is not the host's last word.
    auto onAnswer = [source = callback.Source(), answers = 0](string animFile, string resultFile) mutable {
        // With ("", "early") and then ("", "final") the first answer is passed over and the second
        // completes the task. An animation in the first answer completes it at once. If no second
        // answer comes, the 15 second limit cancels the task. The count lives in the handler, so
        // each call starts from 0.
        if (++answers > 1 || !animFile.empty()) source.Complete(std::move(animFile), std::move(resultFile));
    };
    return callback.On("onEmotionResourceReceived", onAnswer).Call("getEmotionResource", emotionId, resultFileName);
}

Task<HostReply> AppBridge::HttpRequest(const string& method, const string& path, const string& param,
                                       const string& paramHeader, const string& host, bool useCommonHeader) {
    AndroidBridgeCallback<HostReply> callback(AnswerLimit::Request, "Request", "AppBridge HttpRequest");
    auto source = callback.Source();
    // The start time is captured while the handler is built, before the request leaves, so the
    // difference below covers the whole round trip. Milliseconds is used because a change of the
    // wall clock must not distort it.
    callback.On("onRequestSuccessResult", [source, sent = SystemClock::Milliseconds()](string data, int64_t serverMs) {
        // Comes before Complete, so that whoever wakes up with the reply already reads the
        // corrected time.
        TimeHelper::VerifyTime(serverMs, SystemClock::Milliseconds() - sent);
        source.Complete(HostReply{.success = true, .data = std::move(data), .serverMs = serverMs});
    });
    callback.On("onRequestFailedResult", [source](int errorNo, string error) {
        // A refused request is still a completed task, with success left false. The clock is not
        // touched, since this answer brings no server time.
        source.Complete(HostReply{.errorNo = errorNo, .error = std::move(error)});
    });
    return callback.Call("request", method, path, param, paramHeader, host, useCommonHeader);
}

Task<bool> AppBridge::IsJoinedPractice(int snippetId) {
    AndroidBridgeCallback<bool> callback(AnswerLimit::App, "IsJoinedPractice");
    callback.On("onGetPracticeStatusResult", [source = callback.Source(), snippetId](int answeredId, bool isJoined) {
        // An answer about another snippet ends the task with false instead of being waited out:
        // asked about 7, the answer (8, true) gives false.
        source.Complete(isJoined && answeredId == snippetId);
    });
    return callback.Call("isJoinedPractice", snippetId);
}

Task<JoinPracticeResult> AppBridge::JoinPractice(int snippetId) {
    AndroidBridgeCallback<JoinPracticeResult> callback(AnswerLimit::App, "JoinPractice");
    auto source = callback.Source();
    // The fields are filled by position, so the joined id lands in errorNo: joining 12 gives true,
    // 12 and an empty message.
    callback.On("onJoinPracticeSucceed", [source](int joinedId) { source.Complete(true, joinedId, ""); });
    callback.On("onJoinPracticeFailed",
                [source](int errorNo, string error) { source.Complete(false, errorNo, error); });
    return callback.Call("joinPractice", snippetId);
}

void AppBridge::ReportCairnel(const string& json) {
    // An empty report is dropped without a log line, whereas ReportBusiness passes even an empty
    // text on.
    if (!json.empty()) Call("reportInfo", json);
}

void AppBridge::ReportBusiness(const string& data) { Call("reportBusiness", data); }

} // namespace Kesto::Kit::AppBridge
