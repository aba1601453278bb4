/*
 * Picks size and squeeze by whether every character of the word takes a single byte.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/WordLabel.h"
#include "engine/core/Strings.h"

namespace Quillmarsh {

void ShowWord(Ref<Text> label, const std::string& word) {
    constexpr float Room = 70;
    bool isInLetters = ToCodePoints(word).size() == word.size();
    float squeeze = !isInLetters ? 1 : word.size() < 5 ? 0.92f : 0.8f;
    label->SetText(word);
    label->SetFontSize(isInLetters ? 32 : 42);
    // The box widens by what the scale takes away: 70 / 0.8 = 87.5, which is drawn 70 wide.
    label->GetTransform()->SetSize({Room / squeeze, label->GetTransform()->Size().y});
    label->GetTransform()->SetLocalScale({squeeze, 1, 1});
}

} // namespace Quillmarsh
