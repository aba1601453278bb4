/*
 * Turns a key and a language into an address, loads the asset there and passes it to the subclass
 * to show. The handle remembers the address last asked for, which prevents repeated loads and also
 * ends the fallback.
 */
#include "foundation/Lang/LanguageAsset.h"
#include "engine/assets/Assets.h"
#include "foundation/Lang/Languages.h"

namespace AOT::Lang {

// With translation, the key "hello" in "zh" gives "你好", and so the address "zh_你好".
std::string LanguageAsset::AssetName(const std::string& language) {
    return NeedTranslate ? Languages::Instance()->GetWith(LangKey(), language) : LangKey();
}

void LanguageAsset::OnLanguageChanged(const std::string& language) {
    auto name = HasTarget() ? AssetName(language) : "";
    auto address = language + "_" + name;
    // An empty name means no target or no key. An equal address is already loaded, on its way or
    // has failed.
    if (name.empty() || _handle.Address() == address) return;

    _handle.Release();
    auto load = _handle = AsyncLoad ? Assets::LoadAsync(address, _assetType) : Assets::Load(address, _assetType);
    // Releasing the handle ends the subscription.
    load.OnCompleted([this](const AssetHandle& done) { OnLoadComplete(done.Get()); }).Detach();
}

// A failure tries the default language. If that fails too, the retry asks for the address the
// handle already has and stops: "ja_missing", "zh_missing", end.
void LanguageAsset::OnLoadComplete(const Held<Asset>& asset) {
    if (!asset)
        OnLanguageChanged(Languages::GetDefaultLanguageStr());
    else if (!IsDestroyed() && HasTarget())
        Show(asset);
}

} // namespace AOT::Lang
