#pragma once
#include "engine/core/Event.h"
#include "engine/ui/graphics/Image.h"
#include "foundation/FoundationModule.h"

namespace AOT {

// A flip-book: shows its sprites on an image one after the other, whenever it is enabled and has not run to its end.
class ImageFrameAnimate : public Component {
public:
    // With the index of the frame just shown.
    Event<int> FrameChangeEvent;
    // When one that does not loop has stopped on its last frame.
    Event<> FinishEvent;

    Ref<Image> GetImage() const { return _image; }
    void SetSprites(std::vector<Held<Sprite>> sprites) { _sprites = std::move(sprites); }

    // Activates its object and starts from the first frame. Nothing happens without an image or without sprites.
    void Play();
    void Stop(bool isReset = false);
    void ResetFirstFrame();

    FIELDS(_image, _sprites, _delayTime, _isLoop)

private:
    void OnEnable() override { StartTimer(); }
    void OnDisable() override { Stop(); }
    void StartTimer();
    void Step();
    void ShowFrame();

    Ref<Image> _image;
    std::vector<Held<Sprite>> _sprites;
    // Seconds for each frame.
    double _delayTime = 0.01;
    bool _isLoop = false;

    size_t _nextFrame = 0;
    bool _finished = false;
};

} // namespace AOT
