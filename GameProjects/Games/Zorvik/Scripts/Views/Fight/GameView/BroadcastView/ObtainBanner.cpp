/*
 * Shows what a finished take has earned: a kept chroma, an upgraded record or a new one.
 * RefreshView clears the banner, picks the text and the disc's sprite, and starts one sequence
 * that reveals the disc, widens the background, holds, and fades out. With a target, a copy of the
 * disc flies there while the rest fades. ResetBanner begins each showing and also ends it, so the
 * banner can be refreshed in the middle of an animation.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/ObtainBanner.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "engine/core/Strings.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/Canvas.h"
#include "foundation/Log.h"

namespace Zorvik {

void ObtainBanner::RefreshView(Held<IM_SingFinishedEvent> singFinishedEvent, Ref<Transform> avatarTarget) {
    // Comes before the early returns, so that an event without a reward also clears a banner that
    // is still playing.
    ResetBanner();
    if (!singFinishedEvent) return;
    auto& earned = singFinishedEvent->singStatistics;
    bool keepsChroma = earned.keepChroma == 1;
    if (!keepsChroma && earned.newVinylrecord == 0) return;

    // A kept chroma outranks the rest: with keepChroma 1 and isUpgrade 1 the text is ChromaKept
    // and the sprite is the chroma one, whatever newVinylrecord holds.
    Text_ObtainName->SetText(keepsChroma             ? Game::Text(LanguageKey::ChromaKept)
                             : earned.isUpgrade == 1 ? Game::Text(LanguageKey::RecordUpgraded)
                                                     : GetObtainRecordText(singFinishedEvent->snippetName));
    ObtainIcon->SetSprite(GetRecordSprite(keepsChroma ? Chroma : earned.newVinylrecord));
    ObtainIcon->SetEnabled(bool(ObtainIcon->GetSprite()));
    Owner()->SetActive(true);
    PlayAnim(avatarTarget);
}

// The kill is for the banner's own sequence. The flying disc has a sequence bound to itself, so it
// goes by being destroyed.
void ObtainBanner::ResetBanner() {
    Tweens::Kill(this);
    Destroy(_flyingDisc);
    Owner()->SetActive(false);
}

// The position in {Silver, Gold, Chroma} is the index into RecordSprites, so 20 gives entry 1. An
// unknown value, or a list too short to reach the entry, is logged and gives null, and the caller
// then disables the icon.
Held<Sprite> ObtainBanner::GetRecordSprite(int vinylRecord) const {
    for (size_t index = 0; int record : {Silver, Gold, Chroma}) {
        if (record == vinylRecord && index < RecordSprites.size()) return RecordSprites[index];
        index++;
    }
    Log::Error("ObtainBanner", "GetRecordSprite not find sprite, vinylRecord:", vinylRecord);
    return nullptr;
}

// Shortens the name and not the finished sentence, one code point at a time, so that no multi-byte
// character is split. "abcd" becomes "abc…", then "ab…", until the text fits into MaxTextWidth or
// the name has run out.
std::string ObtainBanner::GetObtainRecordText(const std::string& snippetName) const {
    auto text = Game::Text(LanguageKey::RecordWon, snippetName);
    for (auto name = ToCodePoints(snippetName);
         !name.empty() && Text_ObtainName->PreferredSize(text).x > MaxTextWidth;) {
        name.pop_back();
        text = Game::Text(LanguageKey::RecordWon, ToUtf8(name) + "…");
    }
    return text;
}

void ObtainBanner::PlayAnim(Ref<Transform> avatarTarget) {
    // 0.26 + 0.48 + 1.06 = 1.8 s, and the leaving ends at 2.3 s. SingResultStrip fades at the same
    // times, so a change to one set of durations pulls the two apart.
    constexpr double leaving = BrushDuration + ExpandDuration + HoldDuration;
    // The open width comes from the banner itself, because BannerBg's own is set to 0 below and
    // can be left partway by a run that was cut short.
    Vec2 open{GetTransform()->Size().x, BannerBg->GetTransform()->Size().y};
    BannerBg->GetTransform()->SetSize({0, open.y});
    auto sequence =
        Sequence::Create(this)
            .Insert(0, Tweens::Fade(BannerBg, 1, 0.16).From(0).SetEase(_revealEase))
            .Insert(0, Tweens::Scale(ObtainIcon, 1, BrushDuration).From(DiscStartScale).SetEase(_revealEase))
            .Insert(0, Tweens::Fade(ObtainIcon, 1, BrushDuration).From(0).SetEase(_revealEase))
            .Insert(BrushDuration, Tweens::Resize(BannerBg, open, ExpandDuration).SetEase(_smoothEase))
            .Insert(BrushDuration, Tweens::Fade(Text_ObtainName, 1, 0.162).From(0).SetEase(_revealEase))
            .Insert(leaving, Tweens::Fade(BannerBg, 0, LeaveDuration).SetEase(_smoothEase))
            .Insert(leaving, Tweens::Fade(Text_ObtainName, 0, LeaveDuration).SetEase(_smoothEase));
    if (avatarTarget)
        sequence.InsertCallback(leaving, [this, avatarTarget] { StartDiscFlight(avatarTarget); });
    else
        sequence.Insert(leaving, Tweens::Fade(ObtainIcon, 0, LeaveDuration).SetEase(_smoothEase));
    sequence.OnComplete([this] { ResetBanner(); });
}

void ObtainBanner::StartDiscFlight(Ref<Transform> avatarTarget) {
    // Copied before the icon turns transparent, so the copy starts out visible and takes the
    // icon's place.
    auto disc = Instantiate(ObtainIcon, Owner());
    _flyingDisc = disc->Owner();
    ObtainIcon->SetAlpha(0);
    if (auto canvas = Owner()->GetInParents<Canvas>()) _flyingDisc->SetParent(canvas->Owner(), Placement::KeepWorld);

    auto place = disc->GetTransform();
    // The portrait may move meanwhile.
    auto follow = [place, avatarTarget, start = place->Position()](float share) {
        // Aims anew at each step: at share 0.5 the disc is halfway between its start and wherever
        // the target is now. If the target is gone, the disc stays where it last was.
        if (avatarTarget) place->SetPosition(start + (avatarTarget->Position() - start) * share);
    };
    Sequence::Create(disc)
        .Insert(0, Tweens::Value(disc, 0.f, 1.f, LeaveDuration, follow).SetEase(_smoothEase))
        .Insert(0, Tweens::Scale(disc, place->LocalScale() * DiscEndScale, LeaveDuration).SetEase(_smoothEase))
        .Insert(0.16, Tweens::Fade(disc, 0, 0.22).SetEase(Ease::InQuad));
}

// Samples the curve at 21 even steps of t and stores each point with its slope dy/dx as both
// tangents. For _revealEase, t = 0.5 gives the key (0.3425, 0.875). Both control x values should
// lie within 0 to 1, or the keys may not run forward in time.
Curve ObtainBanner::CreateCubicBezierCurve(float controlX1, float controlY1, float controlX2, float controlY2) {
    constexpr int samples = 20;
    Vec2 first{controlX1, controlY1}, second{controlX2, controlY2}, end{1, 1};
    Curve curve;
    for (int i = 0; i <= samples; i++) {
        float t = float(i) / samples, u = 1 - t;
        Vec2 point = first * (3 * u * u * t) + second * (3 * u * t * t) + end * (t * t * t);
        Vec2 speed = first * (3 * u * u) + (second - first) * (6 * u * t) + (end - second) * (3 * t * t);
        // A vertical tangent has no finite slope and would divide by zero, so it is stored as
        // flat.
        float slope = speed.x != 0 ? speed.y / speed.x : 0;
        curve.keys.push_back({point.x, point.y, slope, slope});
    }
    return curve;
}

} // namespace Zorvik
