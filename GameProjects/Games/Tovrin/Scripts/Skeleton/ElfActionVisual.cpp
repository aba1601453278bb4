/*
 * Starts and stops the effects around a sprite's animation and prepares its skeleton. A visual
 * passes play and stop on to its back and front effects, and each effect passes them to its own
 * skeletons and particles.
 */
#include "Tovrin/Scripts/Skeleton/ElfActionVisual.h"
#include "foundation/Log.h"

namespace Tovrin {

void ElfEffect::Play() {
    for (auto& effect : _skeletonEffects) {
        effect->InitComponent();
        // Whether it loops is the effect's own starting setting, not the caller's choice.
        effect->PlayDefaultAnimation(true, effect->StartingLoop());
    }
    for (auto& particles : _particleEffects) particles->Play();
}

void ElfEffect::Stop() {
    for (auto& effect : _skeletonEffects)
        if (effect) effect->ClearAnimation();
    for (auto& particles : _particleEffects)
        if (particles) particles->Stop();
}

void ElfActionVisual::Init() {
    if (!_skeleton) return Log::Error(this, "Init skeleton is null");
    _skeleton->InitComponent();
}

// ElfControl later finds the visual by the type set here.
void ElfActionVisual::SetData(std::string elfCode, EElfAnimationType animationType) {
    _elfCode = std::move(elfCode);
    _animationType = animationType;
}

void ElfActionVisual::PlayEffect() {
    for (auto& effect : {_backEffect, _frontEffect})
        if (effect) effect->Play();
}

void ElfActionVisual::StopEffect() {
    for (auto& effect : {_backEffect, _frontEffect})
        if (effect) effect->Stop();
}

} // namespace Tovrin
