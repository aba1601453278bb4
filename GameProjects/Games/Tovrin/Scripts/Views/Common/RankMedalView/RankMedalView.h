#pragma once
#include "Tovrin/Scripts/Views/Common/RankMedalView/RankMedalLevel.h"
#include "Tovrin/Scripts/Views/Common/RankMedalView/sub/LevelStarGroup.h"
#include "Tovrin/Scripts/Views/Common/RankMedalView/sub/Medal.h"
#include "Tovrin/Scripts/Views/Common/RankMedalView/sub/RankName.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/SettlementAnim.h"
#include "framework/view/BaseView.h"

namespace Tovrin {

// The medal with its stars and name: <Use layout="RankMedalView" field="…"/>, to be connected to its mediator.
// Nothing of it shows before the first level.
class RankMedalView : public BaseView {
public:
    Ref<Tovrin::LevelStarGroup> LevelStarGroup;
    Ref<Tovrin::Medal> Medal;
    Ref<Tovrin::RankName> RankName;
    FIELDS(LevelStarGroup, Medal, RankName, _content, _entrance, _phaseAElements)

    static bool IsKing(std::string_view tierKey) { return tierKey == "challenger"; }

    const std::optional<RankMedalLevel>& Shown() const { return _starStruct; }
    // Shows the level at once. Raises an Error for one that has no medal, name or row of stars.
    void SetStarCount(const RankMedalLevel& level);
    // Plays the one step from the level that is shown, if there is one, to this one.
    Task<> IncrementStarCount(RankMedalLevel newState);

    // Puts everything where the entrance starts.
    void InitializeAllElements();
    // The entrance. The token stops it where it stands.
    Task<> PlayPhaseA(CancellationToken token = {});
    // Brings the entrance to its end, cancels a change of level, and puts everything to rest.
    void PhaseSequenceComplete();

private:
    static bool IsKing(const RankMedalLevel& level) { return RankDefinition::Of(level.LevelResource).IsKing(); }

    void Awake() override;
    void ShowMedalAndName(const RankMedalLevel& level);
    Task<> Upgrade(RankMedalLevel newState, CancellationToken token);
    Task<> Downgrade(RankMedalLevel newState, CancellationToken token);
    Sequence FadeAll(float alpha, double seconds, Ease ease);

    Ref<SceneObject> _content;
    Ref<SettlementAnim> _entrance;
    std::vector<AnimationElement> _phaseAElements;

    std::optional<RankMedalLevel> _starStruct;
    Sequence _phaseASequence;
    CancellationSource _change;
};

} // namespace Tovrin
