/*
 * Builds a changed copy of a JSON value and leaves the input as it was. OfNewerVersion walks the
 * tree, lengthens the lists it knows by key, and hands an object over to Renamed once it is about
 * a user other than the given one. Renamed goes on down from there, but only puts the new number
 * in place of ids and adds no entries.
 */
#include "standins/NewerVersion.h"
#include <algorithm>

namespace StandIns {
namespace {

constexpr std::string_view Lists[] = {"levels", "products",  "illustrations", "tasks",
                                      "catIds", "spriteIds", "resourceIds",   "availableSpriteIds"};
// What the entries of these lists are known by, and what people wear.
constexpr std::string_view Names[] = {"levelId", "productId", "itemId",   "itemType", "decorationId",
                                      "taskId",  "catId",     "outfitId", "spriteId", "tag"};

bool IsAmong(const auto& words, std::string_view word) { return std::ranges::count(words, word); }

// Keeps a number a number: 7 becomes 99, while "7" becomes "99", so a reader still finds the type
// it expects.
Json NewName(const Json& old) { return old.IsNumber() ? Json(NewNumber) : Json(std::to_string(NewNumber)); }

Json Renamed(const Json& value) {
    if (value.IsArray()) {
        Json::Array items;
        for (auto& item : value.Items()) items.push_back(Renamed(item));
        return items;
    }
    if (!value.IsObject()) return value;
    Json::Object members;
    for (auto& [key, member] : value.Members())
        members.Append(key, IsAmong(Names, key) ? NewName(member) : Renamed(member));
    return members;
}

// The user may lie under "member" or directly in the object. Without a user object the answer is
// no, and the walk goes on into the members.
bool IsAboutAnother(const Json& value, int64_t userId) {
    auto& user = value["member"].IsObject() ? value["member"]["user"] : value["user"];
    return user.IsObject() && user["userId"] != Json(userId);
}

} // namespace

Json OfNewerVersion(const Json& data, int64_t userId) {
    if (data.IsArray()) {
        Json::Array items;
        for (auto& item : data.Items()) items.push_back(OfNewerVersion(item, userId));
        return items;
    }
    if (!data.IsObject()) return data;
    if (IsAboutAnother(data, userId)) return Renamed(data);
    Json::Object members;
    for (auto& [key, member] : data.Members()) {
        auto& newer = members.Append(key, OfNewerVersion(member, userId));
        // A snapshot holds its last message as a text.
        if (key == "latestIm" && !member.AsText().empty())
            newer = OfNewerVersion(Json::Parse(member.AsText()), userId).Write();
        // This object has its entries by number, so the new one is a renamed copy of the first,
        // under "99".
        if (key == "sprites") newer.Set(std::to_string(NewNumber), Renamed(member.Members().At(0).second));
        // The last entry is the pattern for the new one: [3, 5] gains 99, and [{"taskId": 3}]
        // gains {"taskId": 99}. An empty list has no pattern and stays empty.
        if (!IsAmong(Lists, key) || member.Items().empty()) continue;
        auto& last = member.Items().back();
        newer.Append(last.IsObject() ? Renamed(last) : NewName(last));
    }
    return members;
}

} // namespace StandIns
