/*
 * Holds one layer's item and replaces it in two steps. Loading makes a new item beside the one on
 * show; Show or PlayShow then puts the new one in its place and removes the old. Until then both
 * exist, which lets the old one play its exit while the new one comes in.
 */
#include "Tovrin/Scripts/Views/HomeView/DressUp/HomeDressUpLayerNode.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/Views/HomeView/DressUp/HomeDressUp.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Tovrin {

void HomeDressUpLayerNode::InitData(int layer, DressUpResType type, Ref<HomeDressUp> square) {
    Owner()->SetName(std::to_string(layer));
    _type = type;
    _square = square;
}

void HomeDressUpLayerNode::InitPositon(Ref<Transform> parent, int transformIndex) {
    // The index counts among the parent's children, so the parent must be set first.
    Owner()->SetParent(parent->Owner());
    Owner()->SetSiblingIndex(transformIndex);
}

void HomeDressUpLayerNode::LoadSprite(const SpriteShowData& place) {
    if (_shownItem && _shownItem->IsSprite(place)) return;
    // The sprite is looked up before an item is made, so an unknown one leaves the layer as it
    // was.
    auto sprite = Game::Model<ConfigTableModel>()->ElfSpriteTables().ValueOr(place.SpriteID);
    if (!sprite) return Log::Error(this, "未找到指定id的精灵，id：", place.ID);
    auto item = MakeItem(place.ID);
    item->SetData(place);
    item->LoadSpriteRes(*sprite);
}

void HomeDressUpLayerNode::LoadDressUp(const DressUpResData& decoration, const DressUpData& slot) {
    // An item on show that ranks above the decoration stays, and nothing is made.
    if (_shownItem && _shownItem->Outranks(decoration)) return;
    auto item = MakeItem(decoration.ID);
    item->SetData(decoration, slot);
    item->LoadDressUpRes();
}

Ref<HomeDressUpRes> HomeDressUpLayerNode::MakeItem(int id) {
    // An item that was loaded but not shown is dropped. The one on show is spared, since Show
    // still has to replace it.
    if (_newItem && _newItem != _shownItem) Destroy(_newItem->Owner());
    _newItem = Instantiate(ParentTemplate, Owner());
    _newItem->Owner()->SetName(std::to_string(id));
    return _newItem;
}

void HomeDressUpLayerNode::Show() {
    if (IsReplacing()) Destroy(_shownItem->Owner());
    // From here both fields name the same item, the case that MakeItem tests for.
    _shownItem = _newItem;
    if (_shownItem) _shownItem->Show();
}

Task<> HomeDressUpLayerNode::PlayShow(CancellationToken token) {
    if (!_newItem) co_return;
    PlayLevelUpEffect(token);
    PlaySound(EAudioName::MainMenuPage_Scene_Upgrade);
    // The exit is not awaited, so it runs beside the entrance. Show then destroys the old item
    // when the entrance is over.
    if (IsReplacing()) Forget(_shownItem->PlayDestroy(token));
    co_await _newItem->PlayShow(token);
    Show();
}

void HomeDressUpLayerNode::PlayLevelUpEffect(CancellationToken token) {
    auto effect = _square->GetDressLevelUpEffect();
    if (!effect) return;
    // Under the new item and at its origin, the effect plays where the item appears.
    effect->Owner()->SetParent(_newItem->Owner());
    effect->GetTransform()->SetAnchoredPosition({});
    effect->Play();
    Forget(WaitEffectNoAliveReturnPool(effect, token));
}

Task<> HomeDressUpLayerNode::WaitEffectNoAliveReturnPool(Ref<ParticleSystem> effect, CancellationToken token) {
    // The wait also ends when the effect is gone, for instance with its item, and a cancelled
    // token still leads on to the return.
    co_await Quiet(Wait::Until([effect] { return !effect || !effect->IsAlive(); }, token));
    // The square may have gone during the wait.
    if (_square) _square->ReturnDressLevelUpEffect(effect);
}

} // namespace Tovrin
