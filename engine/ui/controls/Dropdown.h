#pragma once
#include "engine/ui/controls/RecyclingList.h"
#include "engine/ui/text/Text.h"

namespace Engine {

// One of several texts. A click opens their list above all else; a click on one of them or beside the list closes it.
class Dropdown : public Control, public IClickHandler {
public:
    Event<int> ValueChanged;
    // Shows the chosen option.
    Ref<Text> Caption;
    // An inactive list at the place where a copy of it opens, at the greatest height that this may have. Its template
    // is a Button with a Text on it or below it.
    Ref<RecyclingList> List;

    const std::vector<std::string>& Options() const { return _options; }
    // Closes the list, and silently keeps the value among the options.
    void SetOptions(std::vector<std::string> options);
    // The index of the chosen option; 0 while there are none.
    int Value() const { return _value; }
    void SetValue(int index);
    void SetValueWithoutNotify(int index);

    bool IsOpen() const { return bool(_curtain); }
    void Open();
    void Close() { Destroy(_curtain); }

    FIELDS_OF(Control, Caption, List, _options, _value)

private:
    void OnEnable() override;
    void OnDisable() override;
    void OnPointerClick(const PointerEvent&) override;
    Ref<ListCell> FillRow(RecyclingList& list, int index);

    std::vector<std::string> _options;
    int _value = 0;
    // Covers the canvas while the list is open, and holds it.
    Ref<SceneObject> _curtain;
};

} // namespace Engine
