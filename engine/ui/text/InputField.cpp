/*
 * Edits one line of text, which is split into characters for each change and joined again. Typing,
 * SetText and caret moves all pass through Store, which clamps the caret and has Show pick the
 * stretch that fits the label. Report follows Store, because a handler may set the text again or
 * destroy the field. The caret object is also the mark of focus: OnSelect makes it,
 * OnUpdateSelected works the keys while it exists, and OnDeselect removes it.
 */
#include "engine/ui/text/InputField.h"
#include "engine/core/Strings.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/input/Input.h"
#include "engine/ui/input/Pointers.h"
#include "engine/ui/text/Unicode.h"
#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

constexpr float CaretWidth = 3;
constexpr double BlinkSeconds = 1;

// Works by clusters, so an emoji with its skin tone is one character for the caret and the limit.
// Clusters that begin with a control character, such as a newline, are dropped.
std::vector<std::string> SplitCharacters(std::string_view text) {
    std::u32string codes = ToCodePoints(text);
    std::vector<std::string> characters;
    for (size_t start = 0, end; start < codes.size(); start = end) {
        end = Unicode::ClusterEnd(codes, start);
        if (codes[start] >= U' ' && codes[start] != 0x7F)
            characters.push_back(ToUtf8(codes.substr(start, end - start)));
    }
    return characters;
}

bool FitsInteger(const std::vector<std::string>& characters, int position, std::string_view added) {
    // Nothing may go in front of a minus, so at position 0 of "-5" even a digit is refused.
    if (position == 0 && !characters.empty() && characters[0] == "-") return false;
    return added == "-" ? position == 0 : added.size() == 1 && added[0] >= '0' && added[0] <= '9';
}

} // namespace

void InputField::SetText(std::string_view text) {
    std::string before = _text;
    SetTextWithoutNotify(text);
    Report(before);
}

void InputField::SetTextWithoutNotify(std::string_view text) {
    Characters characters;
    int end = 0;
    Insert(characters, end, text);
    // Setting the text that is already there leaves the caret in place; a new text puts it at the
    // end.
    Store(characters, Join(characters, "") == _text ? _caretPosition : end);
}

void InputField::SetCharacterLimit(int limit) {
    _characterLimit = limit;
    // Passing the text through Insert again cuts what the new limit forbids and reports any
    // change.
    SetText(_text);
}

void InputField::SetContentType(InputContent type) {
    _contentType = type;
    SetText(_text);
}

void InputField::Focus() {
    if (!Reacts()) return;
    Pointers::Select(Owner());
    // It may have been selected while it did not react.
    OnSelect();
}

void InputField::Unfocus() {
    if (Focused() && Pointers::Selected() == Owner()) Pointers::Select(nullptr);
    // A field that is being switched off is sent no events any more.
    OnDeselect();
}

void InputField::SetCaretPosition(int position) {
    _isWholeSelected = false;
    Store(SplitCharacters(_text), position);
}

void InputField::OnEnable() {
    Control::OnEnable();
    Show();
}

void InputField::OnDisable() {
    Control::OnDisable();
    Unfocus();
}

void InputField::OnPointerDown(const PointerEvent& event) {
    Focus();
    // The press that begins leaves the text selected.
    if (std::exchange(_hasJustBegun, false) && _isWholeSelected) return;
    auto point = Focused() && Label ? event.PositionIn(*Label->GetTransform()) : std::nullopt;
    if (!point) return;
    int shown = 0;
    while (shown < Label->CharacterCount() && (Label->CaretAt(shown).x + Label->CaretAt(shown + 1).x) / 2 < point->x)
        ++shown;
    // The label counts from its first shown character, the caret from the start of the whole text.
    SetCaretPosition(_firstShown + shown);
}

void InputField::OnSelect() {
    if (Focused() || !Reacts() || !Label) return;
    _caret = SceneObject::Create("Caret", Label->Owner())->Add<Image>();
    _caret->SetRaycastTarget(false);
    _caret->SetColor(Label->GetColor());
    // Before a press has placed the caret, what is shown must stay under the finger.
    SetCaretPosition(_firstShown + Label->CharacterCount());
    _hasJustBegun = true;
    _isWholeSelected = _contentType == InputContent::Integer && !_text.empty();
    ShowState();
}

