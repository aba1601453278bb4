/*
 * Builds the stars for a level and passes single-star changes on to the right one. A level has
 * either a row copied from the template star or the king star; each render call first destroys the
 * old row and then sets whether the king star is active, which is also what IsKing reads. The
 * animated changes work on what the last render left, so a render must come before them.
 */
#include "Tovrin/Scripts/Views/Common/RankMedalView/sub/LevelStarGroup.h"
#include "engine/core/Format.h"
#include "engine/tasks/Wait.h"

namespace Tovrin {

namespace {

struct StarSite {
    float x, y, tilt;
};

// Positions run from left to right, and the tilts mirror each other about the middle, so that the
// stars fan out.
std::vector<StarSite> StarSites(int maxStars) {
    switch (maxStars) {
    case 3: return {{-80, -30, 15}, {0, -10.50005, 0}, {80, -30, -15}};
    case 4: return {{-110, -38, 30}, {-38, -9, 15}, {38, -9, -15}, {110, -38, -30}};
    case 5: return {{-128.6, -16.6, 30}, {-65.1, 14.3, 15}, {0, 20.8, 0}, {65.1, 14.3, -15}, {128.6, -16.6, -30}};
    default: throw Error(Format("There is no row of {} stars", maxStars));
    }
}

} // namespace

void LevelStarGroup::RenderLevelStarGroup(int litStars, int maxStars) {
    DestoryLevelStarGroup();
    _kingStar->Owner()->SetActive(false);
    for (auto [x, y, tilt] : StarSites(maxStars)) {
        auto star = Instantiate(_levelStar, Owner());
        // The size before the push is the new star's index. With 2 lit of 3, indexes 0 and 1
        // become Full and 2 becomes Empty.
        star->SetAttribute(std::ssize(_levelStars) < litStars ? LevelStarType::Full : LevelStarType::Empty, {x, y},
                           tilt);
        star->Owner()->SetActive(true);
        _levelStars.push_back(star);
    }
}

void LevelStarGroup::RenderKingStar(int litStars) {
    DestoryLevelStarGroup();
    _kingStar->Owner()->SetActive(true);
    _kingStar->StopAnimation();
    _kingStar->SetStarCount(litStars);
}

void LevelStarGroup::SetStarCount(int litStars, int maxStars, bool isKing) {
    if (isKing)
        RenderKingStar(litStars);
    else
        RenderLevelStarGroup(litStars, maxStars);
}

Task<> LevelStarGroup::AddStar(int count, int litStars, CancellationToken token) {
    // The count of lit stars is the one after the change. Going up to 2 lights index 1, the second
    // star; going down to 2 puts out index 2, the third.
    int index = count > 0 ? litStars - 1 : litStars;
    if (index < 0 || index >= std::ssize(_levelStars))
        throw Error(Format("A row of {} has no star {}", _levelStars.size(), index + 1));
    auto star = _levelStars[index];
    co_await Wait::Seconds(0.2, token);
    co_await star->SetLevelStarType(count > 0 ? LevelStarType::Full : LevelStarType::Empty, token);
}

Task<> LevelStarGroup::KingDowngradeToLevel(CancellationToken token) {
    co_await Wait::Seconds(0.5, token);
    co_await KingIncrementStar(-1, token);
}

void LevelStarGroup::DestoryLevelStarGroup() {
    // The list is emptied before the first star is destroyed, so it never holds a destroyed one.
    for (auto& star : std::exchange(_levelStars, {})) DestroyNow(star->Owner());
}

} // namespace Tovrin
