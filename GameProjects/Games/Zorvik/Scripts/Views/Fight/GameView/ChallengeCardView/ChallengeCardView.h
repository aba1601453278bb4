/*
 * Holds the parts of the challenge card's screen that its mediator fills: the progress items, the
 * options and the list they scroll in.
 */
#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/ChallengeCardView/ChallengeCardOptionItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeProgressItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeViewBase.h"
#include "engine/ui/controls/ScrollView.h"

namespace Zorvik {

class ChallengeCardView : public ChallengeViewBase {
public:
    Ref<Transform> SingProgressParent, ItemParent;
    std::vector<Ref<ChallengeProgressItem>> SingProgressList;
    Ref<ScrollView> List;
    // Needs one item at least, from which ShowItems copies more when the snippets outnumber the
    // options.
    std::vector<Ref<ChallengeCardOptionItem>> OptionItemList;
    FIELDS_OF(ChallengeViewBase, SingProgressParent, ItemParent, SingProgressList, List, OptionItemList)
};

} // namespace Zorvik
