#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Tovrin {

ENUM(LevelStarType, Empty, Full)

// One star of the row under the medal.
class LevelStar : public Component {
public:
    Ref<Image> EmptyImage, FullImage;
    Ref<ParticleSystem> GainStar;
    FIELDS(EmptyImage, FullImage, GainStar, _decreaseDuration, _decreaseEase)

    LevelStarType Type() const { return _type; }
    void SetType(LevelStarType type);
    // The tilt is in degrees, anticlockwise.
    void SetAttribute(LevelStarType type, Vec2 position, float tilt);
    // Lights it or puts it out, and resumes when that has been shown. The token stops it where it stands.
    Task<> SetLevelStarType(LevelStarType type, CancellationToken token);
    // The lit star at its full size, and opaque.
    void ResetStarState();
    void StopGainStar() { GainStar->Owner()->SetActive(false); }

private:
    Task<> Light(CancellationToken token);
    Task<> PutOut(CancellationToken token);

    float _decreaseDuration = 0.4;
    Ease _decreaseEase = Ease::InQuad;
    LevelStarType _type = LevelStarType::Empty;
};

} // namespace Tovrin
