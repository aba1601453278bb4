#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "fightsync/Contexts/FightContext.h"

namespace Tovrin {

// The scope of one battle, a child of the game's context. It has the RoomInfoModel, the SongQuizViewModel, the
// ChooseCharacterModel and the SongFightService, and makes the commands of Command/.
class SongFightContext : public Orbel::Kit::TBSFight::Contexts::FightContext {
protected:
    void OnCreate() override;
    TypeList GetAttributeTypes() const override;
};

} // namespace Tovrin
