#pragma once
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitView.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/CatUVAnim.h"
#include "engine/ui/graphics/Image.h"

namespace GameLauncher {
class CommonUserPortraitMediator;
} // namespace GameLauncher

namespace Zorvik {

struct DB_CatActorData;

// Another player's cat on a stage, the player's own there, and one that the player owns on the strip of land.
ENUM(EnumCatActorViewMode, Stage, StageSelf, Skin)

// A dancing cat of the lobby under its owner's portrait: the layout StageCatActor. LobbyCatPools keeps them.
class StageCatActor : public Component {
public:
    Ref<RawImage> SkinImage;
    // NoDataSkinImage stands for the player's own cat until a level has been passed today.
    Ref<Image> UserIcon, ShadowImage, NoDataSkinImage, SelfTagIcon;
    Ref<CommonUserPortraitView> UserPortraitView;
    Ref<Zorvik::CatUVAnim> CatUVAnim;

    // Once. It leaves the cat hidden.
    void Init(Ref<CatAnimFrameTimer> timer);
    // Hides the cat, and takes it off the clock.
    void ResetView();
    // For a cat that will not be shown soon.
    void DropSheet();
    // Moves it under the parent. It stays unseen until EnableCanvasGroup.
    void SetData(const DB_CatActorData& data, Ref<SceneObject> parent, EnumCatActorViewMode mode);
    void EnableCanvasGroup() { SetShown(true); }
    // Empty while it is hidden.
    const std::shared_ptr<const DB_CatActorData>& DbCatActorData() const { return _data; }

    FIELDS(SkinImage, UserIcon, ShadowImage, NoDataSkinImage, SelfTagIcon, UserPortraitView, CatUVAnim)

private:
    void SetShown(bool shown);
    void UpdateView();
    void LoadSheet();
    void OnClickCallBack(Ref<SceneObject> tapped);

    std::shared_ptr<const DB_CatActorData> _data;
    EnumCatActorViewMode _catActorViewMode = EnumCatActorViewMode::Stage;
    Ref<CatAnimFrameTimer> _catAnimFrameTimer;
    Held<CommonUserPortraitMediator> _commonUserPortraitMediator;
};

} // namespace Zorvik
