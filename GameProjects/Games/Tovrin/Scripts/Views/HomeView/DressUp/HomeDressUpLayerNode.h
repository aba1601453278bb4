#pragma once
#include "Tovrin/Scripts/Views/HomeView/DressUp/HomeDressUpRes.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Tovrin {

class HomeDressUp;

// A layer of the square. It shows one item; the next is loaded unseen beside it, and takes its place when shown.
class HomeDressUpLayerNode : public Component {
public:
    Ref<HomeDressUpRes> ParentTemplate;
    FIELDS(ParentTemplate)

    void InitData(int layer, DressUpResType type, Ref<HomeDressUp> square);
    void InitPositon(Ref<Transform> parent, int transformIndex);
    DressUpResType Type() const { return _type; }
    Ref<HomeDressUpRes> OldDressUpRes() const { return _shownItem; }
    // The item loaded last, shown or not.
    Ref<HomeDressUpRes> NewDressUpRes() const { return _newItem; }

    // An item that is shown already is not loaded again, and neither is a lower level of it.
    void LoadSprite(const SpriteShowData& place);
    void LoadDressUp(const DressUpResData& decoration, const DressUpData& slot);
    void Show();
    // Shows the new item with a burst and a sound. The token makes it jump to its end.
    Task<> PlayShow(CancellationToken token);

private:
    Ref<HomeDressUpRes> MakeItem(int id);
    bool IsReplacing() const { return _shownItem && _shownItem != _newItem; }
    void PlayLevelUpEffect(CancellationToken token);
    Task<> WaitEffectNoAliveReturnPool(Ref<ParticleSystem> effect, CancellationToken token);

    DressUpResType _type = DressUpResType::Sprite;
    Ref<HomeDressUp> _square;
    Ref<HomeDressUpRes> _shownItem, _newItem;
};

} // namespace Tovrin
