/*
 * Registers the host's static methods for the game and carries them out on the parts of HostApp.
 * Most lambdas read their settings when they are called, so a changed answer counts from the next
 * call on. Results that need a callback go through Answer into the host's answer queue, sometimes
 * after a dialog or a web request has finished. Malformed input, such as an unknown request method
 * or a user id that is no number, throws instead of being answered.
 */
#include "standins/host/CommonPlugin.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/io/Application.h"
#include "engine/io/Encoding.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "standins/TraditionalCharacters.h"
#include "standins/host/Emotes.h"
#include "standins/host/HostApp.h"

namespace StandIns {
namespace {

using std::string;

string Existing(const string& folder) {
    Files::CreateFolder(folder);
    return folder;
}

// Only the reasons are set here. Follow adds the target user for each request.
UrlParameters WhyFollowed(const string& source, const string& reason, const string& mode) {
    return {{"playMode", mode}, {"source", source}, {"reasonType", reason}};
}

// Anything but the empty text or a JSON object of texts is an error.
UrlParameters ReadTexts(const string& json) {
    return json.empty() ? UrlParameters() : ReadJson<UrlParameters>(json, JsonRules::Strict);
}

} // namespace

// This uses the host's registry while HostApp is still being built, so the registry must stay
// declared before `common` there. The same holds for the screen and the pages, whose addresses are
// taken here.
CommonPlugin::CommonPlugin(HostApp& host) : _host(host) {
    auto& methods = host.registry.Statics(ClassName);
    AddFacts(methods);
    AddScreens(methods);
    AddPeople(methods);
    AddFiles(methods);
    AddSharing(methods);
    methods.Add("request", this, &CommonPlugin::Request);

    // A desktop has nothing to do for these; they show in the call record.
    methods.Add("setVibrate", [](int64_t) {});
    methods.Add("reportInfo", [](string) {});
    methods.Add("reportBusiness", [](string) {});
}

string CommonPlugin::FileFolder() const { return Existing(Application::DataFolder() + "/host/files"); }

string CommonPlugin::TempFolder() const { return Existing(Application::CacheFolder() + "/host"); }

string CommonPlugin::AlbumFolder() const { return Application::DataFolder() + "/host/album"; }

void CommonPlugin::AddFacts(HostMethods& methods) {
    methods.Add("getToken", [this] { return _host.requests.Token(); });
    methods.Add("getLanguage", [this] { return int(_host.language.Value()); });
    methods.Add("getEnvironment", [this] { return _host.settings.environment; });
    methods.Add("getIsRoomAdmin", [this] { return isRoomAdmin; });
    methods.Add("checkResourceUpdate", [this](string, string, bool) { return resourcesAreCurrent; });
    methods.Add("convertTextS2T", [](string text) { return ToTraditionalCharacters(text); });
    // The user's answer is a plain flag, so no dialog appears, and the callback is still answered
    // through the queue.
    methods.Add("requestMicPermission", [this](Callback callback) {
        Answer("requestMicPermission", callback, "onMicPermissionResult", {allowsMicrophone});
    });
    methods.Add("requestAlbumPermission", [this](Callback callback) {
        Answer("requestAlbumPermission", callback, "onAlbumPermissionResult", {allowsAlbum});
    });
}

void CommonPlugin::AddScreens(HostMethods& methods) {
    auto* screen = &_host.screen;
    methods.Add("showToast", screen, &HostScreen::ShowToast);
    methods.Add("showLoading", [screen](bool shown) { screen->loading.Set(shown); });
    methods.Add("showAppOperate", [screen](bool shown, bool) { screen->showsAppControls.Set(shown); });
    methods.Add("updateStatusBarText", [screen](bool dark) { screen->darkStatusText.Set(dark); });
    // The dialog's handler holds a copy of the callback, which keeps the game's proxy alive until
    // the dialog lets go of it.
    methods.Add("showDialog", [this](bool cancelable, string message, string sure, string cancel, Callback callback) {
        _host.screen.ShowDialog({message, sure, cancel, cancelable}, [this, callback](bool answer) {
            Answer("showDialog", callback, "onShowDialogResult", {answer});
        });
    });
    methods.Add("closeAllDialogs", [screen] {
        screen->CloseDialogs();
        // Tabs stay, and so do pages with a link. Those are left to closeAllWebView, which picks
        // pages by their link alone.
        screen->ClosePages([](auto& page) { return page.kind != HostPage::Kind::Tab && page.link.empty(); });
    });

    auto* pages = &_host.pages;
    // The resource number counts only without a url: 7 then opens "Page 7".
    methods.Add("openWebView", [pages](string url, bool, int resource, string, string) {
        pages->OpenLink(url.empty() ? Format("Page {}", resource) : url);
    });
    // The link comes in Base64. Text that cannot be decoded opens a page with a fixed text instead
    // of throwing.
    methods.Add("openHyperLink", [pages](string link) { pages->OpenLink(FromBase64(link).value_or("A broken link")); });
    methods.Add("closeAllWebView", [screen] { screen->ClosePages([](auto& page) { return !page.link.empty(); }); });
    methods.Add("openRecharge", pages, &AppPages::OpenRecharge);
    methods.Add("openBackpack", pages, &AppPages::OpenBackpack);
}

void CommonPlugin::AddPeople(HostMethods& methods) {
    methods.Add("providerUserInfo", [this] { return WriteJson(_host.settings.user); });
    methods.Add("openUserPanel", [this](string json, bool) { _host.pages.OpenUserPanel(ReadJson<UserRecord>(json)); });
    methods.Add("getFollowStatus", this, &CommonPlugin::FollowStatus);
    // One user becomes a list of one, so both follow methods share the same chain of requests and
    // the same answer.
    methods.Add("followUser", [this](string user, string source, string reason, string mode, Callback callback) {
        Follow("followUser", {ReadJson<UserRecord>(user)}, WhyFollowed(source, reason, mode), callback);
    });
    methods.Add("followUsers", [this](string users, string source, string reason, string mode, Callback callback) {
        Follow("followUsers", ReadJson<std::vector<UserRecord>>(users), WhyFollowed(source, reason, mode), callback);
    });

    methods.Add("isRealName", [this] { return isRealName; });
    methods.Add("startRealNameAuth", this, &CommonPlugin::AskToVerify);
    methods.Add("isJoinedPractice", [this](int snippet, Callback callback) {
        Answer("isJoinedPractice", callback, "onGetPracticeStatusResult", {snippet, practised.contains(snippet)});
    });
    methods.Add("joinPractice", [this](int snippet, Callback callback) {
        // Offline the snippet is not recorded, so isJoinedPractice goes on answering false for it.
        if (!_host.Online().Value()) return Answer("joinPractice", callback, "onJoinPracticeFailed", {3, "No network"});
        // Joining twice changes nothing in the set, and succeeds both times.
        practised.insert(snippet);
        Answer("joinPractice", callback, "onJoinPracticeSucceed", {snippet});
    });
}

void CommonPlugin::AddFiles(HostMethods& methods) {
    methods.Add("getCacheDir", [this](string kind) {
        if (kind != "file" && kind != "temp") throw Error("There is no cache folder of the kind " + kind);
        return kind == "file" ? FileFolder() : TempFolder();
    });
    methods.Add("downloadFile", [this](string url, string path, Callback callback) {
        _host.requests.Download(url, path, [this, url, callback](bool done) {
            Answer("downloadFile", callback, "onDownloadResult", {done, url});
        });
    });
    // A picture that cannot be fetched is still answered, with an empty text in place of the
    // Base64.
    methods.Add("loadImageFromUrl", [this](string url, Callback callback) {
        WebRequest request{.url = url, .mostBytes = HostRequests::MostFileBytes};
        _host.requests.Fetch(std::move(request), [this, callback](WebResponse response) {
            Answer("loadImageFromUrl", callback, "onLoadImageResult", {response.Ok() ? ToBase64(response.body) : ""});
        });
    });
    methods.Add("getEmotionResource", this, &CommonPlugin::FindEmote);
}

void CommonPlugin::AddSharing(HostMethods& methods) {
    // Here an empty answer means success and any other text is the reason for failure, as
    // KeepPicture returns it. shareImage does the same but depends on `shares`, not on the album
    // permission.
    methods.Add("saveImage", [this](string picture, Callback callback) {
        Answer("saveImage", callback, "onSaveImageResult", {KeepPicture(picture, allowsAlbum)});
    });
    methods.Add("shareImage", [this](string picture, Callback callback) {
        Answer("shareImage", callback, "onShareImageResult", {KeepPicture(picture, shares)});
    });
    // This callback takes a flag, so the empty reason becomes true and the reason itself is
    // dropped.
    methods.Add("shareRecordImage", [this](string picture, string, string, string, Callback callback) {
        Answer("shareRecordImage", callback, "onShareResult", {KeepPicture(picture, shares).empty()});
    });
    methods.Add("sharePostcard", [this](int, Callback callback) {
        Answer("sharePostcard", callback, "onSharePostCardResult", {shares, shares ? "" : "The user declined"});
    });
}

// `call` is the name under which a fault can be injected, so it must be the name the game called,
// not that of the answering method.
void CommonPlugin::Answer(std::string_view call, const Callback& callback, string method, HostValues arguments) {
    _host.answers.Answer(call, callback.proxy, std::move(method), std::move(arguments));
}

// Also registered as startRealNameAuth, which takes no callback: the game learns the outcome by
// asking isRealName.
void CommonPlugin::AskToVerify() {
    HostDialog dialog{_host.Say("Verify your identity?", "要进行实名认证吗？"), _host.Say("Verify", "去认证"),
                      _host.Say("Later", "以后再说"), true};
    // With |= a refusal cannot undo an earlier verification.
    _host.screen.ShowDialog(dialog, [this](bool sure) { isRealName |= sure; });
}

// The checks and the strict reading of both JSON texts come before anything is sent, so a bad call
// throws and its callback gets no answer.
void CommonPlugin::Request(string method, string path, string parameters, string headers, string host,
                           bool commonHeaders, Callback callback) {
    if (!std::set<string>{"GET", "POST", "PATCH", "DELETE"}.contains(method)) throw Error(method + " is no method");
    if (!path.starts_with('/')) throw Error("A path begins with a slash");
    HostApiRequest request{method, path, ReadTexts(parameters), ReadTexts(headers), host, commonHeaders};
    _host.requests.Ask(std::move(request), [this, callback](HostApiReply reply) {
        // The offer to verify comes on top of the failure answer. The request is not repeated once
        // the user agrees.
        if (reply.number == NotVerified) AskToVerify();
        if (reply.number)
            Answer("request", callback, "onRequestFailedResult", {reply.number, reply.error});
        else
            Answer("request", callback, "onRequestSuccessResult", {reply.data, reply.serverTimeMs});
    });
}

// The numbers the game gets are -1, 0, 1 and 2, in the order of the enum. The user's own id is
// tested first, so it gives 2 whatever the accounts say. Virtual accounts count as blocked.
int CommonPlugin::FollowStatus(const string& userId) {
    enum { Blocked = -1, NotFollowed, Followed, Self };
    auto me = _host.settings.user.userId;
    auto other = ParseInt64(userId);
    if (!other) throw Error(userId + " is no user id");
    if (other == me) return Self;
    auto& accounts = _host.server.accounts;
    if (accounts.Blocks(me, *other) || accounts.IsVirtual(*other)) return Blocked;
    return accounts.Follows(me, *other) ? Followed : NotFollowed;
}

// Follows the users one after another: each successful reply calls this again with the rest, and
// the empty list ends the chain with a single true. If the second of three fails, the first stays
// followed, the third is not asked for, and the game gets a single false.
void CommonPlugin::Follow(string call, std::vector<UserRecord> users, UrlParameters why, Callback callback) {
    if (users.empty()) return Answer(call, callback, "onFollowResult", {true});
    // Overwrites the target of the round before, while the reasons stay the same for all users.
    why["targetUserId"] = Format("{}", users.front().userId);
    users.erase(users.begin());
    // The lambda copies the list after its first user was erased. Captured any earlier, the same
    // user would be followed again and again.
    _host.requests.Ask({"POST", "/api/user/follows", why}, [=, this](HostApiReply reply) {
        if (reply.number)
            Answer(call, callback, "onFollowResult", {false});
        else
            Follow(call, users, why, callback);
    });
}

// Answers once with the folder and the result's path if the emote is at hand, else twice with
// empty texts. An emote that a test or tool has put into `emotes` takes precedence over unpacking.
void CommonPlugin::FindEmote(int id, const string& resultName, Callback callback) {
    auto folder = Format("{}/emotes/{}", FileFolder(), id);
    // The folder is remembered only after unpacking has succeeded, so an id that failed is tried
    // again at the next request.
    if (!emotes.contains(id) && UnpackEmote(id, _host.settings.contentFolder, folder)) emotes[id] = folder;

    string animation, result;
    if (auto found = emotes.find(id); found != emotes.end()) {
        animation = found->second;
        // Without a result name the second text stays empty although the animation is found.
        if (!resultName.empty()) result = Paths::Inside(animation, resultName);
    }
    // The first empty answer means "not at hand yet", the second "not to be had".
    if (animation.empty()) Answer("getEmotionResource", callback, "onEmotionResourceReceived", {"", ""});
    Answer("getEmotionResource", callback, "onEmotionResourceReceived", {animation, result});
}

// Returns a text instead of throwing for a refusal, an unreadable or empty picture and a file
// error, since the callers hand it straight to the game.
string CommonPlugin::KeepPicture(const string& base64, bool allowed) {
    if (!allowed) return "The user declined";
    auto bytes = FromBase64(base64).value_or("");
    if (bytes.empty()) return "There is no picture";
    try {
        // The name is one more than the number of files in the album: after three files comes 4.
        // JPEG data begin with the bytes FF D8, and anything else is given the ending png.
        auto name =
            Format("{}.{}", Files::List(AlbumFolder()).size() + 1, bytes.starts_with("\xFF\xD8") ? "jpg" : "png");
        Files::Write(Paths::Join(AlbumFolder(), name), bytes);
        return {};
    } catch (const FileError& error) {
        return error.what();
    }
}

} // namespace StandIns
