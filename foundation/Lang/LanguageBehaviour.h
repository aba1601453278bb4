#pragma once
#include "engine/scene/Component.h"
#include "foundation/FoundationModule.h"

namespace AOT::Lang {

// Keeps something visible in the language of the running game, while it is enabled and had a key when it became so.
class LanguageBehaviour : public Component {
public:
    const std::string& LangKey() const { return _langKey; }
    void SetLangKey(std::string key) { Change(_langKey, std::move(key)); }

    FIELDS(_langKey)

protected:
    virtual void OnLanguageChanged(const std::string& language) = 0;

    void OnEnable() override;
    void OnDisable() override { _following.Dispose(); }

    // Stores a setting; a new value shows at once if the component is running.
    template <class T> void Change(T& field, T value) {
        if (field == value) return;
        field = std::move(value);
        if (ActiveAndEnabled()) Apply();
    }
    // The target that the layout has named, else the one on the same object.
    template <class T> Ref<T> OrOwn(Ref<T> target) const { return target ? target : Get<T>(); }

private:
    void Apply();

    std::string _langKey;
    Subscription _following;
};

} // namespace AOT::Lang
