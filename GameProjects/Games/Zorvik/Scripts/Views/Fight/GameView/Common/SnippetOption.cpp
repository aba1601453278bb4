/*
 * Stores a snippet and fills the texts and the click handler that its kinds of option share.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/Common/SnippetOption.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/core/Strings.h"

namespace Zorvik {

void SnippetOption::ShowSnippet(const IM_SingSnippetInfo& data, std::function<void()> clickEvent) {
    _data = data;
    Get<ZorvUIButton>()->OnClick(std::move(clickEvent));
    _songInfoText->SetText(data.snippet.GetSongInfoText());

    auto lines = Split(data.GetRuleLyricText(), '\n');
    // Makes it exactly two: a missing line becomes empty and a third is dropped, so both indexes
    // below are valid.
    lines.resize(2);
    _songLyricText1->SetText(lines[0]);
    _songLyricText2->SetText(lines[1]);

    auto tip = data.GetRuleTipText();
    _songRuleTipBg->SetActive(!tip.empty());
    _songRuleTip->SetText(tip);
}

} // namespace Zorvik
