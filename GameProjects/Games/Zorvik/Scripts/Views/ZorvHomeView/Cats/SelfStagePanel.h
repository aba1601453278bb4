#pragma once
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/CatScatterLayout.h"

namespace Zorvik {

class StageCatActor;
struct DB_CatActorData;

// The strip of land on which the cats dance that the player owns.
class SelfStagePanel : public Component {
public:
    Ref<Zorvik::CatScatterLayout> CatScatterLayout;

    void Init() { _stageCatActorList.clear(); }
    void ReLoadData(const std::vector<DB_CatActorData>& cats);

    FIELDS(CatScatterLayout)

private:
    std::vector<Ref<StageCatActor>> _stageCatActorList;
};

} // namespace Zorvik
