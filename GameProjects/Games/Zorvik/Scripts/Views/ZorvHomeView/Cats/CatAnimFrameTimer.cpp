/*
 * Turns uneven frame times into even steps of one shared frame number, then tells each registered
 * sheet to redraw.
 */
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/CatAnimFrameTimer.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/CatUVAnim.h"
#include "engine/tasks/Frame.h"
#include <algorithm>

namespace Zorvik {

void CatAnimFrameTimer::RegisterAnim(Ref<CatUVAnim> anim) {
    if (anim && !std::ranges::count(_catUVAnimList, anim)) _catUVAnimList.push_back(anim);
}

void CatAnimFrameTimer::UnregisterAnim(Ref<CatUVAnim> anim) { std::erase(_catUVAnimList, anim); }

void CatAnimFrameTimer::Update() {
    std::erase_if(_catUVAnimList, [](auto& anim) { return !anim; });
    if (_catUVAnimList.empty()) return;
    double frameDuration = 1.0 / std::max(1, TargetFps);
    _accumulator += frame.DeltaTime();
    // At 30 steps a second, a frame of 0.2 s owes six. Four run, and the rest is dropped below.
    for (int step = 0; step < MaxStepPerUpdate && _accumulator >= frameDuration; ++step) {
        _accumulator -= frameDuration;
        Advance();
    }
    if (_accumulator >= frameDuration) _accumulator = 0;
}

void CatAnimFrameTimer::Advance() {
    int count = WidthBit * HeightBit;
    if (count < 1) return;
    // Adding count - 1 steps back without going negative: with 16 frames, 0 becomes 15.
    CurFrame = (CurFrame + (IsForwardAnim ? 1 : count - 1)) % count;
    // A sheet must not register or unregister in this call, as that would change the list under
    // the loop.
    for (auto& anim : _catUVAnimList) anim->OnUVAnimUpdateView();
}

} // namespace Zorvik
