#pragma once
#include "engine/ui/text/Text.h"
#include "kits/KitsModule.h"

namespace Kesto::Kit::Extension::UGUI {

namespace TextObjectExtension {

// Puts "..." in place of as much of the middle as makes the text fit the x of its size delta.
void MiddleEllipsis(Ref<Text> text);

} // namespace TextObjectExtension

// For trying that out in a layout: shortens the text of its object whenever it has changed.
class TestTextObjectExtension : public Component {
    void Start() override { _text = GetOrAdd<Text>(); }
    void Update() override;

    Ref<Text> _text;
    std::string _lastText;
};

} // namespace Kesto::Kit::Extension::UGUI
