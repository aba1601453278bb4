/*
 * Builds, shows and fades one item of the square, either a sprite's skeleton or a decoration's
 * picture or object, and steers the decoration's looping sound. SetData has to come first, because
 * the matching Load method dereferences the optional that it fills. The Load method then hangs the
 * visual below this object, whose canvas group holds it at alpha 0 until Show or PlayShow. The
 * sound methods work on the decoration's MusicPatch and do nothing for a sprite.
 */
#include "Tovrin/Scripts/Views/HomeView/DressUp/HomeDressUpRes.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "Tovrin/Scripts/Views/SpriteDetailsView/SpriteDetailsMediator.h"
#include "engine/assets/Assets.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Template.h"
#include "foundation/Log.h"

namespace Tovrin {

namespace {

constexpr double ItemShowSeconds = 0.4;

Tween Springy(const Tween& tween) { return tween.SetEase(Ease::OutElastic, 0.3, 0.3); }

void OpenDetailsOverHome(int spriteId) {
    if (auto details = ViewHelper::LoadSubView<HomeMediator, SpriteDetailsMediator>())
        Forget(details->Show(spriteId, {}));
}

} // namespace

// The group must be fetched before Hide, which writes to it.
void HomeDressUpRes::Awake() {
    _alpha = Owner()->GetOrAdd<CanvasGroup>();
    Hide();
}

void HomeDressUpRes::SetData(const SpriteShowData& place) {
    _place = place;
    auto rect = GetTransform();
    // Its feet stand on its centre.
    rect->SetPivot({0.5, 0.5});
    // Without exactly two coordinates the item keeps its old position, but the scale below is
    // still applied.
    if (place.Position.size() == 2)
        rect->SetAnchoredPosition({place.Position[0], place.Position[1]});
    else
        Log::Error(this, "展示精灵位置异常，id：", place.ID);
    // Zero and negative scales fall back to 0.6, while 1.2 stays 1.2.
    float scale = place.Scale > 0 ? place.Scale : 0.6f;
    rect->SetLocalScale({scale, scale, scale});
}

void HomeDressUpRes::LoadSpriteRes(const ElfSpriteTable& sprite) {
    _animation = ParseEnum<EElfAnimationType>(_place->SpriteAction).value_or(EElfAnimationType::_idle);
    _elf = Instantiate(ElfControlTemplate, Owner());
    _visual = _elf->Owner();
    _elf->Init(&sprite, _animation);
    GetTransform()->SetSize(_elf->GetTransform()->Size());
    // The first child is mirrored and not the visual itself, since PlayShow tweens the visual's
    // scale to 1 and would undo the flip.
    if (auto figure = _visual->Child(0); figure && _place->RotationY == 180)
        figure->GetTransform()->SetLocalScale({-1, 1, 1});
    _elf->SetClickSkeletonEvent([id = sprite.Id](ElfControl&, EElfAnimationType) { OpenDetailsOverHome(id); });
}

void HomeDressUpRes::SetData(const DressUpResData& decoration, const DressUpData& slot) {
    _decoration = decoration;
    if (decoration.Size.size() == 2) GetTransform()->SetSize({float(decoration.Size[0]), float(decoration.Size[1])});
    if (slot.Position.size() == 2) GetTransform()->SetAnchoredPosition({slot.Position[0], slot.Position[1]});
}

void HomeDressUpRes::LoadDressUpRes() {
    auto &type = _decoration->ResType, &address = _decoration->ResPath;
    // A Skeleton gets no visual here, and an address that yields nothing leaves it empty too.
    // PlayShow then completes at once.
    if (type != "Skeleton") Guard([&] { _visual = type == "Sprite" ? MakePicture(address) : MakeObject(address); });
}

Ref<SceneObject> HomeDressUpRes::MakePicture(const std::string& address) {
    auto picture = Assets::Load<Sprite>(address).Get<Sprite>();
    if (!picture) return {};
    auto image = Instantiate(ImageTemplate, Owner());
    image->SetSprite(picture);
    image->SetNativeSize();
    return image->Owner();
}

Ref<SceneObject> HomeDressUpRes::MakeObject(const std::string& address) {
    auto layout = Assets::Load<Template>(address).Get<Template>();
    if (!layout) return {};
    auto object = layout->Instantiate(Owner());
    // Inactive images are included, so that one switched on later takes no taps either.
    for (auto& image : object->GetAllInChildren<Image>(Search::IncludeInactive)) image->SetRaycastTarget(false);
    return object;
}

// With level 3 held, the same DecorationID at level 2 or 3 gives true, and at level 4 false. A
// sprite holds no decoration and gives false.
bool HomeDressUpRes::Outranks(const DressUpResData& decoration) const {
    return _decoration && _decoration->DecorationID == decoration.DecorationID &&
           _decoration->Level >= decoration.Level;
}

Vec2 HomeDressUpRes::CenterPos() const {
    return GetTransform()->AnchoredPosition() + GetTransform()->LocalRect().Center();
}

void HomeDressUpRes::Show() {
    _alpha->SetAlpha(1);
    if (_elf) _elf->SetDefaultAnimation(_animation);
}

// Scale and alpha spring up side by side from 0. Unlike Show, this does not set the default
// animation.
Task<> HomeDressUpRes::PlayShow(CancellationToken token) {
    if (!_visual) return CompletedTask();
    return Sequence::Create(this)
        .Append(Springy(Tweens::Scale(_visual, 1, ItemShowSeconds).From(0)))
        .Join(Springy(Tweens::Fade(_alpha, 1, ItemShowSeconds).From(0)))
        .Wait(token, OnCancel::Finish);
}

Task<> HomeDressUpRes::PlayDestroy(CancellationToken token) {
    return Springy(Tweens::Fade(_alpha, 0, ItemShowSeconds).From(1)).Wait(token, OnCancel::Finish);
}

// The test for no audio also guards the dereference, since a sprite has no decoration.
bool HomeDressUpRes::IsAudioPlaying() const {
    return !IsNoAudio() && Game::Command<IsPlayTRTCLocalSoundCommand>()->Execute(_decoration->MusicPatch);
}

bool HomeDressUpRes::PlayAudio() {
    if (IsNoAudio()) return false;
    // Playing is not awaited, so true means that there is a sound, not that it has started.
    Forget(Game::Command<PlayTRTCLocalSoundCommand>()->Execute(_decoration->MusicPatch,
                                                               {.loopCount = PlayOptions::Endless}));
    return true;
}

template <class Command> bool HomeDressUpRes::CommandAudio() {
    if (IsNoAudio()) return false;
    Game::Command<Command>()->Execute(_decoration->MusicPatch);
    return true;
}

bool HomeDressUpRes::StopAudio() { return CommandAudio<StopTRTCLocalSoundCommand>(); }
bool HomeDressUpRes::PauseAudio() { return CommandAudio<PauseTRTCLocalSoundByNameCommand>(); }
bool HomeDressUpRes::ResumeAudio() { return CommandAudio<ResumeTRTCLocalSoundByNameCommand>(); }

} // namespace Tovrin
