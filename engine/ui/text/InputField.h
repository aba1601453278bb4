#pragma once
#include "engine/ui/controls/Control.h"
#include "engine/ui/text/Text.h"

namespace Engine {

ENUM(InputContent, Standard, Integer, Secret)

// One line of text that the player can edit. A press on a graphic at or below its object gives it the keyboard, and
// selects a number whole, so that typing replaces it. The return key or a press elsewhere takes the keyboard away.
class InputField : public Control, public IFocusHandler {
public:
    // Shows as much of the text as fits, without tags.
    Ref<Text> Label;
    // Enabled while the text is empty; may be absent.
    Ref<Graphic> Placeholder;

    // By typing or by SetText. A text that a handler sets is taken without another report.
    Event<std::string> Changed;
    // The keyboard has gone.
    Event<std::string> EditEnded;

    const std::string& GetText() const { return _text; }
    // What could not be typed is left out.
    void SetText(std::string_view text);
    void SetTextWithoutNotify(std::string_view text);

    // 0 for no limit. A longer text is cut.
    void SetCharacterLimit(int limit);
    // Integer takes digits, and a minus in front. Secret shows a dot for each character.
    void SetContentType(InputContent type);

    bool Focused() const { return bool(_caret); }
    bool Selected() const override { return Focused(); }
    void Focus();
    void Unfocus();
    // The number of characters before the caret.
    void SetCaretPosition(int position);

    FIELDS_OF(Control, Label, Placeholder, _text, _characterLimit, _contentType)

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnRectSizeChanged() override { Show(); }

private:
    using Characters = std::vector<std::string>;

    void OnPointerDown(const PointerEvent& event) override;
    void OnSelect() override;
    void OnUpdateSelected() override;
    void OnDeselect() override;

    // Puts in what is allowed at `position`, which moves along.
    void Insert(Characters& characters, int& position, std::string_view typed) const;
    // Whether what has just been typed takes the place of a selected text.
    bool ReplacesSelection() const;
    void Store(const Characters& characters, int caretPosition);
    void Report(const std::string& before);
    void Show();
    void ShowCaret();

    std::string _text;
    int _characterLimit = 0;
    InputContent _contentType = InputContent::Standard;

    Ref<Graphic> _caret;
    int _caretPosition = 0, _firstShown = 0;
    double _blinkStart = 0;
    bool _reporting = false, _hasJustBegun = false, _isWholeSelected = false;
};

} // namespace Engine
