/*
 * Fetches, wears and takes off skins, and carries each outcome into SkinGalleryModel. Wearing
 * posts to the server first and marks the skin in the model after that await has returned. If the
 * answer is lost or the skin has expired, the list of the command's own type is fetched anew
 * through RenewIllustrationsCommand.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryCommands.h"
#include "GameLauncher/Common/EnumNamed.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryService.h"

namespace Zorvik {
namespace {

// Looks the card type up in the outfit's config row, so the id must be an OutfitID.
// WearSkinCommand picks "zorvikCat" for cats before it gets here. A sing card such as O_201 gives
// "zorvikCardSing".
const char* OutfitSubType(const std::string& outfitId) {
    using enum ZorvikCardType;
    switch (EnumNamed<ZorvikCardType>(Game::Model<Tables>()->TbCardSkinConfig.Get(outfitId).CardType)) {
    case sing: return "zorvikCardSing";
    case challenge: return "zorvikCardChallenge";
    case songquiz: return "zorvikCardSongquiz";
    case singer: return "zorvikCardSinger";
    default: return "zorvikCardUnknown";
    }
}

} // namespace

Task<CommonResult<>> GetIllustrationsCommand::Request(EnumSkinViewType skinViewType,
                                                      ZorvikDefines::EnumIllustrationType type) {
    using enum ZorvikDefines::EnumIllustrationType;
    auto token = Token();
    auto service = Game::Service<SkinGalleryService>();
    // One that is not asked for stays empty, and the model then keeps the list it has.
    std::optional<GetIllustrationsResponseData> cards, cats;
    if (type == card || type == all) cards = co_await service->GetIllustrations("card", token);
    if (type == cat || type == all) cats = co_await service->GetIllustrations("cat", token);
    // One update after both awaits: if either raises an Error, neither list changes.
    Game::Model<SkinGalleryModel>()->UpdateResponseData(skinViewType, cards, cats);
    co_return Success();
}

Task<CommonResult<>> WearSkinCommand::Request(std::string decorationId, std::string id, EnumSkinViewType skinViewType) {
    auto source = skinViewType == EnumSkinViewType::DressUp ? "match" : "illustration";
    auto subType = _type == ZorvikDefines::EnumIllustrationType::cat ? "zorvikCat" : OutfitSubType(id);
    co_await Game::Service<SkinGalleryService>()->PostDecorationsApply(decorationId, source, subType, Token());
    // The returned item is ignored, so an id that is in neither list is logged by the model and
    // the command still succeeds: the server has already put the skin on.
    Game::Model<SkinGalleryModel>()->UpdateUseSkin(id);
    co_return TellOthers();
}

Task<CommonResult<>> WearSkinCommand::LookUp(std::string, std::string id, EnumSkinViewType skinViewType) {
    co_await Refresh(skinViewType);
    // Read whether or not the fetch succeeded. After a failed one the lists are the old ones, and
    // the skin counts as worn only if it was marked so before.
    bool isWorn = Game::Model<SkinGalleryModel>()->IsWorn(id);
    co_return isWorn ? TellOthers() : CommonResult<>();
}

CommonResult<> WearSkinCommand::TellOthers() {
    if (_type == ZorvikDefines::EnumIllustrationType::cat)
        Game::Model<ZorvHomeModel>()->SetNextRefreshData(true);
    else
        TellRoomOfOutfits();
    return Success();
}

Task<> WearSkinCommand::Refresh(EnumSkinViewType skinViewType) {
    // Fetches the one type this command wears. The trigger comes after the fetch, so a listener
    // finds the new items in place.
    auto fetched = co_await Game::Command<RenewIllustrationsCommand>(Token())->Execute(skinViewType, _type);
    if (fetched.IsSuccess()) Game::Model<SkinGalleryModel>()->TriggerDataRefresh();
}

Task<Failed> WearSkinCommand::OnFailure(Failed failure, std::string, std::string, EnumSkinViewType skinViewType) {
    // Awaited before the failure is handed back, so the caller meets the new list together with
    // the original error. How the fetch ends does not alter that error.
    if (failure.errorCode == HttpErrorCode::OutfitHasExpired) co_await Refresh(skinViewType);
    co_return failure;
}

Task<CommonResult<>> PostIllustrationCardCancelUseCommand::Request(std::string outfitId, EnumSkinViewType) {
    Game::Model<SkinGalleryModel>()->UpdateCancelUseCardSkin(outfitId);
    co_return Success();
}

} // namespace Zorvik
