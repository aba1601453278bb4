#pragma once
#include "GameLauncher/Command/RequestCommand.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/IllustrationRecords.h"
#include "Zorvik/Scripts/ZorvikDefines.h"

namespace Zorvik {

// Fetches the cats, the cards' outfits or both into SkinGalleryModel.
class GetIllustrationsCommand : public RequestCommand<void, EnumSkinViewType, ZorvikDefines::EnumIllustrationType> {
public:
    explicit GetIllustrationsCommand(RequestManners manners = Manners::Asks.Shown().Logged())
        : RequestCommand(manners) {}

private:
    Task<CommonResult<>> Request(EnumSkinViewType skinViewType, ZorvikDefines::EnumIllustrationType type) override;
};
// Unseen, for a command that tells the player itself.
class RenewIllustrationsCommand : public GetIllustrationsCommand {
public:
    RenewIllustrationsCommand() : GetIllustrationsCommand(Manners::Asks) {}
};

// Puts a skin on. For one that has run out, its list is fetched anew before the command fails; and after a lost answer
// too, to see whether it is worn.
class WearSkinCommand : public RequestCommand<void, std::string, std::string, EnumSkinViewType> {
protected:
    WearSkinCommand(ZorvikDefines::EnumIllustrationType type, const char* logAs)
        : RequestCommand(Manners::Changes.Shown().Logged(), logAs), _type(type) {}

private:
    // The id is a CatID or an OutfitID.
    Task<CommonResult<>> Request(std::string decorationId, std::string id, EnumSkinViewType skinViewType) override;
    Task<CommonResult<>> LookUp(std::string, std::string id, EnumSkinViewType skinViewType) override;
    Task<Failed> OnFailure(Failed failure, std::string, std::string, EnumSkinViewType skinViewType) override;

    // The lists, for a screen that shows something else than the server has.
    Task<> Refresh(EnumSkinViewType skinViewType);
    // Once it is worn.
    CommonResult<> TellOthers();

    ZorvikDefines::EnumIllustrationType _type;
};

class PostIllustrationCatUseCommand : public WearSkinCommand {
public:
    PostIllustrationCatUseCommand()
        : WearSkinCommand(ZorvikDefines::EnumIllustrationType::cat, "PostIllustrationUseCommand") {}
};

class PostIllustrationCardUseCommand : public WearSkinCommand {
public:
    PostIllustrationCardUseCommand()
        : WearSkinCommand(ZorvikDefines::EnumIllustrationType::card, "PostIllustrationCardUseCommand") {}
};

// Takes an outfit off in the gallery's list. The server is not told.
class PostIllustrationCardCancelUseCommand : public RequestCommand<void, std::string, EnumSkinViewType> {
public:
    PostIllustrationCardCancelUseCommand() : RequestCommand(Manners::Changes) {}

private:
    Task<CommonResult<>> Request(std::string outfitId, EnumSkinViewType) override;
};

} // namespace Zorvik
