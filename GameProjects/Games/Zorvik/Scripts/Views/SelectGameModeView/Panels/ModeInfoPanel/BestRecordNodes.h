#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// The grade of the player's best score on a challenge level.
class BestScoreNode : public Component {
public:
    Ref<SceneObject> NoDataNode;
    Ref<Image> ScoreImage;
    FIELDS(NoDataNode, ScoreImage)

    void SetDataWithUpdateView(int score);
    // It stays as it is for a score below all grades.
    void RefreshRankIcon(int score);
    void ResetView() { SetDataWithUpdateView(0); }
};

// The player's most damage on the endless levels. It shows those of the texts that it has.
class BestDamageNode : public Component {
public:
    Ref<Text> AliveNumText, AliveNoDataText, ConquestNumText, ConquestNoDataText;
    FIELDS(AliveNumText, AliveNoDataText, ConquestNumText, ConquestNoDataText)

    void SetDataWithUpdateView(int survival, int conquer);
    void ResetView() { SetDataWithUpdateView(0, 0); }
};

} // namespace Zorvik
