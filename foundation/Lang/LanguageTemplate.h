#pragma once
#include "engine/scene/Template.h"
#include "foundation/Lang/LanguageAsset.h"

namespace AOT::Lang {

// Has a copy of the language's template as its child. The old one goes only when the new one is there.
class LanguageTemplate : public LanguageAsset {
public:
    LanguageTemplate() : LanguageAsset(typeid(Template)) {}

    FIELDS_OF(LanguageAsset, _obj)

private:
    bool HasTarget() override { return true; }
    std::string AssetName(const std::string& language) override;
    void Show(const Held<Asset>& asset) override;

    Ref<SceneObject> _obj;
};

} // namespace AOT::Lang
