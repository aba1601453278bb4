/*
 * Switches the home's scenery and animates the level label on the start key. Both label methods go
 * through ShowLevel, which kills running tweens and restores full alpha, zero offset and unit
 * scale. A change therefore starts from a known pose, however far the one before it had come.
 */
#include "Quillmarsh/Scripts/Views/HomeView/HomeView.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

void HomeView::ShowScenery(StyleType style) {
    // Ids count from 1 in the order of the children, so style 2 shows the second child and
    // switches the others off. A style without a matching child leaves none on.
    for (int id = 1; auto& scenery : StyleBG->Children()) scenery->SetActive(id++ == int(style));
}

void HomeView::ShowLevel(const std::string& label) {
    Tweens::Kill(Text_Level);
    Text_Level->SetText(label);
    Text_Level->SetAlpha(1);
    Text_Level->GetTransform()->SetAnchoredPosition({0, 0});
    Text_Level->GetTransform()->SetLocalScale({1, 1, 1});
}

Task<> HomeView::ShowLevelChange(bool isHaveLastLevel, CancellationToken token, const std::string& showLevelStr) {
    auto label = Text_Level;
    // With a last level, the text that shows now is set again so that it can fly out. Otherwise
    // the new text is there from the start.
    ShowLevel(isHaveLastLevel ? std::string(label->GetText()) : showLevelStr);
    auto change = Sequence::Create(label);
    if (isHaveLastLevel) {
        change.Append(Tweens::SlideY(label, 60, 0.15).SetEase(Ease::OutCubic))
            .Join(Tweens::Fade(label, 0, 0.15).SetEase(Ease::OutCubic));
    }
    // The text is swapped by the first update of the rise, after the old label has faded, and the
    // alpha that the fade left at 0 is put back. The string is captured by value because this
    // function returns before the sequence has played.
    auto rise = [label, showLevelStr](float y) {
        label->SetText(showLevelStr);
        label->SetAlpha(1);
        label->GetTransform()->SetAnchoredPosition({0, y});
    };
    return change.Append(Tweens::Value(label, -38.f, 0, 0.3, rise).SetEase(Ease::OutCubic))
        .Append(Tweens::Scale(label, 1.3f, 0.2).SetEase(Ease::OutCubic))
        .Append(Tweens::Scale(label, 1, 0.2).SetEase(Ease::OutCubic))
        .Wait(token, OnCancel::Finish);
}

} // namespace Quillmarsh
