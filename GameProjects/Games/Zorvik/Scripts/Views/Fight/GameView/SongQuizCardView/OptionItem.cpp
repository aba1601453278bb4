/*
 * Shows one quiz answer, first as a choice through SetData and then as a result through
 * RefreshCorrect, which relies on the answer stored before.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/OptionItem.h"

namespace Zorvik {

void OptionItem::SetData(bool isMySelf, IM_SongquizAnswerInfo answerInfo, OnSubmit onSubmitCallback) {
    _answerInfo = std::move(answerInfo);
    Text_Content->SetText(isMySelf ? _answerInfo.text : "*********");
    SetFaded(!isMySelf);
    Bg->SetSprite(Normal);
    Button->SetEnable(isMySelf);
    Button->OnClick([this, onSubmitCallback] {
        if (_answerInfo.answerId >= 1) onSubmitCallback(_answerInfo);
    });
}

void OptionItem::RefreshCorrect(int submittedAnswerId, int correctAnswerId) {
    bool isCorrect = _answerInfo.answerId == correctAnswerId, isSubmitted = _answerInfo.answerId == submittedAnswerId;
    Button->SetEnable(false);
    Text_Content->SetText(_answerInfo.text);
    SetFaded(!isCorrect && !isSubmitted);
    // Correct is tested first. With 2 submitted and 3 correct, 2 shows Error, 3 shows Correct and
    // the rest fade.
    Bg->SetSprite(isCorrect ? Correct : isSubmitted ? Error : Normal);
}

} // namespace Zorvik
