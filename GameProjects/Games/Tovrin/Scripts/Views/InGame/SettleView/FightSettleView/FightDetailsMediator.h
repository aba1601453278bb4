#pragma once
#include "GameProjects/Games/Tovrin/Scripts/FightContext/DataStruct/FightDetailsData.h"
#include "framework/view/BaseMediator.h"

namespace Tovrin {

// PENDING
class FightDetailsMediator : public BaseMediator {
public:
    Task<> SetData(FightDetailsData, CancellationToken, std::string /*playId*/, std::string /*qrCodeLink*/,
                   bool /*isShowBg*/) {
        return CompletedTask();
    }
};

} // namespace Tovrin
