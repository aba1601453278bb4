#include "Zorvik/Scripts/Views/ChooseCampView/Panel/MBTITestPanel.h"
#include "GameLauncher/Common/EnumNamed.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Wait.h"
#include "engine/ui/input/Pointers.h"
#include <array>

namespace Zorvik {

namespace {

// The letters that the answers to each question add to the camp's name.
constexpr std::array<std::string_view, LanguageKey::Questions.size()> MBTIToProblemMaping{"EI", "NS", "TF", "PJ"};

} // namespace

void MBTITestPanel::Init(std::function<void(ZorvikDefines::EnumMBTIType)> onResult) {
    _testResultCallBack = std::move(onResult);
    for (int i = 0; i < std::ssize(AnswerButtons); i++)
        AnswerButtons[i]->OnClickAwait([this, i] { return OnAnswerItemClick(i); });
}

void MBTITestPanel::UpdateView() {
    _mbtiResultStr.clear();
    ShowProblem();
}

Task<> MBTITestPanel::OnAnswerItemClick(int answer) {
    _mbtiResultStr += MBTIToProblemMaping.at(_mbtiResultStr.size()).at(answer);
    if (_mbtiResultStr.size() < MBTIToProblemMaping.size())
        ShowProblem();
    else
        _testResultCallBack(EnumNamed<ZorvikDefines::EnumMBTIType>(std::exchange(_mbtiResultStr, {})));
    // The key then answers the next question, which is not for the second tap of a double tap.
    return Wait::RealSeconds(Pointers::DoubleTapSeconds, Token());
}

void MBTITestPanel::ShowProblem() {
    auto& [question, answers] = LanguageKey::Questions.at(_mbtiResultStr.size());
    ProgressText->SetText(Format("{}/{}", _mbtiResultStr.size() + 1, MBTIToProblemMaping.size()));
    ProblemText->SetText(Game::Text(question));
    for (size_t i = 0; i < answers.size(); i++)
        AnswerTexts[i]->SetText((i == 0 ? "A. " : "B. ") + Game::Text(answers[i]));
    Tweens::Scale(ProblemText, 1, 0.25).From(Vec3::All(0.8f)).SetEase(Ease::OutBack);
}

} // namespace Zorvik
