/*
 * Loops the background and sends one sprite figure at a time walking, in the order of the sprite
 * ids. PlayElfWalk puts the last walker away, picks the next and schedules itself again. Both
 * loops are tweens tied to this object, so the kill in OnDisable ends them. Figures are kept by id
 * and used again when their turn comes round.
 */
#include "Tovrin/Scripts/Views/MatchView/MatchElfAnimate.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/motion/Tweens.h"
#include <algorithm>

namespace Tovrin {

void MatchElfAnimate::OnEnable() {
    if (auto config = Game::Model<ConfigTableModel>(); config && _allElfDates.empty()) {
        _allElfDates = config->ElfSpriteTables().Values();
        std::ranges::sort(_allElfDates, {}, [](auto& sprite) { return sprite->Id; });
    }
    ScrollBackground();
    PlayElfWalk();
}

void MatchElfAnimate::OnDisable() { Tweens::Kill(this); }

void MatchElfAnimate::ScrollBackground() {
    constexpr float UnitsPerSecond = 69;
    float width = _backgroundParent->Size().x;
    // The duration follows the width, so the speed stays the same: a width of 690 takes 10
    // seconds. Linear easing hides the point where the loop starts over.
    Tweens::SlideX(_backgroundParent, -width, width / UnitsPerSecond)
        .From(0.f)
        .SetEase(Ease::Linear)
        .SetLoops(Tween::Forever)
        .SetTarget(this);
}

void MatchElfAnimate::PlayElfWalk() {
    constexpr int StridesPerTurn = 2;
    if (auto previous = std::exchange(_walker, {})) {
        previous->ClearAnimation(true);
        previous->Owner()->SetActive(false);
    }
    // One round through the table at most, so a table in which no sprite can walk ends the parade
    // instead of hanging here. The index goes on from the last turn.
    for (size_t tried = 0; tried < _allElfDates.size() && !_walker; ++tried)
        _walker = GetElfById(*_allElfDates[_nextElfIndex++ % _allElfDates.size()]);
    if (!_walker) return;

    _walker->Owner()->SetActive(true);
    _walker->SetDefaultAnimation(EElfAnimationType::_walk);
    Tweens::After(this, StridesPerTurn * _walker->GetAnimationDuration(EElfAnimationType::_walk),
                  [this] { PlayElfWalk(); });
}

Ref<ElfControl> MatchElfAnimate::GetElfById(const ElfSpriteTable& sprite) {
    // An empty entry is kept for a sprite without a walk skeleton, so the check is made once per
    // id. Fade has to skip such entries.
    auto [entry, isNew] = _elfIdToSkeletonDic.try_emplace(sprite.Id);
    if (isNew && ElfControl::IsSpriteSkeletonExist(sprite.Code, EElfAnimationType::_walk)) {
        entry->second = Instantiate(_elfTemplate, Owner());
        entry->second->Init(&sprite, EElfAnimationType::_walk);
    }
    return entry->second;
}

void MatchElfAnimate::Fade(float targetAlpha, float duration) {
    Tweens::Value(this, 1.f, targetAlpha, duration, [this](float alpha) {
        for (auto& [id, figure] : _elfIdToSkeletonDic)
            if (figure) figure->SetAlpha(alpha);
    }).SetEase(Ease::Linear);
}

} // namespace Tovrin
