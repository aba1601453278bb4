/*
 * Writes the model's acorns into the bar and fits its width to them, while the count-up changes
 * the text alone.
 */
#include "Quillmarsh/Scripts/Views/Common/AcornBar/AcornBarMediator.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Scripts/Views/Common/CountUp.h"

namespace Quillmarsh {

void AcornBarMediator::OnLoaded() {
    Keep(UserGameModel::Ins()->Acorn.Subscribe([this](int64_t acorns) { ShowAcorn(acorns); }));
    OnClick(View()->Btn_Acorn, [this] { OnClickAcornBtn(); });
}

void AcornBarMediator::ShowAcorn(int64_t acorns) {
    constexpr float BesideText = 120.62f, MinWidth = 210;
    auto view = View();
    view->Text_Acorn->SetText(std::to_string(acorns));
    // Measured after the text is set, so that the width is that of the new number: a text 100 wide
    // gives 220.62, one of 60 the minimum, 210.
    float width = std::max(view->Text_Acorn->PreferredWidth() + BesideText, MinWidth);
    view->ParentRect->SetSize({width, view->ParentRect->Size().y});
}

Task<> AcornBarMediator::ShowNumberTween(int64_t current, int64_t target, CancellationToken token) {
    auto text = View()->Text_Acorn;
    return CountUp(text, current, target, [text](int64_t acorns) { text->SetText(std::to_string(acorns)); }, token);
}

void AcornBarMediator::OnClickAcornBtn() {
    if (OnClickBtnEvent) OnClickBtnEvent();
}

} // namespace Quillmarsh
