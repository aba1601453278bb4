#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// One answer of a quiz question.
class OptionItem : public Component {
public:
    using OnSubmit = std::function<void(const IM_SongquizAnswerInfo&)>;

    Ref<ZorvUIButton> Button;
    Ref<Image> Bg;
    Held<Sprite> Normal, Correct, Error;
    Ref<Text> Text_Content;
    FIELDS(Button, Bg, Normal, Correct, Error, Text_Content)

    // Only the one who answers can read and tap it. An answer without an id is a blank that does nothing.
    void SetData(bool isMySelf, IM_SongquizAnswerInfo answerInfo, OnSubmit onSubmitCallback);
    const IM_SongquizAnswerInfo& AnswerInfo() const { return _answerInfo; }
    // The others fade.
    void RefreshSelect(int submitAnswerId) { SetFaded(_answerInfo.answerId != submitAnswerId); }
    // Now both can read it, and nobody tap it.
    void RefreshCorrect(int submittedAnswerId, int correctAnswerId);

private:
    void SetFaded(bool isFaded) { Text_Content->SetAlpha(isFaded ? 0.2f : 1); }

    IM_SongquizAnswerInfo _answerInfo;
};

} // namespace Zorvik
