#include "Zorvik/Scripts/Views/ChooseCampView/Panel/MBTITestPanel.h"
#include "GameLauncher/Common/EnumNamed.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "engine/motion/Tweens.h"
#include <array>

namespace Zorvik {

namespace {

struct TestProblem {
    const char* question;
    std::array<const char*, 2> answers;
    std::string_view letters;
};

constexpr std::array<TestProblem, 4> MBTIToProblemMaping{{
    {"031", {"033", "032"}, "EI"},
    {"034", {"035", "036"}, "NS"},
    {"037", {"039", "038"}, "TF"},
    {"040", {"041", "042"}, "PJ"},
}};

} // namespace

void MBTITestPanel::Init(std::function<void(ZorvikDefines::EnumMBTIType)> onResult) {
    _testResultCallBack = std::move(onResult);
    for (int i = 0; i < std::ssize(AnswerButtons); i++) AnswerButtons[i]->OnClick([this, i] { OnAnswerItemClick(i); });
}

void MBTITestPanel::UpdateView() {
    _mbtiResultStr.clear();
    ShowProblem();
}

void MBTITestPanel::OnAnswerItemClick(int answer) {
    _mbtiResultStr += MBTIToProblemMaping.at(_mbtiResultStr.size()).letters.at(answer);
    if (_mbtiResultStr.size() < MBTIToProblemMaping.size()) return ShowProblem();
    _testResultCallBack(EnumNamed<ZorvikDefines::EnumMBTIType>(std::exchange(_mbtiResultStr, {})));
}

void MBTITestPanel::ShowProblem() {
    auto& problem = MBTIToProblemMaping.at(_mbtiResultStr.size());
    ProgressText->SetText(Format("{}/{}", _mbtiResultStr.size() + 1, MBTIToProblemMaping.size()));
    ProblemText->SetText(Game::Text(problem.question));
    for (size_t i = 0; i < problem.answers.size(); i++)
        AnswerTexts[i]->SetText((i == 0 ? "A. " : "B. ") + Game::Text(problem.answers[i]));
    Tweens::Scale(ProblemText, 1, 0.25).From(Vec3::All(0.8f)).SetEase(Ease::OutBack);
}

} // namespace Zorvik
