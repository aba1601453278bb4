/*
 * Settles the user id of a start request: the field when it is at least 1, otherwise the number
 * before the token's first comma after Base64 decoding, so a decoded "42,x" gives 42.
 */
#include "GameLauncher/Model/GameMsgData.h"
#include "engine/core/Numbers.h"
#include "engine/io/Encoding.h"

namespace GameLauncher {

int64_t GameMsgData::UserId() const {
    if (userId >= 1) return userId;
    auto text = FromBase64(token).value_or("");
    auto found = ParseInt64(text.substr(0, text.find(',')));
    if (!found) throw Error("The host's token does not begin with a user id");
    return *found;
}

} // namespace GameLauncher
