#pragma once
#include "Tovrin/Scripts/FightContext/Model/DataView/StagePanelData.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioConfig.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Transform.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/ParticleSystem.h"
#include "engine/ui/text/Text.h"

namespace Tovrin {

// What all panels of the quiz board use.
namespace Board {

// It ends with its owner, with Kill, and when the next round begins.
Sequence NewSequence(TweenKey owner, EnumViewAnimName id);
void Kill(EnumViewAnimName id);

// Switches the part's object on or off. An effect that is switched off is gone at once.
void Show(TransformOf part, bool isShow = true);
void Hide(std::initializer_list<TransformOf> parts);
bool IsShown(TransformOf part);
void SetScale(TransformOf part, float scale);
// Unturned, and at its own size.
void Straighten(TransformOf part);
void PlayEffect(Ref<ParticleSystem> effect);
// Silent once the battle has no voice room.
void PlayLocalSound(EAudioName soundName);

// What stands for each digit of the number, in their order.
std::string Spell(int64_t number, const std::function<std::string(char)>& spellDigit);

// Empty until the players are known.
Held<StagePlayerData> Player(EnumTeamCamp camp);
bool HasUserAnswered();

} // namespace Board

} // namespace Tovrin
