#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/BloodEffectBase.h"

namespace Zorvik {

struct BossStageConfigData;
class RankPreviousItem;

// The boss's HP: the bar of its present stage, over that of the next.
class BossBloodEffect : public BloodEffectBase {
public:
    // What a drain does to one stage's bar. The progress is that of the whole drain.
    struct ContinuousDrainSegment {
        float startFill = 0, endFill = 0, progressStart = 0, progressEnd = 0;
        int64_t startTubeHp = 0, endTubeHp = 0;
        bool clearsTubeAtEnd = false;
        const BossStageConfigData* stageConfig = nullptr;

        // How much of it is done at that progress.
        float ShareAt(float progress) const;
    };
    using Drain = std::vector<ContinuousDrainSegment>;

    Ref<Image> HpSliderNextTop;
    Ref<RankPreviousItem> FriendsRankPreviousItem, TotalRankPreviousItem;
    Ref<Transform> ShakeTarget;
    Ref<Text> Text_Stage;
    FIELDS_OF(BloodEffectBase, HpSliderNextTop, FriendsRankPreviousItem, TotalRankPreviousItem, ShakeTarget, Text_Stage)

    void RefreshView(int64_t stageCurrentHp, int64_t stageMaxHp) override;
    // A text that is no colour hides that layer.
    void SetHpSliderNextTopColor(const std::string& color);
    // On an endless level, marks where the teams just ahead stopped, if that was in this bar.
    void UpdateBloodUser(int64_t stageMaxHp);

    Sequence ShowDamageTween(int64_t damage) override;
    // Explains the lines of a blow, under the next number.
    void ShowDamageBonus(const std::vector<EraseInfo>& eraseInfo, bool isFirst) { ShowLineBadges(eraseInfo, isFirst); }
    // 0.8 s, through at least one segment. The colours are the caller's to change afterwards.
    Sequence ShowHpChangeTween(Drain segments, float finalFill, bool isBossDie);

private:
    void Awake() override;
    void ApplyContinuousDrainProgress(const Drain& segments, float progress);
    void PlaceMarker(Ref<RankPreviousItem> marker, PlayRankType board, int64_t stageMaxHp);

    Vec2 _shakeRest;
    // Of the running drain: the segment that is shown, and how many have popped the stage's label.
    size_t _segmentsIndex = 0, _poppedSegments = 0;
};

// One bar that can stand for either side.
class BloodEffect : public BossBloodEffect {
public:
    Sequence ShowDamageTween(int64_t damage) override { return FloatDamage(damage, {.fadeOutDelay = 1.55}); }
    Sequence ShowHpChangeTween(int64_t current, int64_t max, bool tubeCleared) {
        return FlashTo(current, max, tubeCleared);
    }
    void ShowBossDamageBonus() { ShowAttackBadges(); }
    void ShowPlayerDamageBonus(const std::vector<EraseInfo>& lines, bool isFirst) { ShowLineBadges(lines, isFirst); }
};

} // namespace Zorvik
