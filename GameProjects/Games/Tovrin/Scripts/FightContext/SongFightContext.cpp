/*
 * Sets up one battle's scope: the base context is created first, then the battle's own models and
 * service are added to it, while FightTypes supplies the type list that the context asks for.
 */
#include "Tovrin/Scripts/FightContext/SongFightContext.h"
#include "Tovrin/Scripts/FightContext/ChooseCharacter/ChooseCharacterModel.h"
#include "Tovrin/Scripts/FightContext/Command/Request/SongFightService.h"
#include "Tovrin/Scripts/FightContext/Model/DataView/SongQuizViewModel.h"
#include "Tovrin/Scripts/FightContext/Model/RoomInfoModel.h"
#include "Tovrin/Scripts/TovrinTypes.h"

namespace Tovrin {

void SongFightContext::OnCreate() {
    FightContext::OnCreate();
    AddModel<RoomInfoModel>();
    AddModel<SongQuizViewModel>();
    AddModel<ChooseCharacterModel>();
    AddService<SongFightService>();
}

TypeList SongFightContext::GetAttributeTypes() const { return FightTypes(); }

} // namespace Tovrin
