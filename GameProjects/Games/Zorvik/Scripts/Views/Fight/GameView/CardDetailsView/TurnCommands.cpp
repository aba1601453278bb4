/*
 * Sends the use of a prop and brings the local count up to the server's, in whatever order the
 * reply, a snapshot and the prop's message arrive. ExecuteCore notes the count and the newest
 * message before it asks, and compares both afterwards. It then counts only the uses still
 * missing, and raises the mask only if no message has come meanwhile.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/TurnCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionMediator.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/FightRequestCommands.h"
#include <algorithm>

namespace Zorvik {

Task<bool> UseTurnPropCommand::ExecuteCore(ZorvikPropType propType, int cardId) {
    auto token = Token();
    auto model = ZorvikFightModel::Ins();
    auto messages = FightMessageModel::Ins();
    auto prop = model->SelfPlayerInfo->GetPropData(propType);
    if (!prop) co_return false;
    int messageBefore = messages->NewestMsgSeq(), usedBefore = prop->UsedNum();

    auto reply = (co_await Quiet(Fight::Command<UsePropCommand>(token)->Execute(prop->PropId(), cardId))).Value;
    // Checked before the reply is read, so that a cancelled command throws and isn't mistaken for
    // a refusal, which returns false.
    token.ThrowIfCancelled();
    if (!reply.IsSuccess()) co_return false;

    // The reply can be slower than a snapshot or the next use's, which have counted this one, and than the message,
    // after which nobody would lower the mask.
    int used = std::max(reply.Value().usedNum, usedBefore + 1);
    // Looked up again, as the data may have changed during the wait. With 2 uses before and a
    // reply of 3, `used` is 3; if the count is 3 already, the method leaves the mask and the count
    // alone.
    prop = model->SelfPlayerInfo->GetPropData(propType);
    if (!prop || prop->UsedNum() >= used) co_return true;
    if (messages->NewestMsgSeq() == messageBefore) {
        model->IsUsingProp = true;
        FightManager::ShowGameMask(true, FightManager::UsePropMask);
    }
    while (prop->UsedNum() < used && model->UseProp(propType)) continue;
    FightScreens::Bar()->RefreshView(false);
    Game::Toast(LanguageKey::PropUsed);
    co_return true;
}

} // namespace Zorvik
