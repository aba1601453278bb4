#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// Tells of the record that a take has earned, and hands its disc to the singer.
class ObtainBanner : public Component {
public:
    Ref<Image> BannerBg, ObtainIcon;
    Ref<Text> Text_ObtainName;
    // Silver, gold, chroma.
    std::vector<Held<Sprite>> RecordSprites;
    FIELDS(BannerBg, ObtainIcon, Text_ObtainName, RecordSprites)

    // Stays hidden without a record, and without an event. Without a target the disc fades where it is.
    void RefreshView(Held<IM_SingFinishedEvent> singFinishedEvent, Ref<Transform> avatarTarget);
    void ResetBanner();

    // The ease from (0, 0) to (1, 1) with these two control points.
    static Curve CreateCubicBezierCurve(float controlX1, float controlY1, float controlX2, float controlY2);

private:
    static constexpr int Silver = 10, Gold = 20, Chroma = 30;
    static constexpr float MaxTextWidth = 260, DiscStartScale = 0.35f, DiscEndScale = 0.55f;
    static constexpr double BrushDuration = 0.26, ExpandDuration = 0.48, HoldDuration = 1.06, LeaveDuration = 0.5;

    void OnDestroy() override { Destroy(_flyingDisc); }

    Held<Sprite> GetRecordSprite(int vinylRecord) const;
    std::string GetObtainRecordText(const std::string& snippetName) const;
    void PlayAnim(Ref<Transform> avatarTarget);
    void StartDiscFlight(Ref<Transform> avatarTarget);

    Curve _revealEase = CreateCubicBezierCurve(0.22f, 1, 0.36f, 1);
    Curve _smoothEase = CreateCubicBezierCurve(0.45f, 0.05f, 0.25f, 1);
    // A copy, on top of the whole canvas.
    Ref<SceneObject> _flyingDisc;
};

} // namespace Zorvik
