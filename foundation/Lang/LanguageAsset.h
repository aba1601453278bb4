#pragma once
#include "engine/assets/AssetHandle.h"
#include "foundation/Lang/LanguageBehaviour.h"

namespace AOT::Lang {

// Shows the asset at the address "language_name", as in "zh_btn_start". Where a language has none, the default
// language's stands in; without that too, what is shown stays.
class LanguageAsset : public LanguageBehaviour {
public:
    // Off, the asset is there when the language has changed.
    bool AsyncLoad = true;
    // The name is the key's text in that language, instead of the key.
    bool NeedTranslate = false;

    FIELDS_OF(LanguageBehaviour, AsyncLoad, NeedTranslate)

protected:
    explicit LanguageAsset(const std::type_info& assetType) : _assetType(assetType) {}

    // False when there is nothing to show it on.
    virtual bool HasTarget() = 0;
    virtual std::string AssetName(const std::string& language);
    virtual void Show(const Held<Asset>& asset) = 0;

    void ForgetAsset() { _handle.Release(); }
    void OnDestroy() override { ForgetAsset(); }

private:
    void OnLanguageChanged(const std::string& language) final;
    void OnLoadComplete(const Held<Asset>& asset);

    const std::type_info& _assetType;
    AssetHandle _handle;
};

} // namespace AOT::Lang
