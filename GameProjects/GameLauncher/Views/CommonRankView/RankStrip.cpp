/*
 * Slides between two boards as if they were neighbours, however far apart they are.
 * ScrollToRankPage lends a distant board the slot next to the one in view, hides the boards
 * between, and moves the strip by one width. Hold ends the loan by putting the boards back in
 * their own slots and shifting the strip to match. _page and _slot record the loan and are equal
 * at rest.
 */
#include "GameLauncher/Views/CommonRankView/RankStrip.h"
#include "GameLauncher/Common/View/PageSwipe.h"
#include "engine/motion/Tweens.h"
#include "foundation/Common/TransformExtension.h"
#include <cmath>

namespace GameLauncher {
namespace {

constexpr double SlideSeconds = 0.2;

} // namespace

void RankStrip::Awake() { SetWidth(Content(), BoardWidth() * Boards.size()); }

int RankStrip::CurrentPageIndex() const {
    if (Boards.empty()) throw Error("A RankStrip needs boards");
    int slot = std::clamp<int>(std::lround(-Content()->AnchoredPosition().x / BoardWidth()), 0, Boards.size() - 1);
    // On the way from 0 to 3, board 3 stands in slot 1, so slot 1 means page 3.
    return slot == _slot ? _page : slot;
}

void RankStrip::ScrollToRankPage(int page) {
    Hold();
    int from = CurrentPageIndex();
    _page = page;
    _slot = std::clamp(page, from - 1, from + 1);
    for (int between = std::min(from, page) + 1; between < std::max(from, page); ++between)
        Boards[between]->Owner()->SetActive(false);
    Place(_page, _slot);

    float target = -_slot * BoardWidth();
    if (Content()->AnchoredPosition().x == target) return Arrive();
    _tweener = Tweens::SlideX(Content(), target, SlideSeconds).SetEase(Ease::Linear).OnComplete([this] {
        // Hold activates and draws all the boards again, so Arrive has to come after it to leave
        // only the target drawn.
        Hold();
        Arrive();
    });
}

// Every board goes back to its own place, and the strip follows the one in view so that this does not show.
void RankStrip::Hold() {
    _tweener.Kill();
    // This has to be asked before _slot is overwritten. With board 3 in slot 1, a strip at -0.8
    // widths jumps to -2.8, while one at -0.3 still shows board 0 and stays.
    if (CurrentPageIndex() == _page)
        SetAnchoredPosX(Content(), Content()->AnchoredPosition().x - (_page - _slot) * BoardWidth());
    _slot = _page;
    for (int page = 0; page < int(Boards.size()); ++page) {
        Place(page, page);
        Boards[page]->Owner()->SetActive(true);
        Boards[page]->SetDisable({.isShow = true});
    }
}

void RankStrip::Pull(float distance) { PageSwipe::Pull(*Get<ScrollView>(), distance); }

void RankStrip::Place(int page, int slot) {
    SetAnchoredPosX(Boards[page]->GetTransform(), BoardWidth() * (slot + 0.5f));
}

void RankStrip::Arrive() {
    for (int page = 0; page < int(Boards.size()); ++page) Boards[page]->SetDisable({.isShow = page == _page});
    Arrived();
}

} // namespace GameLauncher
