#include "GameProjects/Games/Tovrin/Scripts/Views/HomeView/DressUp/HomeDressUpLayerNode.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Quiz.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/HomeView/DressUp/HomeDressUp.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Tovrin {

void HomeDressUpLayerNode::InitData(int layer, DressUpResType type, Ref<HomeDressUp> square) {
    Owner()->SetName(std::to_string(layer));
    _type = type;
    _square = square;
}

void HomeDressUpLayerNode::LoadSprite(const SpriteShowData& place) {
    if (_shownItem && _shownItem->IsSprite(place)) return;
    auto sprite = Quiz::Model<ConfigTableModel>()->ElfSpriteTables().ValueOr(place.SpriteID);
    if (!sprite) return Log::Error(this, "未找到指定id的精灵，id：", place.ID);
    MakeItem(place.ID)->LoadSpriteRes(place, *sprite);
}

void HomeDressUpLayerNode::LoadDressUp(const DressUpResData& decoration, const DressUpData& slot) {
    if (_shownItem && _shownItem->Outranks(decoration)) return;
    MakeItem(decoration.ID)->LoadDressUpRes(decoration, slot);
}

Ref<HomeDressUpRes> HomeDressUpLayerNode::MakeItem(int id) {
    if (_newItem && _newItem != _shownItem) Destroy(_newItem->Owner());
    _newItem = Instantiate(ParentTemplate, Owner());
    _newItem->Owner()->SetName(std::to_string(id));
    return _newItem;
}

void HomeDressUpLayerNode::Show() {
    if (IsReplacing()) Destroy(_shownItem->Owner());
    _shownItem = _newItem;
    if (_shownItem) _shownItem->Show();
}

Task<> HomeDressUpLayerNode::PlayShow(CancellationToken token) {
    if (!_newItem) co_return;
    Forget(PlayLevelUpEffect(token));
    PlaySound(EAudioName::MainMenuPage_Scene_Upgrade);
    if (IsReplacing()) Forget(_shownItem->PlayDestroy(token));
    co_await _newItem->PlayShow(token);
    Show();
}

Task<> HomeDressUpLayerNode::PlayLevelUpEffect(CancellationToken token) {
    auto effect = _square->GetDressLevelUpEffect();
    if (!effect) co_return;
    effect->Owner()->SetParent(_newItem->Owner());
    effect->GetTransform()->SetAnchoredPosition({});
    effect->Play();
    co_await Quiet(Wait::Until([effect] { return !effect || !effect->IsAlive(); }, token));
    if (_square) _square->ReturnDressLevelUpEffect(effect);
}

} // namespace Tovrin
