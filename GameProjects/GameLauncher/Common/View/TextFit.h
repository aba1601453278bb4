#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/tasks/Task.h"
#include "engine/ui/text/Text.h"

namespace GameLauncher {

// Sizes its rectangle to the texts in it: a moment after it is shown, and on Refresh.
class BaseTextFit : public Component {
public:
    void Refresh();

    FIELDS(_texts)

protected:
    // The texts are there, and at least one.
    virtual void Fit(const std::vector<Ref<Text>>& texts) = 0;
    // A limit of 0 or less is none.
    static float Limited(float size, float limit) { return limit > 0 ? std::min(size, limit) : size; }

private:
    void Start() override;
    void OnEnable() override { Forget(RefreshAfterLayout()); }
    Task<> RefreshAfterLayout();
    bool FindTexts();

    // All that are below the object, unless set.
    std::vector<Ref<Text>> _texts;
};

// As wide as its texts side by side, each of which gets its preferred width.
class TextFitWidth : public BaseTextFit {
public:
    FIELDS_OF(BaseTextFit, _textWidthOffset, _maxWidth)

private:
    void Fit(const std::vector<Ref<Text>>& texts) override;

    float _textWidthOffset = 0, _maxWidth = -1;
};

// There is one kind of text, so these are one widget.
using BaseTextFitWidth = TextFitWidth;
using TextObjectFitWidth = TextFitWidth;

// As wide as its texts together, then as high as they are together. The texts keep their own rectangles.
class TextObjectFitSize : public BaseTextFit {
public:
    FIELDS_OF(BaseTextFit, _textSizeOffset, _maxSize)

private:
    void Fit(const std::vector<Ref<Text>>& texts) override;

    Vec2 _textSizeOffset, _maxSize{-1, -1};
};

} // namespace GameLauncher
