#pragma once
#include "Tovrin/Scripts/Views/Common/RankMedalView/sub/KingStar.h"
#include "Tovrin/Scripts/Views/Common/RankMedalView/sub/LevelStar.h"

namespace Tovrin {

// The stars under the medal: an arc of three to five or, in the top tier, the king star.
class LevelStarGroup : public Component {
public:
    Ref<CanvasGroup> GroupAlpha;
    FIELDS(GroupAlpha, _levelStar, _kingStar)

    bool IsKing() const { return _kingStar->Owner()->ActiveSelf(); }
    const std::vector<Ref<LevelStar>>& LevelStars() const { return _levelStars; }

    // Each builds the row anew. A number of slots for which there is no arc raises an Error.
    void RenderLevelStarGroup(int litStars, int maxStars);
    void RenderKingStar(int litStars);
    void SetStarCount(int litStars, int maxStars, bool isKing);
    void DestoryLevelStarGroup();

    // A change resumes its caller when it has been shown; the token stops it where it stands.

    // Lights one star for a positive count, else puts one out, so that `litStars` are lit. Fails for a star that the
    // row does not have.
    Task<> AddStar(int count, int litStars, CancellationToken token);
    Task<> LevelIncrementStar(int count, int litStars, CancellationToken token) {
        return AddStar(count, litStars, token);
    }
    Task<> KingIncrementStar(int count, CancellationToken token) { return _kingStar->IncrementStarCount(count, token); }
    // The last king star is lost.
    Task<> KingDowngradeToLevel(CancellationToken token);

private:
    // The one that the row's stars are copied from.
    Ref<LevelStar> _levelStar;
    Ref<KingStar> _kingStar;
    std::vector<Ref<LevelStar>> _levelStars;
};

} // namespace Tovrin
