#pragma once
#include "engine/core/Event.h"
#include "standins/WorldSettings.h"
#include <optional>
#include <set>

namespace StandIns {

// Who is logged in, and who follows whom.
class Accounts {
public:
    explicit Accounts(std::string tokenKey) : _tokenKey(std::move(tokenKey)) {}

    // Base64url of "userId,number,proof". Earlier tokens stay good.
    std::string NewToken(int64_t userId);
    // None for a token that is forged or has expired.
    std::optional<int64_t> UserOf(const std::string& token) const;
    // All that have been given out so far.
    void ExpireTokens() { _expired = _issued; }

    void Follow(int64_t userId, int64_t targetId) {
        if (_follows.insert({userId, targetId}).second) followed(userId, targetId);
    }
    bool Follows(int64_t userId, int64_t targetId) const { return _follows.contains({userId, targetId}); }
    void Block(int64_t userId, int64_t targetId) { _blocks.insert({userId, targetId}); }
    bool Blocks(int64_t userId, int64_t targetId) const { return _blocks.contains({userId, targetId}); }

    // Whether that is no person, whom one could follow.
    void SetVirtual(int64_t userId, bool isVirtual) {
        isVirtual ? void(_virtual.insert(userId)) : void(_virtual.erase(userId));
    }
    bool IsVirtual(int64_t userId) const { return _virtual.contains(userId); }

    // With the user and the one who is followed from now on.
    Event<int64_t, int64_t> followed;

private:
    std::string Token(int64_t userId, int64_t number) const;

    std::string _tokenKey;
    int64_t _issued = 0, _expired = 0;
    std::set<std::pair<int64_t, int64_t>> _follows, _blocks;
    std::set<int64_t> _virtual;
};

} // namespace StandIns
