/*
 * Shows a default picture at once and replaces it when the user's own has been loaded. Show resets
 * to the default, stores the address and the click, and starts LoadPortrait, which asks Locate for
 * the kind of picture and the address to fetch. A still picture goes to the Portrait image, an
 * animated one to a player. ShowDefault runs ForgetUser, whose renewed token keeps an earlier load
 * from replacing a later one.
 */
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/Command/CommonGameCommand/MemoryCommands.h"
#include "GameLauncher/GameLauncherContext.h"
#include "engine/assets/Assets.h"
#include "engine/core/Json.h"
#include "engine/core/Strings.h"
#include "engine/io/Url.h"
#include "foundation/Log.h"

namespace GameLauncher {

using EPortraitType = CommonUserPortraitMediator::EPortraitType;

namespace {

constexpr auto ThumbnailQuery = "?imageMogr2/thumbnail/84x84";

} // namespace

EPortraitType CommonUserPortraitMediator::GetPortraitType(std::string& portraitUrl, bool isOnlyShowFirstTexture) {
    auto url = Url::Parse(portraitUrl);
    if (!url || !(url->IsWeb() || url->scheme == "ftp" || url->scheme == "ftps")) return EPortraitType::LocalTexture;

    // A query already there is replaced, so a.gif?x=1 becomes a.gif with the thumbnail's query.
    // The format is read from the path parsed before, which still ends in .gif.
    portraitUrl = Url::WithoutQuery(portraitUrl) + ThumbnailQuery;
    // When memory is low, a portrait that is to stand still is loaded as a plain picture, whatever
    // its extension.
    if (isOnlyShowFirstTexture && Launcher::Command<IsLowMemoryEnvironmentCommand>()->Execute())
        return EPortraitType::NetTexture;
    return FormatOf(url->path);
}

EPortraitType CommonUserPortraitMediator::FormatOf(const std::string& path) {
    std::string lower = ToLower(path);
    return lower.ends_with(".gif")    ? EPortraitType::Gif
           : lower.ends_with(".webp") ? EPortraitType::Webp
                                      : EPortraitType::NetTexture;
}

void CommonUserPortraitMediator::OnLoaded() {
    // One subscription serves all users: the lambda reads _clickEvent at the time of the click, so
    // Show only has to replace that.
    if (auto button = View()->PortraitBtn) Keep(button->Clicked.Subscribe([this] { _clickEvent(); }));
}

void CommonUserPortraitMediator::OnDestroy() { ForgetUser(); }

void CommonUserPortraitMediator::ForgetUser() {
    _portraitUrl.clear();
    _clickEvent.Clear();
    _loadPortraitCts.Renew();
}

void CommonUserPortraitMediator::Show(const std::string& portraitUrl, std::function<void()> clickEvent,
                                      bool isOnlyShowFirstTexture) {
    // The address may be PortraitUrl() itself.
    std::string url = portraitUrl;
    // This clears the address and the click and renews the token, so the new values have to be set
    // after it.
    ShowDefault();
    _portraitUrl = url;
    _clickEvent = std::move(clickEvent);
    // Without an address the default stays, but the click given is already in force.
    if (url.empty()) return Log::Warning(this, "Show portraitUrl is null or empty!");
    Forget(LoadPortrait(url, isOnlyShowFirstTexture, _loadPortraitCts.Token()));
}

void CommonUserPortraitMediator::ShowAndClickOpenUserPanel(const User& user, bool isOnlyShowFirstTexture) {
    // The user is copied, as the click may come long after this call.
    auto openPanel = [user] { Launcher::Command<OpenUserPanelCommand>()->Execute(WriteJson(user)); };
    Show(user.portrait, openPanel, isOnlyShowFirstTexture);
}

void CommonUserPortraitMediator::ShowDefault() {
    ForgetUser();
    Guard([this] { ShowDefaultPicture(); });
}

void CommonUserPortraitMediator::SetDefault(const std::string& defaultPortraitName,
                                            const std::string& defaultFrameName) {
    if (defaultPortraitName.empty())
        Log::Warning(this, "SetDefault defaultPortraitName is null or empty!");
    else
        View()->DefaultPortrait = Assets::Load<Texture>(defaultPortraitName).Get<Texture>();

    if (defaultFrameName.empty())
        Log::Warning(this, "SetDefault defaultFrameName is null or empty!");
    else if (View()->Frame)
        View()->Frame->SetSprite(Assets::Load<Sprite>(defaultFrameName).Get<Sprite>());
    // This also forgets the current user: the address and the click are gone until the next Show.
    ShowDefault();
}

void CommonUserPortraitMediator::ShowDefaultPicture() {
    auto view = View();
    view->GifPlayer->Clear();
    view->WebpPlayer->Clear();
    view->Portrait->SetTexture(view->DefaultPortrait);
    if (view->Frame) view->Frame->Owner()->SetActive(bool(view->Frame->GetSprite()));

    // The player leaves the rectangle at the size of its frames, and scaled.
    auto rectangle = view->Portrait->GetTransform();
    // Anchors in opposite corners without offsets make the portrait fill its parent at whatever
    // size that has.
    rectangle->SetAnchors({0, 0}, {1, 1});
    rectangle->SetOffsets({}, {});
    rectangle->SetLocalScale({1, 1, 1});
}

// The address is taken by value, since Locate may rewrite it and the coroutine can outlive the
// caller's string.
Task<> CommonUserPortraitMediator::LoadPortrait(std::string url, bool isOnlyShowFirstTexture, CancellationToken token) {
    auto type = Locate(url, isOnlyShowFirstTexture);
    auto pool = LoadBridgeImagePool::Instance();
    Held<Texture> still;
    Held<GifRawImagePlayer::Data> frames;
    switch (type) {
    case EPortraitType::LocalTexture:
        // What a user has in place of an address is no fault of the game.
        if (Assets::Contains(url, typeid(Texture))) still = Assets::Load<Texture>(url).Get<Texture>();
        break;
    case EPortraitType::NetTexture: still = co_await pool->LoadImageFromUrl(url, token, Fit()); break;
    case EPortraitType::Gif: frames = co_await pool->LoadGifFromUrl(url, token, isOnlyShowFirstTexture, Fit()); break;
    case EPortraitType::Webp: frames = co_await pool->LoadWebpFromUrl(url, token, isOnlyShowFirstTexture, Fit()); break;
    }

    // Asked for only after the wait, during which the view may have gone.
    auto view = View();
    if (view && still) view->Portrait->SetTexture(still);
    if (!view || !frames) co_return;
    auto player = type == EPortraitType::Webp ? view->WebpPlayer : view->GifPlayer;
    // The size has to be read before Load, while the rectangle still fills its parent.
    player->SetOriginSize(view->Portrait->GetTransform()->Size());
    // When the player does not take the frames, the default comes back together with its
    // rectangle.
    if (!player->Load(frames, true, 0)) ShowDefaultPicture();
}

} // namespace GameLauncher
