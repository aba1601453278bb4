/*
 * Steps through the sprites on a timer, with _nextFrame as the one to show next and _finished
 * keeping a completed run from starting again when enabled.
 */
#include "foundation/UI/ImageFrameAnimate.h"
#include "foundation/Common/TimerManager.h"

namespace AOT {

void ImageFrameAnimate::Play() {
    if (!_image || _sprites.empty()) return;
    // Shows the first frame at once and clears _finished, or StartTimer would do nothing.
    Stop(true);
    Owner()->SetActive(true);
    StartTimer();
}

void ImageFrameAnimate::Stop(bool isReset) {
    TimerManager::UnRegister(this);
    if (isReset) ResetFirstFrame();
}

void ImageFrameAnimate::ResetFirstFrame() {
    _nextFrame = 0;
    _finished = false;
    ShowFrame();
}

void ImageFrameAnimate::StartTimer() {
    if (ActiveAndEnabled() && !_finished) TimerManager::Register(this, _delayTime, [this] { Step(); }, false);
}

void ImageFrameAnimate::Step() {
    ShowFrame();
    // Of three sprites, the last leaves _nextFrame at 3, which ends the run.
    if (_isLoop || _sprites.empty() || _nextFrame < _sprites.size()) return;
    _finished = true;
    Stop();
    FinishEvent();
}

void ImageFrameAnimate::ShowFrame() {
    if (_isLoop && _nextFrame >= _sprites.size()) _nextFrame = 0;
    if (!_image || _nextFrame >= _sprites.size()) return;
    _image->SetSprite(_sprites[_nextFrame]);
    FrameChangeEvent(int(_nextFrame++));
}

} // namespace AOT
