#pragma once
#include "Zorvik/Scripts/GameContext/Service/LobbyService.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopRecords.h"

namespace Zorvik {

class ShopService : public LobbyService {
public:
    Task<GetProductsResponseData> GetProducts(CancellationToken token) {
        return Http()->GET<GetProductsResponseData>(Path("products"), HttpParams::None(), token);
    }
    // `currency` is "gold" or "driedFish", and `price` that of one piece.
    Task<PostProductResponseData> PostProduct(std::string productId, int number, std::string currency, int price,
                                              int duration, CancellationToken token) {
        return Http()->POST<PostProductResponseData>(Path("product"),
                                                     {{"productId", productId},
                                                      {"number", number},
                                                      {"currency", currency},
                                                      {"price", price},
                                                      {"duration", duration}},
                                                     token);
    }
    // Reports that the product was looked at.
    Task<EmptyHttpRespose> PostPreview(std::string productId, CancellationToken token) {
        return Http()->POST(Path("product/preview"), {{"productId", productId}}, token);
    }
};

} // namespace Zorvik
