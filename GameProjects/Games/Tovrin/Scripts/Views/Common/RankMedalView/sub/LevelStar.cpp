/*
 * Switches one star between its empty and full pictures, at once or with an animation. SetType is
 * the base of both ways: it kills running tweens, shows the picture that fits, and restores size,
 * opacity and the gain effect to rest. The animations call it first and then build on that state.
 */
#include "Tovrin/Scripts/Views/Common/RankMedalView/sub/LevelStar.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "foundation/Log.h"

namespace Tovrin {

void LevelStar::SetType(LevelStarType type) {
    Tweens::Kill(this);
    _type = type;
    EmptyImage->Owner()->SetActive(type == LevelStarType::Empty);
    FullImage->Owner()->SetActive(type == LevelStarType::Full);
    ResetStarState();
    StopGainStar();
}

void LevelStar::ResetStarState() {
    FullImage->GetTransform()->SetLocalScale({1, 1, 1});
    FullImage->SetAlpha(1);
}

void LevelStar::SetAttribute(LevelStarType type, Vec2 position, float tilt) {
    SetType(type);
    GetTransform()->SetAnchoredPosition(position);
    GetTransform()->SetLocalEulerAngles({0, 0, tilt});
}

Task<> LevelStar::SetLevelStarType(LevelStarType type, CancellationToken token) {
    // A star that already has the wanted type plays nothing: the call is logged and gives back a
    // finished task.
    if (type != _type) return type == LevelStarType::Full ? Light(token) : PutOut(token);
    Log::Warning("LevelStar UpdateType 相同");
    return CompletedTask();
}

Task<> LevelStar::Light(CancellationToken token) {
    SetType(LevelStarType::Full);
    GainStar->Owner()->SetActive(true);
    PlaySound(EAudioName::RankingPage_Star);
    // The star lands in 0.35 seconds, but the callback at 1.5 stretches the sequence, so the
    // caller resumes only when the gain effect has been hidden.
    return Sequence::Create(this)
        .Append(Tweens::Scale(FullImage, 1, 0.35).From(Vec3{2, 2, 1}).SetEase(Ease::OutBack))
        .InsertCallback(1.5, [this] { StopGainStar(); })
        .Wait(token, OnCancel::StopAndCancel);
}

Task<> LevelStar::PutOut(CancellationToken token) {
    SetType(LevelStarType::Full);
    // SetType has just hidden the empty picture. It must show again, or nothing would be left in
    // its place as the full one shrinks away.
    EmptyImage->Owner()->SetActive(true);
    return Sequence::Create(this)
        .Append(Tweens::Scale(FullImage, 0, _decreaseDuration).SetEase(_decreaseEase))
        .Join(Tweens::Fade(FullImage, 0, _decreaseDuration).SetEase(_decreaseEase))
        .OnComplete([this] { SetType(LevelStarType::Empty); })
        .Wait(token, OnCancel::StopAndCancel);
}

} // namespace Tovrin
