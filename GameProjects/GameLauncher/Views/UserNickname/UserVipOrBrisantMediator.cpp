/*
 * Chooses the badge for a user's membership, as a movie or a still image, and sizes the view for
 * it. ShowBadge hides both, then either collapses the view or starts one of them; brisant goes
 * before VIP. Movies load asynchronously, so _filePath and _svgaLoadHandle tell what the player
 * holds or awaits, and _isSvgaWanted tells the completion whether the movie should still be seen.
 */
#include "GameLauncher/Views/UserNickname/UserVipOrBrisantMediator.h"
#include "GameLauncher/Common/OrDefault.h"
#include "engine/assets/Assets.h"
#include "engine/core/Format.h"
#include "kits/svga/SvgaLoadHelper.h"

namespace GameLauncher {

using namespace AOT::SvgaAtlasPlayer;

namespace {

// Levels 3 to 8 have movies; other levels use a still image.
constexpr int MinShowSvgaVipLevel = 3, MaxShowSvgaVipLevel = 8;

const char* BrisantSvgaPath(EUserBrisantType type) {
    switch (type) {
    case EUserBrisantType::Gold: return "brisant_label_gold.svga";
    case EUserBrisantType::Diamond: return "brisant_label_diamond.svga";
    case EUserBrisantType::Star: return "brisant_label_starlight.svga";
    case EUserBrisantType::Crown: return "brisant_label_crown.svga";
    // Show turns this into false through OrDefault.
    default: throw Error("There is no badge for the brisant tier " + EnumName(type));
    }
}

} // namespace

bool UserVipOrBrisantMediator::Show(const User& user) {
    return OrDefault(false, [&] { return ShowBadge(user); });
}

bool UserVipOrBrisantMediator::ShowBadge(const User& user) {
    auto view = View();
    auto rectangle = view->GetTransform();
    // Taken before the first resize. Later the size may be zero or that of a still image.
    if (!view->OriginSize) view->OriginSize = rectangle->Size();
    view->Image->Owner()->SetActive(false);
    view->SvgaPlayer->Owner()->SetActive(false);
    // A load still under way then ends with the player hidden.
    _isSvgaWanted = false;

    if (!user.IsShowBrisant() && !user.IsShowVip()) {
        rectangle->SetSize({});
        return false;
    }
    rectangle->SetSize(*view->OriginSize);
    if (user.IsShowBrisant()) {
        PlaySvga(BrisantSvgaPath(user.BrisantType()), true);
    } else if (user.vipLevel >= MinShowSvgaVipLevel && user.vipLevel <= MaxShowSvgaVipLevel) {
        PlaySvga(Format("vip_label_{0}.svga", user.vipLevel), false);
    } else {
        // As wide as the still image, but as high as a movie badge, so the height of the view
        // stays the same.
        rectangle->SetSize({view->Image->GetTransform()->Size().x, view->OriginSize->y});
        ShowImage(Format("vip_label_{0}@2x", user.vipLevel));
    }
    return true;
}

void UserVipOrBrisantMediator::PlaySvga(const std::string& svgaPath, bool isLanguage) {
    _isSvgaWanted = true;
    // Until the load ends, the player still holds the movie before.
    if (svgaPath == _filePath) return View()->SvgaPlayer->Owner()->SetActive(_svgaLoadHandle->IsComplete());
    // Frees the load before, whether finished or not, so that only one handle is held at a time.
    ClearHandle();
    _svgaLoadHandle =
        SvgaLoadHelper::LoadAssetPackage(SvgaLoadData::WithAtlas(svgaPath), isLanguage, Assets::CommonPackage);
    // Set before the callback is attached: should that run at once with a failure, it clears the
    // path, and setting it afterwards would bring it back.
    _filePath = svgaPath;
    _svgaLoadHandle->SetComplete([this](SvgaLoadHandle& loaded) { OnSvgaLoaded(loaded); });
}

void UserVipOrBrisantMediator::OnSvgaLoaded(const SvgaLoadHandle& loaded) {
    // Forgetting the path lets the next Show of the same badge load it again.
    if (!loaded.isSuccess) return _filePath.clear();
    auto player = View()->SvgaPlayer;
    player->Load(loaded.svgaData.svga, loaded.svgaData.textures);
    // The movie is loaded and started even when it is not wanted now, so a later Show of the same
    // path needs only to activate it.
    player->Owner()->SetActive(_isSvgaWanted);
    player->Play(0);
}

void UserVipOrBrisantMediator::ShowImage(const std::string& spritePath) {
    auto package = Assets::FindPackage(Assets::CommonPackage);
    if (!package) return;
    auto image = View()->Image;
    image->SetSprite(package->Load<Sprite>(spritePath).Get<Sprite>());
    // Without a sprite the image stays hidden instead of drawing an empty rectangle.
    image->Owner()->SetActive(bool(image->GetSprite()));
}

void UserVipOrBrisantMediator::ClearHandle() {
    if (auto handle = std::exchange(_svgaLoadHandle, nullptr)) handle->Dispose();
    _filePath.clear();
}

} // namespace GameLauncher
