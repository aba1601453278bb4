#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/Image.h"
#include "kits/svga/SvgaAtlasPlayer.h"
#include "kits/svga/SvgaLoadHandle.h"

namespace Quillmarsh {

namespace Svga = AOT::SvgaAtlasPlayer;

// The entrance of a style's scenery. It plays whenever the object is switched on, and switching that off completes it,
// so that every piece rests where the layout has put it.
class StyleShowTweenBase : public Component {
protected:
    template <class T> struct Step {
        T to;
        double seconds;
        Ease ease = Ease::InOutQuad;
    };
    template <class T> using Steps = std::vector<Step<T>>;
    static constexpr Ease Out = Ease::OutQuad;

    virtual void ShowTween() = 0;

    // Each of these starts at once and runs beside the others.
    // From nothing through these sizes, or scales.
    void Grow(TransformOf piece, const Steps<Vec2>& sizes);
    void Swell(TransformOf piece, const Steps<float>& scales);
    // From so far beside, or above, its place through these distances from it.
    void SlideIn(TransformOf piece, float from, const Steps<float>& offsets, double delay = 0);
    void DropIn(TransformOf piece, float from, const Steps<float>& offsets);
    void FadeIn(Ref<Graphic> piece, double seconds);
    void Draw(Ref<Image> road, double seconds, Ease ease = Ease::OutQuad);
    // Plays the scenery's one movie, which is loaded the first time.
    void PlayMovie(Ref<Svga::SvgaAtlasPlayer> player, const std::string& movie,
                   std::optional<float> frameInterval = {});

private:
    void OnEnable() override { ShowTween(); }
    void OnDisable() override { Tweens::Complete(this); }
    void OnDestroy() override;

    template <class T, class Move> void Play(const Steps<T>& steps, double delay, Move move);

    Held<Svga::SvgaLoadHandle> _svgHandle;
};

} // namespace Quillmarsh
