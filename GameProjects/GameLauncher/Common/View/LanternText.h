#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/motion/Tween.h"
#include "engine/ui/text/Text.h"

namespace GameLauncher {

// A marquee: a text that is wider than its frame runs through it, with a second copy behind the first. The frame is
// the copies' parent, and they are anchored to its left edge.
class LanternText : public Component {
public:
    // All three start from the beginning, at the end of the frame.
    void TryPlayLantern(const std::string& text);
    // Takes these as its copies; the right one gets the left one's colour.
    void TryPlayLantern(const std::string& text, Ref<Text> left, Ref<Text> right);
    void Refresh();

    FIELDS(_leftText, _rightText, _scrollSpeed)

private:
    void Awake() override;
    void OnEnable() override { Refresh(); }
    void OnDisable() override;

    Task<> Restart(CancellationToken token);
    void MovePair(float length, Ref<Text> leading, Ref<Text> following);

    Ref<Text> _leftText, _rightText;
    // Units a second.
    float _scrollSpeed = 30;
    Tween _leftTween, _rightTween;
    CancellationSource _restart;
};

} // namespace GameLauncher
