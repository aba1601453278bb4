/*
 * Loads fonts and emoji from the common package and hands them to the text settings. The medium
 * and heavy fonts come first and stay in two variables of this file, which the getters read. Then
 * the configuration is read, its fonts are loaded one after the other, and the finished list is
 * installed in one go. Font and configuration loads pass through WaitFor, which turns a
 * cancellation into a plain false, so callers just return.
 */
#include "foundation/Fonts/TextFontFallbackLoader.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Strings.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Wait.h"
#include "engine/ui/text/TextSettings.h"
#include "foundation/Log.h"
#include <algorithm>

namespace AOT::TextFontFallbackLoader {
namespace {

constexpr auto MediumFontAddress = "AlibabaPuHuiTi-3-65-Medium";
constexpr auto HeavyFontAddress = "AlibabaPuHuiTi-3-105-Heavy";
constexpr auto ConfigAddress = "FallbackFontConfig";
constexpr auto EmojiAddress = "emoji_pretty15";

Held<Font> mediumFont, heavyFont;

// Runs from Clear and also at the Reset stage, so the two variables don't carry fonts across a
// reset.
void ForgetPlainFonts() { mediumFont = heavyFont = nullptr; }

Held<AssetPackage> CommonPackage() {
    auto package = Assets::FindPackage(Assets::CommonPackage);
    if (!package) throw Error("There is no package " + Assets::CommonPackage);
    return package;
}

// The count of matching addresses becomes the answer: zero is false. Like all that goes through
// CommonPackage, it throws if the package is gone.
bool IsTagged(const std::string& address, std::string_view tag) {
    return std::ranges::count(CommonPackage()->AssetsTagged(tag), address, &AssetInfo::address);
}

// Takes at least a frame. After a cancellation, which it logs with the message, it gives false.
Task<bool> WaitFor(AssetHandle handle, std::string cancelledMessage, CancellationToken token) {
    auto wait = co_await Quiet(Attach(Wait::Until([handle] { return handle.Done(); }, token), token));
    if (!wait.Cancelled) co_return true;
    Log::Error(cancelledMessage);
    // The cancelled wait holds it for another frame, in which the package may go.
    handle.Release();
    co_return false;
}

Task<bool> LoadPlainFonts(CancellationToken token) {
    auto medium = CommonPackage()->LoadAsync<Font>(MediumFontAddress);
    if (!co_await WaitFor(medium, "Load MediumFontCancellation 被取消", token)) co_return false;
    static bool hooked = false;
    // The flag outlives the call and the subscription is detached, so a second load must not
    // subscribe again. The exchange gives false on the first pass only.
    if (!std::exchange(hooked, true)) frame.At(Stage::Reset).Subscribe(ForgetPlainFonts).Detach();
    mediumFont = medium.Get<Font>();
    if (!mediumFont) Log::Error("LoadAndSetGlobalFallbackFonts mediumFont is null");

    // The package is looked up anew after a wait, because it may have gone in the meantime. A
    // missing medium font doesn't get in the way of the heavy one.
    auto heavy = CommonPackage()->LoadAsync<Font>(HeavyFontAddress);
    if (!co_await WaitFor(heavy, "Load HeavyFontCancellation 被取消", token)) co_return false;
    heavyFont = heavy.Get<Font>();
    if (!heavyFont) Log::Error("LoadAndSetGlobalFallbackFonts heavyFont is null");
    co_return true;
}

Task<Held<Font>> LoadFallbackFont(std::string address, CancellationToken token) {
    if (!IsTagged(address, "FontsText")) {
        EngineLog::Error("GetTextAssetInfo is Null:" + address);
        co_return nullptr;
    }
    auto font = CommonPackage()->Load<Font>(address);
    if (!co_await WaitFor(font, "Load FontListCancellation 被取消, Path:" + address, token)) co_return nullptr;
    // A failed load is logged but still returns; the caller leaves out the null that comes of it.
    if (!font.Succeeded()) EngineLog::Error("Text 资源异常:" + address);
    co_return font.Get<Font>();
}

} // namespace

Task<> LoadAndSetGlobalFallbackFonts(CancellationToken token) {
    // Emptied before the first wait, so texts don't keep the former list while loading goes on or
    // if it is cancelled early.
    TextSettings::SetFallbackFonts({});
    if (!co_await LoadPlainFonts(token)) co_return;

    auto config = CommonPackage()->Load<TextAsset>(ConfigAddress);
    if (!co_await WaitFor(config, "Load textListCancellation 被取消", token)) co_return;
    if (!config.Succeeded()) co_return EngineLog::Error("Font configuration file is missing!");

    std::vector<Held<Font>> fonts;
    for (auto& line : Split(config.Get<TextAsset>()->Text(), '\n')) {
        // Splitting at the line feed leaves a carriage return on files with Windows line ends.
        // Trimming removes it, so " second \r" becomes "second" and a lone "\r" counts as empty.
        if (Trim(line).empty()) continue;
        auto font = co_await LoadFallbackFont(std::string(Trim(line)), token);
        // A font listed twice keeps its first place, which sets the order of the fallbacks.
        if (font && !std::ranges::count(fonts, font)) fonts.push_back(font);
    }
    TextSettings::SetFallbackFonts(std::move(fonts));
}

Task<> LoadAndSetDefaultSpriteAsset(CancellationToken) {
    if (!IsTagged(EmojiAddress, "EmojiAssetsText")) co_return EngineLog::Error("加载 Sprite AssetInfo 失败");
    auto emoji = CommonPackage()->Load<SpriteAsset>(EmojiAddress).Get<SpriteAsset>();
    if (!emoji) co_return EngineLog::Error(Format("加载 Sprite Asset 失败：{}", EmojiAddress));
    TextSettings::SetFallbackSpriteAssets({emoji});
}

Held<Font> LoadMediumFont() { return mediumFont; }
Held<Font> HeavyFont() { return heavyFont; }

// The settings and variables let go of the assets before the package unloads them. The package is
// sought without CommonPackage, so clearing doesn't throw when there is none.
void Clear() {
    TextSettings::SetFallbackFonts({});
    TextSettings::SetFallbackSpriteAssets({});
    ForgetPlainFonts();
    if (auto package = Assets::FindPackage(Assets::CommonPackage)) package->UnloadAll();
}

} // namespace AOT::TextFontFallbackLoader
