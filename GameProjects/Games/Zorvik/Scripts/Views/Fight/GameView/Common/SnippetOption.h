#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// A snippet on offer: its song, its first two lines, and the moon's rule. The layout part of this name fills it.
class SnippetOption : public Component {
public:
    const IM_SingSnippetInfo& Data() const { return _data; }
    int SnippetId() const { return _data.snippet.snippetId; }

    FIELDS(_songInfoText, _songLyricText1, _songLyricText2, _songRuleTipBg, _songRuleTip, _selectBg)

protected:
    void ShowSnippet(const IM_SingSnippetInfo& data, std::function<void()> clickEvent);

    Ref<SceneObject> _selectBg;

private:
    Ref<Text> _songInfoText, _songLyricText1, _songLyricText2, _songRuleTip;
    Ref<SceneObject> _songRuleTipBg;
    IM_SingSnippetInfo _data;
};

} // namespace Zorvik
