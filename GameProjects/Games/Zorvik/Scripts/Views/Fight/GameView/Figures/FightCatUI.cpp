/*
 * Shows a player's cat either as an animated figure or as a flat picture, with ShowFigure turning
 * one on and the other off. SetData looks up the config row and then loads the figure, or puts up
 * a silhouette when there is no row. The animation calls work on the loaded figure and do nothing
 * without one. Each animation that plays brings the figure back in front of the picture, so
 * ShowSprite lasts only until the next one.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightCatUI.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/RandomLine.h"
#include "engine/assets/Assets.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Template.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "foundation/Log.h"
#include "kits/extensions/TaskExtension.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

namespace {

// Taking the absolute value first makes repeated calls harmless: a width of -1.5 stays -1.5 when
// mirrored and becomes 1.5 when not, while a bare sign flip would alternate.
void Face(Ref<Transform> part, bool isMirrored) {
    Vec3 scale = part->LocalScale();
    scale.x = std::abs(scale.x) * (isMirrored ? -1 : 1);
    part->SetLocalScale(scale);
}

} // namespace

void FightCatUI::SetData(const std::string& catId, bool isFirst) {
    // Done before the early return below, so the same cat can still change sides.
    Face(GetTransform(), !isFirst);
    // If the text hangs beneath this transform, the two flips cancel out and it stays readable.
    if (ReconnectText) Face(ReconnectText->GetTransform(), !isFirst);
    // The same cat keeps its loaded figure. After an unknown id `_data` is null, so the next call
    // looks it up again.
    if (_data && _data->CatID == catId) return;

    Clear();
    _data = Game::Model<Tables>()->TbCatSkinConfig.GetOrDefault(catId);
    if (_data) return LoadFigure();
    Log::Error(this, Owner()->Name(),
               catId.empty() ? "catId is null or empty!" : "CatSkinConfig not find catId: " + catId + "!");
    ShowPicture("marrow_beck_pve_cat_silhouette");
}

void FightCatUI::Clear() {
    _data = nullptr;
    // The figure is destroyed before the handle to the template it was made from is let go.
    if (_figure) Destroy(_figure->Owner());
    _catHandle = {};
    if (ReviveEffect) ReviveEffect->Owner()->SetActive(false);
}

// Needs `_data` to be set, for `fail` also reads the cat's id from it.
void FightCatUI::LoadFigure() {
    auto fail = [this](const std::string& reason) { Log::Error(this, "loadCatSkeleton catId:", _data->CatID, reason); };
    if (_data->CatRes.empty()) return fail("CatRes is null or empty!");
    std::string location = "cat_" + _data->CatRes;
    if (!Assets::Contains(location, typeid(Template))) return fail("figure not found: " + location);
    _catHandle = Assets::Load<Template>(location);
    if (!_catHandle.Succeeded()) return fail("loading failed: " + location);

    _figure = _catHandle.Get<Template>()->Instantiate(CatSkeletonParent->Owner())->GetOrAdd<CatControl>();
    // Moves the figure against its skeleton's own offset: a skeleton at x = 30 puts the figure at
    // -30. The height is set to 0.
    if (auto skeleton = _figure->SkeletonRectTransform())
        _figure->GetTransform()->SetAnchoredPosition({-skeleton->AnchoredPosition().x, 0});
    ShowFigure(true);
    // Ahead of time, for a picture that is still loading is a white square.
    MethodExtension::UpdateImageSprite(CatImage, _data->CatImage);
    _figure->SetDefaultAnimation(ECatAnimationType::idle);
}

void FightCatUI::ShowFigure(bool isShown) {
    CatSkeletonParent->Owner()->SetActive(isShown);
    CatImage->Owner()->SetActive(!isShown);
}

void FightCatUI::ShowPicture(const std::string& address) {
    MethodExtension::UpdateImageSprite(CatImage, address);
    ShowFigure(false);
}

void FightCatUI::ShowSprite() {
    // Without a sprite the figure stays, as there would be no picture to see.
    if (CatImage->GetSprite()) ShowFigure(false);
}

void FightCatUI::ShowConnect(bool isConnect) {
    if (ReconnectText) ReconnectText->Owner()->SetActive(!isConnect);
    // Both forms are dimmed, so switching between them keeps the look.
    for (auto& body : {CatImage->Owner(), CatSkeletonParent->Owner()})
        body->GetOrAdd<CanvasGroup>()->SetAlpha(isConnect ? 1 : 0.5f);
}

std::string FightCatUI::GetEntranceText() const {
    if (_data && !_data->CatEntranceText.empty()) return RandomLine(_data->CatEntranceText);
    Log::Error(Owner()->Name(), "GetEntranceText is null catId:", _data ? _data->CatID : "");
    return {};
}

void FightCatUI::PlayAnimation(ECatAnimationType type, bool isLoop) {
    if (!_figure) return;
    // Remembered for StandUp, which leaves every animation but the defeat alone.
    _isDown = type == ECatAnimationType::fail;
    ShowFigure(true);
    _figure->PlayAnimate(type, isLoop);
}

void FightCatUI::StandUp() {
    if (_isDown) PlayAnimation(ECatAnimationType::idle, true);
}

float FightCatUI::GetAnimationDuration(ECatAnimationType type) {
    return _figure ? _figure->GetAnimateDuration(type) : 0;
}

void FightCatUI::ResetSkeletonAnimation() {
    if (_figure) _figure->ResetAndPauseAnimation();
}

Task<> FightCatUI::PlayRevive(CancellationToken token) {
    ResetSkeletonAnimation();
    if (!ReviveEffect) Log::Error(this, "PlayRevive ReviveEffect is null!");
    if (ReviveEffect) ReviveEffect->Owner()->SetActive(true);
    co_await Kesto::Kit::Extension::TaskExtension::ToTask(ReviveEffect, token);
    // Checked again, since the effect may have gone during the wait.
    if (ReviveEffect) ReviveEffect->Owner()->SetActive(false);
    // This also clears `_isDown`, so a later StandUp does not start the idle again.
    PlayAnimation(ECatAnimationType::idle, false);
}

void FightCatUI::SetColor(Color color) {
    CatImage->SetColor(color);
    if (_figure) _figure->SetColor(color);
}

void FightCatUI::SetAlpha(float alpha) { GetOrAdd<CanvasGroup>()->SetAlpha(alpha); }

Tween FightCatUI::DoFade(float targetAlpha, double duration, Ease ease) {
    return Tweens::Fade(GetOrAdd<CanvasGroup>(), targetAlpha, duration).SetEase(ease);
}

} // namespace Zorvik
