/*
 * Shows the skins a user owns, cats or cards, and puts them on or takes them off. Both work on the
 * user's record through Change, the gallery too, because looking at a skin ends its being new. The
 * outfits in the answer are what the user wears at that moment.
 */
#include "standins/games/zorvik/Refusals.h"
#include "standins/games/zorvik/lobby/LobbyRequests.h"
#include <algorithm>

namespace StandIns::CatBand {
namespace {

// Here alone the kinds go by name.
Json OutfitsByName(const Outfits& outfits) {
    Json::Array cards;
    for (auto& card : outfits.cards) cards.emplace_back(Json::From(card)).Set("cardType", EnumName(card.cardType));
    return Json::Object{{"catId", outfits.catId}, {"cards", cards}};
}

Json Gallery(Backstage& backstage, const ApiRequest& request) {
    auto type = request.Text("type");
    if (type != "cat" && type != "card") throw ApiError(ApiError::BadRequest, "Unknown type " + type);
    auto& tables = backstage.Data();
    return backstage.Change([&](Profile& user) -> Json {
        Json::Array skins;
        for (auto& skin : tables.skins) {
            if (skin.IsCat() != (type == "cat") || !user.Owns(skin)) continue;
            OwnedSkin owned{.isNew = false};
            // Takes the old entry for the answer and leaves one with the same end that is no
            // longer new. Default skins are passed over, since the lookup would add an entry for
            // them.
            if (!skin.isDefault) owned = std::exchange(user.skins[skin.id], {user.skins[skin.id].end, false});
            skins.push_back(
                Json::Object{{"id", skin.id},
                             {"decorationId", skin.decorationId},
                             {"status", user.WornOn(skin.kind, tables) == skin.id ? "using" : "have"},
                             {"isNew", int(owned.isNew)},
                             {"expireTime", owned.end ? backstage.world.calendar.ToClock(owned.end) / 1000 : 0}});
        }
        return Json::Object{{"outfits", OutfitsByName(user.Dressed(tables))}, {"type", type}, {"illustrations", skins}};
    });
}

// An unknown decoration and one not owned get the same refusal; the test for the end must come
// first, as the second reads the skin. Taking off puts the default of that kind on, and does
// nothing if another skin is worn.
void Dress(Backstage& backstage, const ApiRequest& request, bool putsOn) {
    auto& tables = backstage.Data();
    auto skin = std::ranges::find(tables.skins, request.Number("decorationId"), &Skin::decorationId);
    backstage.Change([&](Profile& user) {
        if (skin == tables.skins.end() || !user.Owns(*skin)) throw Refusals::SkinGone.For(request);
        if (putsOn)
            user.Wear(*skin);
        else if (user.WornOn(skin->kind, tables) == skin->id)
            user.Wear(tables.DefaultSkin(skin->kind));
    });
}

} // namespace

void ServeWardrobe(Backstage& backstage) {
    backstage.Serve("GET", "illustrations", [&](auto& request) { return Gallery(backstage, request); });
    auto& server = backstage.world.server;
    server.On("POST", "/api/user/decorations/apply", [&](auto& request) { Dress(backstage, request, true); });
    server.On("POST", "/api/user/decorations/unapply", [&](auto& request) { Dress(backstage, request, false); });
}

} // namespace StandIns::CatBand
