/*
 * Lists the products and sells them for gold or dried fish. A purchase is first checked against
 * the tables by ReadOrder, which turns the request into an Order; then, inside one Change of the
 * record, ownership is checked, the price is paid and the goods are given. The answers carry both
 * balances, read after the change.
 */
#include "engine/core/Format.h"
#include "standins/games/zorvik/Refusals.h"
#include "standins/games/zorvik/lobby/LobbyRequests.h"
#include <algorithm>

namespace StandIns::CatBand {
namespace {

// What ReadOrder has accepted. The product is a reference into the tables, so an Order must not
// outlive them. days is 0 for props and for skins sold for good.
struct Order {
    const Product& product;
    int number, days;
    bool inDiamonds;
    int64_t total;
};

// A skin's id, such as C_007, is no number, so the stock is looked up for props alone. A timed
// skin isn't acquired yet, which leaves it on sale.
Json ProductState(const Product& product, const Profile& user, const Tables& tables, int daysBought = 0) {
    auto* skin = tables.FindSkin(product.itemId);
    return Json::Object{{"productId", product.id},
                        {"itemType", int(product.type)},
                        {"itemId", product.itemId},
                        {"isAcquired", int(skin && user.OwnsForGood(*skin))},
                        {"totalNumber", skin ? 0 : user.Stock(std::stoi(product.itemId))},
                        {"duration", daysBought}};
}

Json WithBalances(Backstage& backstage, const char* key, Json value) {
    return Json::Object{{"gold", backstage.world.wallet.Gold()}, {"driedFish", backstage.User().fish}, {key, value}};
}

Json Products(Backstage& backstage) {
    auto& user = backstage.User();
    Json::Array products;
    for (auto& product : backstage.Data().products) products.push_back(ProductState(product, user, backstage.Data()));
    return WithBalances(backstage, "products", products);
}

// The price that the user has seen must be the table's.
Order ReadOrder(const Tables& tables, const ApiRequest& request) {
    constexpr int MostProps = 99;
    auto* product = tables.FindProduct(request.Text("productId"));
    if (!product) throw Refusals::NotOnSale.For(request);

    auto currency = request.Text("currency");
    auto number = request.Number("number"), price = request.Number("price");
    auto offer = std::ranges::find(product->offers, request.Number("duration"), &Product::Offer::Expiry);
    if (offer == product->offers.end()) throw Refusals::NotOnSale.For(request);

    // An unknown currency, or one the offer has no price in, gives 0 and is refused below.
    int asked = currency == "gold" ? offer->Price_Diamond : currency == "driedFish" ? offer->Price_Fish : 0;
    int most = tables.FindSkin(product->itemId) ? 1 : MostProps;
    if (asked <= 0 || price != asked || number < 1 || number > most) throw Refusals::NotOnSale.For(request);
    return {*product, int(number), offer->Expiry, currency == "gold", price * number};
}

// Fish are in the user's record, gold in the wallet. The fish are compared before they are taken,
// so a refusal leaves them as they were.
void PayFor(const Order& order, Profile& user, const Wallet& wallet, const ApiRequest& request) {
    if (!order.inDiamonds) {
        if (user.fish < order.total) throw Refusals::TooFewFish.For(request);
        user.fish -= order.total;
    } else if (!wallet.Spend(order.total, user.goldSpent)) {
        throw Refusals::TooLittleGold(request, wallet);
    }
}

Json Buy(Backstage& backstage, const ApiRequest& request) {
    auto& tables = backstage.Data();
    auto order = ReadOrder(tables, request);
    auto* skin = tables.FindSkin(order.product.itemId);
    backstage.Change([&](Profile& user) {
        // Must come before the payment. Skins with an end pass, so that a user can add days or buy
        // them for good.
        if (skin && user.OwnsForGood(*skin)) throw Refusals::AlreadyOwned.For(request);
        PayFor(order, user, backstage.world.wallet, request);
        if (skin)
            user.GiveSkin(skin->id, order.days, backstage.world.calendar.Now());
        else
            user.props[std::stoi(order.product.itemId)] += order.number;
    });
    return WithBalances(backstage, "product", ProductState(order.product, backstage.User(), tables, order.days));
}

} // namespace

void ServeShop(Backstage& backstage) {
    backstage.Serve("GET", "products", [&](auto&) { return Products(backstage); });
    backstage.Serve("POST", "product", [&](auto& request) { return Buy(backstage, request); });
    backstage.Serve("POST", "product/preview", [](auto&) {});
}

} // namespace StandIns::CatBand
