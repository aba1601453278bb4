/*
 * Starts tweens that move one value of a component from what it is now to a given end. Member
 * joins a getter and a setter into the two closures that To takes, and the component itself goes
 * along as To's first argument, by which Kill finds the tween later. The material variant builds
 * its closures by hand, since its value is picked by a property name.
 */
#include "engine/motion/Tweens.h"
#include "engine/scene/audio/AudioSource.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Engine::Tweens {

namespace {

// C and T are each deduced from several arguments, which must agree exactly: getter and setter
// have to be declared in C itself, not in a base, and take and return plain values, not
// references.
template <class C, class T> Tween Member(Ref<C> part, T (C::*get)() const, void (C::*set)(T), T end, double seconds) {
    return To(part, [=] { return (*part.*get)(); }, [=](T value) { (*part.*set)(value); }, end, seconds);
}

} // namespace

Tween Fade(Ref<CanvasGroup> group, float alpha, double seconds) {
    return Member(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, alpha, seconds);
}

Tween Fade(Ref<Graphic> graphic, float alpha, double seconds) {
    return Member(graphic, &Graphic::Alpha, &Graphic::SetAlpha, alpha, seconds);
}

Tween Tint(Ref<Graphic> graphic, Color end, double seconds) {
    return Member(graphic, &Graphic::GetColor, &Graphic::SetColor, end, seconds);
}

Tween Fill(Ref<Image> image, float amount, double seconds) {
    return Member(image, &Image::FillAmount, &Image::SetFillAmount, amount, seconds);
}

Tween FontSize(Ref<Text> text, float end, double seconds) {
    return Member(text, &Text::FontSize, &Text::SetFontSize, end, seconds);
}

Tween SliderValue(Ref<Slider> slider, float end, double seconds) {
    return Member(slider, &Slider::Value, &Slider::SetValue, end, seconds);
}

Tween Volume(Ref<AudioSource> source, float end, double seconds) {
    return Member(source, &AudioSource::Volume, &AudioSource::SetVolume, end, seconds);
}

Tween MaterialFloat(Held<Material> material, std::string property, float end, double seconds) {
    // Not held, so that the tween ends with the material's last user.
    Material* raw = material.get();
    // The closures carry only the raw pointer, so ending the tween in time rests on the material
    // being passed here as the first argument.
    return To(
        material, [=] { return raw->GetFloat(property); }, [=](float value) { raw->SetFloat(property, value); }, end,
        seconds);
}

} // namespace Engine::Tweens
