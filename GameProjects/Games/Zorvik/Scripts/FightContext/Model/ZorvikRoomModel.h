#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"
#include "kits/data/User.h"

namespace Zorvik {

// The chosen level and its boss, whom the fight's background follows.
class ZorvikRoomModel : public BaseModel {
public:
    struct PlayerInfo {
        Kesto::Kit::DataStruct::User User;
        std::string CatSkin;

        int64_t UserId() const { return User.userId; }
    };
    // Always empty: ZorvikFightModel knows the players.
    std::optional<PlayerInfo> MySelfInfo, TeammateInfo;
    // Empty until a level is chosen.
    Property<std::string> SelectLevelId, SelectBossId;

    // False, and logged, when the tables lack the level or its boss.
    bool SetSelectLevelId(const std::string& levelId);

private:
    void OnDestroy() override;
};

} // namespace Zorvik
