#pragma once
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Quillmarsh/Scripts/Data/Postcard/PreloadPostcard.h"
#include "Quillmarsh/Scripts/Views/GetItemView/GetItemView.h"
#include <variant>

namespace Quillmarsh {

ENUM(GetItemType, InfiniteEnergy, Postcard, ItemList)

// Shows what was just won. It credits nothing.
//     auto popUp = ViewHelper::LoadSubView<GetItemMediator>(Self());
//     co_await popUp->SetData(GetItemType::ItemList, "18,100;1,1", token);
class GetItemMediator : public ScreenOf<GetItemView> {
public:
    struct PostcardData {
        int64_t postcardID = 0;
        // Where the drawn card flies to.
        Vec3 flyWorldPos;
        // May be empty.
        Held<PreloadPostcard> postcardData;
    };
    // How long the energy lasts, in words; the postcard; or the items as text.
    using Prize = std::variant<std::string, PostcardData>;

    // Ends when the player is done with the pop-up and it has been removed. It ends as cancelled when the token takes
    // it away, which waits for a postcard to be drawn, and when somebody else removes it.
    Task<> SetData(GetItemType type, Prize prize, CancellationToken token = {});
    void RefreshList(std::string_view items);
    // Shows the card with its song, and sends it flying.
    Task<> DrawPostCard(PostcardData card);
    static HttpDetailsData BuildDetailData(const std::optional<HttpPostcardInfoResponse>& info);

private:
    void OnLoaded() override;
    void ShowFace(const PreloadPostcard& card);

    std::vector<Ref<GetItem>> _getItems;
    bool _isClose = false;
};

} // namespace Quillmarsh
