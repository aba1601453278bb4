/*
 * Makes up the app's other users from nothing but their number, so none of them is stored. The
 * number picks the name and the portrait and seeds the random draws for the rest, and the user id
 * is the number plus FirstUserId, which lets Find go back from an id to the same person. Only the
 * membership's expiry depends on the server's clock.
 */
#include "standins/servers/People.h"
#include "engine/core/Format.h"
#include "engine/io/Paths.h"
#include "engine/io/Random.h"

namespace StandIns {
namespace {

// The first factor is 64 bits wide so that the whole product is: 2,592,000,000 does not fit an
// int.
constexpr int64_t MonthMs = int64_t(30) * 24 * 60 * 60 * 1000;

// clang-format off
constexpr const char* Names[] = {
    "月亮不睡我不睡", "Juniper", "さくらもち", "별빛소녀", "麦霸小橘", "Theo Marsh", "夜", "ねこまんま🐾",
    "一只爱唱歌的胖头鱼呀", "노래하는 고양이", "שירה שרה בלילה", "阿澈", "Anastasia Wintergreen-Holloway", "風鈴", "민준",
    "M̷͎̈́͊̽̾o̸̢͇̽̓͝o̵̡̯̓̾n̶̛̺̏͗l̴̰̎̽i̷͈͒̓t̸̖͌̚", "Zoë ♪", "カラオケ大好きなペンギンさんです", "ليلى تغني تحت المطر", "Mo", "🇧🇷 Thiago 🎸",
    "오늘도노래방에서밤새는사람", "lowkey_alto", "林间有鹿", "👨‍👩‍👧‍👦🎶🎶🎶🎶🎶🎶🎶🎶🎶🎶🎶🎶", "Björn", "今天也要元气满满地唱完整张专辑", "하늘",
    "Captain Falsetto", "<b>Bold Bo</b>", "雨宮ひかり", "José Ángel", "Nguyễn Thị Ánh Tuyết", "달콤한 봄날",
    "x_X_Encore_X_x", "小滿", "สมหญิงร้องเพลง", "Poppy 🎤", "橘子汽水Soda", "Wren", "不会高音的海豚", "꧁༺ DJ Pudding ༻꧂",
    "i",
};
// clang-format on

// What people add to a name that is taken. The strangers that a user meets come before these run out.
constexpr const char* Endings[] = {"", "♪", "88", "_x", "🎤", "07", "~", "✨", ".mp3", "2001", "🐾", "_33", "!"};

// Goes through all 43 names before an ending is added. Number 44 is round 1, name 1: "Juniper♪".
// After the 13 endings the round itself is added, so number 559 is the first name with "13".
std::string NameOf(int number) {
    size_t round = number / std::size(Names);
    auto name = Names[number % std::size(Names)];
    return round < std::size(Endings) ? std::string(name) + Endings[round] : Format("{}{}", name, round);
}

} // namespace

People::People(GameServer& server, const PictureServer& pictures) : _server(server), _pictures(pictures) {
    server.On("GET", "/v3/api/testgame/people",
              [this](const ApiRequest&) { return Json::Object{{"people", Json::From(Assortment())}}; });
}

UserRecord People::Person(int number) const {
    constexpr const char* Uploads[] = {"png", "photo.jpg", "jpg", "tall.gif", "sticker.png", "photo.jpg", "tall.webp"};
    // The draws below must keep their order and number, or everybody gets another gender, level
    // and membership.
    Random random(number);
    UserRecord user{.userId = FirstUserId + number,
                    .portrait = _pictures.Portrait(number * 7 + 4, Uploads[number % std::size(Uploads)]),
                    .nickname = NameOf(number),
                    .gender = random.Range(0, 3),
                    .level = random.Range(1, 60)};
    if (number % 24 == 9) user.portrait = _pictures.DamagedPortrait();
    int vipLevel = random.Chance(0.35) ? random.Range(1, 10) : 0;
    int brisantLevel = random.Chance(0.12) ? random.Range(10, 120) : 0;
    return Member(user, vipLevel, brisantLevel);
}

UserRecord People::PersonUnlike(const UserRecord& user, int number) const {
    auto person = Person(number);
    // Two stems, as the first may leave a shape: "portrait_11.photo.jpg" becomes
    // "portrait_11.photo", then "portrait_11". The same face in another format counts as the same.
    auto face = [](const UserRecord& user) { return Paths::Stem(Paths::Stem(user.portrait)); };
    while (face(person) == face(user)) person = Person(++number);
    return person;
}

std::vector<UserRecord> People::Friends() const { return {Person(1), Person(4), Person(5), Person(19), Person(12)}; }

std::optional<UserRecord> People::Find(int64_t userId) const {
    constexpr int Population = 1'000'000;
    // Ids from 20000 to 1019999 are people. The check also keeps the difference small enough for
    // Person's int.
    if (userId < FirstUserId || userId >= FirstUserId + Population) return std::nullopt;
    return Person(userId - FirstUserId);
}

UserRecord People::Member(UserRecord user, int vipLevel, int brisantLevel) const {
    auto expires = _server.Now() + MonthMs;
    user.vipLevel = vipLevel;
    user.isDisplayVip = vipLevel > 0;
    user.vipExpires = vipLevel > 0 ? expires : 0;
    user.brisantLevel = brisantLevel;
    user.isDisplayBrisant = brisantLevel > 0;
    user.brisantExpires = brisantLevel > 0 ? expires : 0;
    return user;
}

std::vector<UserRecord> People::Assortment() const {
    std::vector<UserRecord> people;
    // The list's size is the next person's number. The reference holds only until the next add, so
    // it is used at once.
    auto add = [&](int vipLevel = 0, int brisantLevel = 0) -> UserRecord& {
        return people.emplace_back(Member(Person(people.size()), vipLevel, brisantLevel));
    };
    auto named = [&](std::string name, int vipLevel = 0) -> UserRecord& {
        auto& user = add(vipLevel);
        user.nickname = std::move(name);
        return user;
    };
    for (int level = 0; level <= 9; ++level) add(level);
    for (int level : {10, 30, 60, 100}) add(0, level);
    // Member has just set an expiry in the future; the level and the display flag stay as for a
    // valid VIP.
    named("Expired VIP", 7).vipExpires = _server.Now() - MonthMs;
    named("Hidden VIP", 7).isDisplayVip = 0;
    named("12 megapixels").portrait = _pictures.Portrait(3, "large.jpg");
    named("Slow portrait").portrait = _pictures.SlowPortrait();
    named("Damaged portrait").portrait = _pictures.DamagedPortrait();
    named("Damaged GIF").portrait = _pictures.DamagedPortrait("gif");
    named("Portrait gone").portrait = _pictures.GonePortrait();
    named("No portrait").portrait = "";
    return people;
}

} // namespace StandIns
