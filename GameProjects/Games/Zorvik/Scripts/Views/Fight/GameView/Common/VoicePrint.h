#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/ui/graphics/LineGraphic.h"

namespace Zorvik {

// A voice as a plait of waving lines that fills its rectangle. It swells whenever it is switched on.
class VoicePrint : public Component {
public:
    std::vector<Ref<LineGraphic>> Strands;
    FIELDS(Strands)

private:
    void OnEnable() override;
    void Update() override;

    double _since = 0;
};

} // namespace Zorvik
