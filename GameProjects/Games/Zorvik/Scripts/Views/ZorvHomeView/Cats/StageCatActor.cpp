/*
 * Init binds the portrait, the clock and the taps once; after that a cat goes through rounds of
 * SetData, EnableCanvasGroup and ResetView. The mode and the player's record of today decide which
 * parts are switched on. The sheet arrives later through a callback, so _data also tells whether
 * the cat is still in use when it comes.
 */
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/StageCatActor.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "Zorvik/Scripts/Config/SkinRows.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainStages/DB_StageData.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"
#include "kits/touch/EventButtonListener.h"
#include "kits/viewhelpers/AssetHandleMonoLoader.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void StageCatActor::Init(Ref<CatAnimFrameTimer> timer) {
    _catAnimFrameTimer = timer;
    _commonUserPortraitMediator = ViewHelper::BindMediator<CommonUserPortraitMediator>(UserPortraitView);
    CatUVAnim->SetData(timer, timer->WidthBit, timer->HeightBit);
    for (auto part : {SkinImage->Owner(), NoDataSkinImage->Owner(), UserIcon->Owner()})
        EventButtonListener::Get(part)->SetEventHandle(EnumTouchEventType::OnClick,
                                                       [this](auto tapped, auto&, auto&) { OnClickCallBack(tapped); });
    // This comes last because it needs the portrait's mediator, which was bound above.
    ResetView();
}

void StageCatActor::ResetView() {
    SetShown(false);
    _data.reset();
    if (_catAnimFrameTimer) _catAnimFrameTimer->UnregisterAnim(CatUVAnim);
    _commonUserPortraitMediator->ShowDefault();
}

void StageCatActor::SetShown(bool shown) { ShowContent(GetOrAdd<CanvasGroup>(), shown); }

void StageCatActor::SetData(const DB_CatActorData& data, Ref<SceneObject> parent, EnumCatActorViewMode mode) {
    // The cat keeps its own copy, so later changes to the caller's data show only after another
    // SetData.
    _data = std::make_shared<DB_CatActorData>(data);
    _catActorViewMode = mode;
    Owner()->SetParent(parent);
    UpdateView();
}

void StageCatActor::UpdateView() {
    bool isSelf = _catActorViewMode == EnumCatActorViewMode::StageSelf;
    // Without a record of today, another player's cat dances and the player's own does not.
    bool dances = _data->SelfUserInfoData ? _data->SelfUserInfoData->TodayPass() : !isSelf;
    UserIcon->Owner()->SetActive(_catActorViewMode != EnumCatActorViewMode::Skin);
    SelfTagIcon->Owner()->SetActive(isSelf);
    ShadowImage->Owner()->SetActive(!isSelf);
    NoDataSkinImage->Owner()->SetActive(!dances);
    SkinImage->Owner()->SetActive(dances);
    LoadSheet();
    _catAnimFrameTimer->RegisterAnim(CatUVAnim);
    _commonUserPortraitMediator->Show(_data->UserData.portrait, {}, true);
}

// The picture stays off until its sheet has come: without one it is a white square, or another player's cat.
void StageCatActor::LoadSheet() {
    SkinImage->SetEnabled(false);
    if (!_data->CatSkinConfigData()) return;
    auto show = [this](bool success) {
        // ResetView may have emptied _data while the sheet was loading, or the cat may have been
        // given a skin without a config.
        if (!success || !_data || !_data->CatSkinConfigData()) return;
        SkinImage->SetEnabled(true);
        // This halves the size that the picture has at this moment: 256 by 280 becomes 128 by 140.
        SkinImage->GetTransform()->SetSize(SkinImage->GetTransform()->Size() / 2);
    };
    MethodExtension::UpdateRawImage(SkinImage, _data->CatSkinConfigData()->Dance, show, true);
}

void StageCatActor::DropSheet() {
    if (auto loader = SkinImage->Owner()->Get<AssetHandleMonoLoader>()) loader->AssetHandle().Release();
    // The picture goes off before it loses its texture, so that no white square shows.
    SkinImage->SetEnabled(false);
    SkinImage->SetTexture(nullptr);
}

void StageCatActor::OnClickCallBack(Ref<SceneObject> tapped) {
    Log::Info(this, "点击了猫咪", tapped->Name());
    // A hidden cat has no data, and the cats on the strip of land do not answer taps.
    if (!_data || _catActorViewMode == EnumCatActorViewMode::Skin) return;
    if (tapped == NoDataSkinImage->Owner()) return Game::Toast(LanguageKey::NotPassedToday);
    ZorvLobbyController::ExecuteOpenUserPanelCommand(_data->UserData);
}

} // namespace Zorvik
