#include "Quillmarsh/Moves/RecordDifferences.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "engine/core/Format.h"
#include "standins/games/quillmarsh/QuillmarshStandIn.h"

namespace Quillmarsh {

std::string RecordDifferences(StandIns::World& world) {
    auto& saved = world.games.Get<StandIns::QuillmarshStandIn>().User().saved;
    auto& text = saved.Text(StandIns::Marsh::RecordKey::KeyItems);
    auto data = GameDataHander::Ins();
    if (text.empty() || !data || !data->UserData()) return "";
    // Items are compared below as JSON text. Energy may run ahead of the server but not behind: 12
    // against 10 counts as the same, 9 against 10 does not.
    auto own = data->UserData()->KeyItems(), servers = ReadJson<KeyItemsData>(text);
    // Energy comes back meanwhile.
    bool isSame = own.Version == servers.Version && own.BaseData->AcornN == servers.BaseData->AcornN &&
                  own.BaseData->PowerN >= servers.BaseData->PowerN && WriteJson(own.Items) == WriteJson(servers.Items);
    return isSame ? "" : Format("{}\non the server {}\n", WriteJson(own), text);
}

} // namespace Quillmarsh
