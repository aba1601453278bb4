/*
 * Puts a copy of the asset under this object, with its scale and anchored position reset. LangKey
 * names the asset in every language; an empty one is logged but still returned.
 */
#include "foundation/Lang/LanguageTemplate.h"
#include "engine/scene/Transform.h"
#include "foundation/Log.h"

namespace AOT::Lang {

std::string LanguageTemplate::AssetName(const std::string&) {
    if (LangKey().empty()) Log::Error(this, Owner()->Name(), " LangKey is null or empty!");
    return LangKey();
}

void LanguageTemplate::Show(const Held<Asset>& asset) {
    Destroy(_obj);
    _obj = asset.As<Template>()->Instantiate(Owner());
    _obj->GetTransform()->SetLocalScale(Vec3::All(1));
    _obj->GetTransform()->SetAnchoredPosition({});
}

} // namespace AOT::Lang
