/*
 * Turns lists of steps into the tweens that bring a scenery's pieces in. The helpers for size,
 * scale and place put a piece into its starting pose at once, then give Play a function that makes
 * the tween for one step. All tweens have this component as their target, not the piece, which is
 * how OnDisable can complete them together. The movie stands apart: its load handle is kept from
 * the first entrance until OnDestroy.
 */
#include "Quillmarsh/Scripts/Views/HomeView/StyleShowTween/StyleShowTweenBase.h"
#include "engine/motion/Sequence.h"
#include "kits/svga/SvgaLoadHelper.h"

namespace Quillmarsh {

// The move function is called only while the sequence is being built, so the callers' lambdas may
// capture their locals by reference.
template <class T, class Move> void StyleShowTweenBase::Play(const Steps<T>& steps, double delay, Move move) {
    auto sequence = Sequence::Create(this).AppendInterval(delay);
    for (auto& step : steps) sequence.Append(move(step.to, step.seconds).SetEase(step.ease));
}

void StyleShowTweenBase::Grow(TransformOf piece, const Steps<Vec2>& sizes) {
    piece->SetSize({0, 0});
    Play(sizes, 0, [&](Vec2 size, double seconds) { return Tweens::Resize(piece, size, seconds); });
}

void StyleShowTweenBase::Swell(TransformOf piece, const Steps<float>& scales) {
    piece->SetLocalScale({0, 0, 0});
    Play(scales, 0, [&](float scale, double seconds) { return Tweens::Scale(piece, scale, seconds); });
}

void StyleShowTweenBase::SlideIn(TransformOf piece, float from, const Steps<float>& offsets, double delay) {
    // The resting place is read before the piece is moved, and every step is measured from it: at
    // rest on 100, a start of 169 puts the piece at 269, and a step of -3 takes it to 97. Earlier
    // slides must have been completed by now, or a place in mid-slide would be taken for the rest.
    Vec2 rest = piece->AnchoredPosition();
    piece->SetAnchoredPosition({rest.x + from, rest.y});
    Play(offsets, delay, [&](float by, double seconds) { return Tweens::SlideX(piece, rest.x + by, seconds); });
}

void StyleShowTweenBase::DropIn(TransformOf piece, float from, const Steps<float>& offsets) {
    Vec2 rest = piece->AnchoredPosition();
    piece->SetAnchoredPosition({rest.x, rest.y + from});
    Play(offsets, 0, [&](float by, double seconds) { return Tweens::SlideY(piece, rest.y + by, seconds); });
}

void StyleShowTweenBase::FadeIn(Ref<Graphic> piece, double seconds) {
    Tweens::Fade(piece, 1, seconds).From(0.f).SetTarget(this);
}

void StyleShowTweenBase::Draw(Ref<Image> road, double seconds, Ease ease) {
    Tweens::Fill(road, 1, seconds).From(0.f).SetEase(ease).SetTarget(this);
}

void StyleShowTweenBase::PlayMovie(Ref<Svga::SvgaAtlasPlayer> player, const std::string& movie,
                                   std::optional<float> frameInterval) {
    // A handle means that the load was started by an earlier entrance. If it is still under way,
    // its completion will play the movie, so nothing is done here. The movie's name and the frame
    // interval count only on the first call.
    if (_svgHandle) {
        if (_svgHandle->IsComplete()) player->Play(1);
        return;
    }
    _svgHandle = Svga::SvgaLoadHelper::LoadAssetPackage(Svga::SvgaLoadData::WithAtlas(movie));
    _svgHandle->SetComplete([player, frameInterval](Svga::SvgaLoadHandle& loaded) {
        if (!player->Load(loaded.svgaData.svga, loaded.svgaData.textures)) return;
        if (frameInterval) player->SetFrameInterval(*frameInterval);
        player->Play(1);
    });
}

void StyleShowTweenBase::OnDestroy() {
    if (_svgHandle) _svgHandle->Dispose();
}

} // namespace Quillmarsh
