#pragma once
#include "Tovrin/Scripts/Config/Tables.h"
#include "Tovrin/Scripts/Skeleton/ElfControl.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"

namespace Tovrin {

enum class DressUpResType { Sprite, DressUp };

// One sprite or decoration on the square. It is invisible until it is shown.
class HomeDressUpRes : public Component {
public:
    Ref<ElfControl> ElfControlTemplate;
    Ref<Image> ImageTemplate;
    FIELDS(ElfControlTemplate, ImageTemplate)

    // Makes it what it is, and puts it in its place.
    void SetData(const SpriteShowData& place);
    void SetData(const DressUpResData& decoration, const DressUpData& slot);
    // Then it is given its looks.
    void LoadSpriteRes(const ElfSpriteTable& sprite);
    void LoadDressUpRes();

    bool IsSprite(const SpriteShowData& place) const { return _place && _place->ID == place.ID; }
    // Of the same slot, and of that level or a higher one.
    bool Outranks(const DressUpResData& decoration) const;
    // From the square's upper left corner.
    Vec2 CenterPos() const;

    void Show();
    void Hide() { _alpha->SetAlpha(0); }
    // The token makes a Play… jump to its end, and resume normally.
    Task<> PlayShow(CancellationToken token);
    Task<> PlayDestroy(CancellationToken token);

    // A decoration's looping sound. Play, Stop, Pause and Resume say whether it has one.
    bool IsNoAudio() const { return !_decoration || _decoration->MusicPatch.empty(); }
    bool IsAudioPlaying() const;
    bool PlayAudio();
    bool StopAudio();
    bool PauseAudio();
    bool ResumeAudio();

private:
    void Awake() override;
    Ref<SceneObject> MakePicture(const std::string& address);
    Ref<SceneObject> MakeObject(const std::string& address);
    template <class Command> bool CommandAudio();

    std::optional<SpriteShowData> _place;
    std::optional<DressUpResData> _decoration;
    Ref<CanvasGroup> _alpha;
    Ref<SceneObject> _visual;
    Ref<ElfControl> _elf;
    EElfAnimationType _animation = EElfAnimationType::_idle;
};

} // namespace Tovrin
