#pragma once
#include "engine/ui/text/Text.h"
#include "foundation/Lang/LanguageBehaviour.h"

namespace AOT::Lang {

// Shows the key's text, or the key when there is none.
class LanguageText : public LanguageBehaviour {
public:
    Ref<Text> GetText() const { return OrOwn(_target); }
    void SetText(Ref<Text> text) { Change(_target, text); }
    // Gives the text its preferred size on the axes on which the parent's row or column expands its children.
    bool LayoutPreferred() const { return _layoutPreferred; }
    void SetLayoutPreferred(bool preferred) { Change(_layoutPreferred, preferred); }

    FIELDS_OF(LanguageBehaviour, _target, _layoutPreferred)

private:
    void OnLanguageChanged(const std::string& language) override;

    Ref<Text> _target;
    bool _layoutPreferred = false;
};

} // namespace AOT::Lang
