#pragma once
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// Four questions, each of which gives one letter of a camp's name.
class MBTITestPanel : public Component {
public:
    Ref<ZorvUIButton> CloseButton;
    Ref<Text> ProgressText, ProblemText;
    // Two of each.
    std::vector<Ref<ZorvUIButton>> AnswerButtons;
    std::vector<Ref<Text>> AnswerTexts;
    FIELDS(CloseButton, ProgressText, ProblemText, AnswerButtons, AnswerTexts)

    void Init(std::function<void(ZorvikDefines::EnumMBTIType)> onResult);
    // Begins with the first question.
    void UpdateView();

private:
    Task<> OnAnswerItemClick(int answer);
    void ShowProblem();

    std::function<void(ZorvikDefines::EnumMBTIType)> _testResultCallBack;
    std::string _mbtiResultStr;
};

} // namespace Zorvik
