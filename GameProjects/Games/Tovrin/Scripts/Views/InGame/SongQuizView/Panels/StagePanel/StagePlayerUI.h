#pragma once
#include "Tovrin/Scripts/Skeleton/ElfControl.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/ScoreboardPanel/MiniScoreboard.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/StagePanel/ComboEffectUI.h"

namespace Tovrin {

// One side of the stage: the player's sprite, with its score lines and its combo.
class StagePlayerUI : public Component {
public:
    // For an animation that the battle asks for.
    using PlayCallBack = std::function<void(int64_t userId, Ref<StagePlayerUI>, EElfAnimationType)>;

    Tovrin::EnumTeamCamp EnumTeamCamp{};
    Ref<CanvasGroup> Content;
    Ref<Tovrin::ElfControl> ElfControl;
    Ref<Tovrin::MiniScoreboard> MiniScoreboard;
    Ref<Tovrin::ComboEffectUI> ComboEffectUI;
    FIELDS(EnumTeamCamp, Content, ElfControl, MiniScoreboard, ComboEffectUI)

    void Init(std::function<void(int spriteId)> onClickSpiteCallBack, PlayCallBack onPlaySpriteAnimationCallBack);
    void ResetView();
    // The players are known: follows its own from now on.
    void OnDataReady();

    int64_t UserId() const { return _userId; }
    // The player has been scored in this round.
    bool IsSettlementDetailReady() const { return _isSettlementDetailReady; }
    Vec2 OriginalElfLocalPosition() const { return _originalElfLocalPosition; }

    // Plays, or drops, what the battle has put aside for the round's opening.
    void PlayAnimationByJoinQueue(bool isOnlyClearQueue);
    // Idling, cheering and sulking go on until the next of them; any other type plays once, after those before it.
    // Gives the seconds of what it plays, without the delay.
    float PlayAnimationForElfControl(EElfAnimationType type, float delayTime = 0);
    float PlayAnimationForElfControl(const std::vector<EElfAnimationType>& types);

private:
    void OnSkeletonSpriteDataChange(Held<const ElfSpriteTable> sprite);
    void PlaySkillSound(EElfAnimationType type) const;
    Task<> PlayAfter(float seconds, EElfAnimationType type);

    std::function<void(int)> _onClickSpiteCallBack;
    PlayCallBack _onPlaySpriteAnimationCallBack;
    Held<const ElfSpriteTable> _sprite;
    std::vector<EElfAnimationType> _joinQueueAnimationTypeList;
    Vec2 _originalElfLocalPosition;
    int64_t _userId = 0;
    bool _isSettlementDetailReady = false;
};

} // namespace Tovrin
