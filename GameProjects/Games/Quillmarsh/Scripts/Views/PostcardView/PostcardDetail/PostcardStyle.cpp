/*
 * Fills in and shows the address side of one postcard design. SetAddress writes the sender or
 * receiver, with general words where none is known. ShowAddress sets the final look at once, and
 * FadeAddress builds on it to animate there. The address lines show exactly when the user's
 * details don't.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardDetail/PostcardStyle.h"
#include "Quillmarsh/Scripts/Utils/ImageLoaderHelper.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardHelper.h"
#include "engine/assets/Assets.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Quillmarsh {

void PostcardStyle::SetAddress(const HttpDetailsData& copy, CancellationToken token) {
    // Details without a user count as none, so the fallbacks below apply together.
    auto* post = copy.postInfo && copy.postInfo->user ? &*copy.postInfo : nullptr;
    // Relies on the order of the status values: from Unopened upwards a copy is a received one.
    FromText->SetText(post && copy.status >= PostcardStatus::Unopened ? "from:" : "to:");
    Nickname->SetText(post ? post->user->nickname : Game::Text(LanguageKey::AFriend));
    City->SetText(post ? post->city : Game::Text(LanguageKey::Somewhere));
    Date->SetText(post ? PostcardHelper::TransformShowOnlyDate(post->time) : Game::Text(LanguageKey::SomeDay));
    // Weather "3" asks for "weather_icn_3". An empty address, or one that yields no sprite, ends
    // with the default icon.
    LoadWeather(post && !post->weather.empty() ? "weather_icn_" + post->weather : "");
    if (post)
        ImageLoaderHelper::LoadPortrait(Portrait, post->user->portrait, token);
    else
        Portrait->SetTexture(Assets::Load<Texture>("avatar_pellow").Get<Texture>());
}

void PostcardStyle::LoadWeather(const std::string& address) {
    auto sprite = address.empty() ? nullptr : Assets::Load<Sprite>(address).Get<Sprite>();
    Weather->SetSprite(sprite ? sprite : Assets::Load<Sprite>("weather_icn_2").Get<Sprite>());
}

void PostcardStyle::ShowAddress(bool isShown) {
    // A fade still running would go on overwriting the values set here.
    Tweens::Kill(this);
    UserInfo->SetActive(isShown);
    AddressLines->SetAlpha(isShown ? 0 : 1);
    UserInfo->Get<CanvasGroup>()->SetAlpha(1);
    Postmark->SetLocalScale(Vec3::All(1));
    Postmark->Get<CanvasGroup>()->SetAlpha(1);
}

void PostcardStyle::FadeAddress(bool isShown) {
    // Stops a running fade and keeps UserInfo active, without which fading it out couldn't be
    // seen. After a fade-out it stays active at alpha 0.
    ShowAddress(true);
    auto fade = Sequence::Create(this)
                    .Append(Tweens::Fade(UserInfo->Get<CanvasGroup>(), isShown ? 1 : 0, 0.5).From(isShown ? 0 : 1))
                    .Join(Tweens::Fade(AddressLines, isShown ? 0 : 1, 0.5).From(isShown ? 1 : 0));
    if (!isShown) return;
    // The postmark lands from three times its size between 0.3 and 0.7 seconds, ending 0.2 after
    // the address has faded in.
    fade.Insert(0.3, Tweens::Fade(Postmark->Get<CanvasGroup>(), 1, 0.4).From(0))
        .Insert(0.3, Tweens::Scale(Postmark, 1, 0.4).From(3).SetEase(Ease::OutBack));
}

// Jumps to the end values, so a card disabled in mid-fade isn't left half transparent.
void PostcardStyle::OnDisable() { Tweens::Complete(this); }

} // namespace Quillmarsh