void InputField::OnUpdateSelected() {
    if (!Focused() || !Reacts()) return Unfocus();
    // Set by OnSelect, this lasts until the first update, so that later presses place the caret.
    _hasJustBegun = false;
    ShowCaret();
    if (Input::TypedText().empty() && Input::KeysDown().empty()) return;

    std::string before = _text;
    Characters characters = SplitCharacters(_text);
    int caret = _caretPosition;
    if (_isWholeSelected && ReplacesSelection()) {
        _isWholeSelected = false;
        characters.clear();
        caret = 0;
    }
    Insert(characters, caret, Input::TypedText());
    for (KeyCode key : Input::KeysDown()) {
        int count = int(characters.size());
        if (key == KeyCode::Backspace && caret > 0) characters.erase(characters.begin() + --caret);
        if (key == KeyCode::Delete && caret < count) characters.erase(characters.begin() + caret);
        if (key == KeyCode::LeftArrow) caret = std::max(caret - 1, 0);
        if (key == KeyCode::RightArrow) caret = std::min(caret + 1, count);
        if (key == KeyCode::Home) caret = 0;
        if (key == KeyCode::End) caret = count;
    }
    // Moving the caret gives up the selection. A refused letter moves nothing and so keeps it.
    _isWholeSelected &= caret == _caretPosition;
    Store(characters, caret);
    Report(before);
    // A handler run by Report may have destroyed the field.
    if (!IsDestroyed() && Input::KeyWentDown(KeyCode::Return)) Unfocus();
}

void InputField::OnDeselect() {
    // Unfocus calls this even if the deselection has already done so; without a caret there is
    // nothing more to end.
    if (!Focused()) return;
    // The caret is cleared first, so that Show and the handlers of EditEnded find the field
    // without focus.
    Destroy(std::exchange(_caret, nullptr)->Owner());
    Show();
    ShowState();
    EditEnded(_text);
}

// Letters typed into a number change nothing.
bool InputField::ReplacesSelection() const {
    // Tries the typed text on an empty list, as if the selection were gone. A minus then counts
    // even if the old number begins with one.
    Characters replacement;
    int end = 0;
    Insert(replacement, end, Input::TypedText());
    return end > 0 || Input::KeyWentDown(KeyCode::Backspace) || Input::KeyWentDown(KeyCode::Delete);
}

void InputField::Insert(Characters& characters, int& position, std::string_view typed) const {
    for (std::string& character : SplitCharacters(typed)) {
        // A full list ends the loop, while a refused character is only skipped. As an Integer with
        // a limit of 2, "5x-67" becomes "56": x and the minus are skipped, and 7 finds no room.
        if (_characterLimit > 0 && std::ssize(characters) >= _characterLimit) return;
        if (_contentType == InputContent::Integer && !FitsInteger(characters, position, character)) continue;
        characters.insert(characters.begin() + position++, std::move(character));
    }
}

void InputField::Store(const Characters& characters, int caretPosition) {
    _text = Join(characters, "");
    // An accent typed after its letter has become one character with it.
    _caretPosition = std::clamp(caretPosition, 0, int(SplitCharacters(_text).size()));
    // Restarting the blink shows the caret at once after each key or press.
    _blinkStart = frame.RealTime();
    Show();
}

void InputField::Report(const std::string& before) {
    // A handler's own SetText stores its text but stops here, so handlers cannot call each other
    // without end.
    if (_text == before || _reporting) return;
    _reporting = true;
    Changed(_text);
    _reporting = false;
}

void InputField::Show() {
    if (Placeholder) Placeholder->SetEnabled(_text.empty());
    if (!Label) return;
    Label->SetRichTextEnabled(false);
    Label->SetWraps(false);

    Characters characters = SplitCharacters(_text);
    // One dot for each character keeps the caret's positions the same for both.
    if (_contentType == InputContent::Secret) characters.assign(characters.size(), "•");
    auto piece = [&](int first, int end) { return Join({characters.begin() + first, characters.begin() + end}, ""); };
    float room = Label->LocalRect().width;
    // A label without a width yet takes the whole text.
    auto fits = [&](int first, int end) { return room <= 0 || Label->PreferredSize(piece(first, end)).x <= room; };

    // Outwards from the caret: back to where the label began before, on to the right, then further back.
    int first = Focused() ? _caretPosition : 0, end = first;
    while (first > _firstShown && fits(first - 1, end)) --first;
    while (end < std::ssize(characters) && fits(first, end + 1)) ++end;
    while (first > 0 && fits(first - 1, end)) --first;
    // Remembered so that the view moves only when it must. With room for four of seven characters
    // and the caret at the end, it starts at 3; a step left to 6 still reaches back to 3, and Home
    // brings it to 0.
    _firstShown = first;
    Label->SetText(piece(first, end));
    ShowCaret();
}

void InputField::ShowCaret() {
    if (!_caret || !Label) return;
    Rect line = Label->CaretAt(_caretPosition - _firstShown);
    if (_isWholeSelected) {
        // The caret grows over the text, which shows through.
        float start = Label->CaretAt(0).x;
        _caret->GetTransform()->SetSize({line.x + line.width - start, line.height});
        _caret->GetTransform()->SetLocalPosition({(start + line.x + line.width) / 2, line.Center().y, 0});
        return _caret->SetAlpha(0.25f);
    }
    _caret->GetTransform()->SetSize({CaretWidth, line.height * 1.1f});
    _caret->GetTransform()->SetLocalPosition(Vec3::From(line.Center()));
    // Visible for the first half of each period.
    _caret->SetAlpha(std::fmod(frame.RealTime() - _blinkStart, BlinkSeconds) < BlinkSeconds / 2 ? 1 : 0);
}

} // namespace Engine
