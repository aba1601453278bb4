/*
 * Issues login tokens and checks them without storing any: a token carries the user, a running
 * number and a hash of both with the key.
 */
#include "standins/servers/Accounts.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "engine/io/Encoding.h"
#include "engine/io/Hash.h"

namespace StandIns {

std::string Accounts::NewToken(int64_t userId) { return Token(userId, ++_issued); }

std::optional<int64_t> Accounts::UserOf(const std::string& token) const {
    auto pieces = Split(FromBase64(token).value_or(""), ',');
    if (pieces.size() != 3) return std::nullopt;
    auto userId = ParseInt64(pieces[0]), number = ParseInt64(pieces[1]);
    // Building the token anew checks the whole text at once. After ExpireTokens at number 3,
    // tokens 1 to 3 fail and 4 is good.
    return userId && number > _expired && token == Token(*userId, *number) ? userId : std::nullopt;
}

std::string Accounts::Token(int64_t userId, int64_t number) const {
    auto claim = Format("{},{},", userId, number);
    return ToBase64Url(claim + ToHex(Hash::Sha256(claim + _tokenKey)).substr(0, 32));
}

} // namespace StandIns
