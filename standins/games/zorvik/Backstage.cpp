/*
 * Holds what the game's servers share: the tables, the user's record and the making of players and
 * pairings. The record is reached through Change, which brings it up to date before anything is
 * read or written. Other people are not stored but drawn again from seeds, so the same id gives
 * the same player.
 */
#include "standins/games/zorvik/Backstage.h"
#include "engine/core/Format.h"
#include "standins/OwnFiles.h"
#include "standins/games/zorvik/rules/Friends.h"

namespace StandIns::CatBand {

const Tables& Backstage::Data() {
    if (!_tables)
        _tables.emplace([this](const std::string& address) {
            return Json::Parse(ReadPackedFile(world.settings.contentFolder, GameName, address));
        });
    return *_tables;
}

const Profile& Backstage::User() {
    // An empty change is enough to make the record catch up with the calendar before it is read.
    Change([](Profile&) {});
    return *_profile;
}

// A room's id is never used again, so their count stays.
void Backstage::ForgetUser() { _profile.Replace({.goldSpent = _profile->goldSpent, .rooms = _profile->rooms}); }

Player Backstage::Person(int64_t userId) {
    constexpr double OwnsASkin = 0.3, WearsIt = 0.6, HasMicrophoneOn = 0.6;
    auto user = world.people.Find(userId);
    if (!user) throw Error(Format("There is no person {}", userId));

    // The id is the seed, so the order and number of draws matter: one more draw in this loop
    // alters the wardrobes that come out.
    Random random(userId);
    Profile wardrobe;
    for (auto& skin : Data().skins) {
        if (!random.Chance(OwnsASkin)) continue;
        wardrobe.skins[skin.id] = {};
        // Of several worn skins of one kind, the last in the table stays on.
        if (random.Chance(WearsIt)) wardrobe.worn[skin.kind] = skin.id;
    }
    auto* manner = FriendsManner(userId);
    // This comes after the draws, so a friend's own cat replaces a drawn one while the other
    // outfits stay.
    if (manner) {
        wardrobe.skins[manner->catId] = {};
        wardrobe.worn[CardKind::none] = manner->catId;
    }
    return {*user, wardrobe.Dressed(Data()), manner ? manner->microphoneOn : random.Chance(HasMicrophoneOn)};
}

Player Backstage::Stranger(int64_t number) {
    constexpr int FirstStranger = 100, Strangers = 400;
    int person = FirstStranger + RandomFor("stranger", number).Range(0, Strangers);
    return Person(world.people.PersonUnlike(world.settings.user, person).userId);
}

Pairing Backstage::Pair(const std::string& levelId, Player partner) {
    constexpr int FirstRoomId = 800'000;
    // The count is raised before it is used: after 4 rooms the next id is 800005 and its group
    // "zorvik-800005".
    int roomId = FirstRoomId + Change([](Profile& user) { return ++user.rooms; });
    return {.room = {roomId, Format("zorvik-{}", roomId)},
            .trtcRoomId = std::to_string(roomId),
            .levelId = levelId,
            .language = world.host.LanguageCode(),
            .user = {world.settings.user, User().Dressed(Data())},
            .partner = std::move(partner)};
}

bool Backstage::IsFriend(int64_t userId) const { return FriendsManner(userId); }

Json Backstage::VoiceAccess() {
    return Json::Object{{"sdkAppId", 1400002}, {"userSig", NewKey()}, {"logLevel", "none"}};
}

Random Backstage::RandomFor(const std::string& purpose, int64_t number) const {
    // The game's name goes in front, so Stranger(7) draws from "Zorvik/stranger" with number 7.
    return world.settings.RandomFor(Format("{}/{}", GameName, purpose), number);
}

} // namespace StandIns::CatBand
