/*
 * Fills the square from the packaged tables: it makes one layer node for each layer number,
 * indexes the sprite places by season, and keeps a pool of effects. An id is resolved through the
 * tables to a layer, which loads the item; the item is then shown at once, or after a pan that
 * brings the new items to the middle. The loading methods need Init to have run, as they find
 * nothing without the layers and seasons. The layers whose sound plays are listed apart, so that
 * pause and stop reach just those.
 */
#include "Tovrin/Scripts/Views/HomeView/DressUp/HomeDressUp.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "Tovrin/Scripts/Views/SpriteUnlockView/SpriteUnlockMediator.h"
#include "engine/assets/Assets.h"
#include "engine/core/Numbers.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Tovrin {

void HomeDressUp::Awake() {
    // The layout may be looked at without its game.
    if (Game::Context()) Init();
}

void HomeDressUp::OnRectSizeChanged() {
    // A rectangle 2030 wide gives 2030 / 1624 = 1.25; one narrower than the square keeps the scale
    // at 1.
    float zoom = std::max(1.f, GetTransform()->Size().x / SceneWidth);
    DressUpNodeContent->SetLocalScale({zoom, zoom, 1});
}

void HomeDressUp::Init() {
    auto tables = Game::Model<Tables>();
    BuildLayers(*tables);
    BuildEffectPool();
    IndexPlaces(*tables);
}

void HomeDressUp::BuildLayers(const Tables& tables) {
    auto add = [this](int number, DressUpResType type) {
        auto& layer = _layers[number];
        // The first row to name a layer settles its type. Sprites are added first, so a number in
        // both tables makes a Sprite layer.
        if (layer) return;
        layer = Instantiate(LayerTemplate, DressUpNodeContent->Owner());
        layer->InitData(number, type, this);
    };
    for (auto& place : tables.TbSpriteShowConfig.DataList()) add(place.Layer, DressUpResType::Sprite);
    for (auto& slot : tables.TbDressUpConfig.DataList()) add(slot.Layer, DressUpResType::DressUp);
    // The map runs from the highest number down, so layers 30, 20 and 10 get the sibling indexes
    // 0, 1 and 2.
    for (int index = 0; auto& [number, layer] : _layers) layer->InitPositon(DressUpNodeContent, index++);
}

void HomeDressUp::BuildEffectPool() {
    constexpr int PoolSize = 10;
    auto layout = Assets::Load<Template>("TY_SY_shuaxin_UI").Get<Template>();
    // Without the layout there is no pool, and the two effect methods below then give nothing
    // back.
    if (!layout) return;
    _effects.emplace(
        PoolSize, PoolSize, [this, layout] { return layout->Instantiate(Owner())->Get<ParticleSystem>(); },
        [](auto&) { return true; });
}

void HomeDressUp::IndexPlaces(const Tables& tables) {
    for (auto& place : tables.TbSpriteShowConfig.DataList())
        if (!_seasons[place.Session].insert_or_assign(place.SpriteID, place).second)
            Log::Error(this, "相同的展示精灵配置，season:", place.Session, "  SpriteID:", place.SpriteID);
}

const HomeDressUp::Places* HomeDressUp::PlacesOf(const std::string& season) const {
    // The season's own list comes first, then the shared one under the empty name. The lists are
    // not merged: a season with its own list does not fall back for a single sprite.
    for (auto& name : {season, std::string()})
        if (auto found = _seasons.find(name); found != _seasons.end()) return &found->second;
    Log::Error(this, "没有当前赛季的精灵展示列表， season：", season);
    return nullptr;
}

Ref<HomeDressUpLayerNode> HomeDressUp::FindLayer(int layer, const char* complaint) const {
    if (auto found = _layers.find(layer); found != _layers.end()) return found->second;
    Log::Error(this, complaint, layer);
    return {};
}

Ref<HomeDressUpLayerNode> HomeDressUp::LoadSprite(const Places& places, int spriteId) {
    if (!places.contains(spriteId)) {
        Log::Error(this, "未找到解锁精灵的Id，id：", spriteId);
        return {};
    }
    auto& place = places.at(spriteId);
    auto layer = FindLayer(place.Layer, "未找到解锁精灵的层级，layer：");
    // The layer may keep the item it has, and it is returned all the same.
    if (layer) layer->LoadSprite(place);
    return layer;
}

Ref<HomeDressUpLayerNode> HomeDressUp::LoadDressUp(int resId) {
    auto tables = Game::Model<Tables>();
    auto* decoration = tables->TbDressUpResConfig.GetOrDefault(resId);
    if (!decoration) {
        Log::Error(this, "未找到解锁资源的Id，id：", resId);
        return {};
    }
    // The resource names its decoration, and the decoration's slot names the layer, so either
    // lookup can fail.
    auto* slot = tables->TbDressUpConfig.GetOrDefault(decoration->DecorationID);
    if (!slot) {
        Log::Error(this, "未找到解锁资源装扮的Id，id：", decoration->DecorationID);
        return {};
    }
    auto layer = FindLayer(slot->Layer, "未找到解锁资源装扮的层级，layer：");
    if (layer) layer->LoadDressUp(*decoration, *slot);
    return layer;
}

void HomeDressUp::LoadShowSprite(const std::vector<int>& spriteIds, const std::string& season) {
    auto* places = PlacesOf(season);
    if (!places) return;
    for (int id : spriteIds)
        if (auto layer = LoadSprite(*places, id)) layer->Show();
}

void HomeDressUp::LoadShowDressUp(const std::vector<int>& showDressUpResIds) {
    // Each item is shown before the next is loaded, so a later one for the same layer is ranked
    // against it.
    for (int id : showDressUpResIds)
        if (auto layer = LoadDressUp(id)) layer->Show();
}

void HomeDressUp::LoadAllShowSprite() {
    for (auto& place : Game::Model<Tables>()->TbSpriteShowConfig.DataList())
        LoadShowSprite({place.SpriteID}, place.Session);
}

Task<> HomeDressUp::PlayShowSprite(std::vector<int> spriteIds, std::string season, CancellationToken token) {
    Layers loaded;
    // This part runs at the call itself, not when the task is awaited. PlayShow takes its list by
    // value, because the local one is gone once this returns.
    if (auto* places = PlacesOf(season))
        for (int id : spriteIds) loaded.push_back(LoadSprite(*places, id));
    return PlayShow(loaded, token);
}

Task<> HomeDressUp::PlayShowDressUp(std::vector<int> showDressUpResIds, CancellationToken token) {
    Layers loaded;
    for (int id : showDressUpResIds) loaded.push_back(LoadDressUp(id));
    return PlayShow(loaded, token);
}

Task<> HomeDressUp::PlayShow(Layers loaded, CancellationToken token) {
    Layers layers;
    for (auto& layer : loaded)
        if (layer && layer->NewDressUpRes() && !std::ranges::count(layers, layer)) layers.push_back(layer);
    if (layers.empty()) co_return;

    co_await MoveScreenToX(CalCenterX(layers), token);
    co_await Quiet(Wait::Seconds(1, token));
    std::vector<AnyTask> shows;
    // The pan and the pause take time, so the layer and the game are checked again. The shows
    // start together and are awaited as one.
    for (auto& layer : layers)
        if (layer && Game::Context()) shows.push_back(layer->PlayShow(token));
    co_await Wait::All(shows);
    co_await Quiet(Wait::Seconds(1, token));
}

bool HomeDressUp::CanAnnounce(const Places& places, int spriteId) const {
    auto sprite = Game::Model<ConfigTableModel>()->ElfSpriteTables().ValueOr(spriteId);
    // The order matters: the skeleton check reads the sprite's code, so the sprite must have been
    // found by then.
    if (!places.contains(spriteId))
        Log::Error(this, "未找到当前展示精灵的配置数据，id：", spriteId);
    else if (!sprite)
        Log::Error(this, "未找到当前精灵的配置数据，id：", spriteId);
    else if (!ElfControl::IsSpriteSkeletonExist(sprite->Code, EElfAnimationType::_idle))
        Log::Error(this, "资源包中不存在该Skeleton资源，code：", sprite->Code);
    else
        return true;
    return false;
}

Task<> HomeDressUp::ShowUnlockSprite(std::vector<int> spriteIds, std::string season, CancellationToken token) {
    auto* places = PlacesOf(season);
    if (!places) co_return;
    for (int id : spriteIds)
        if (CanAnnounce(*places, id))
            co_await Attach(ViewHelper::LoadSubView<HomeMediator, SpriteUnlockMediator>()->Show(id), token);
}

void HomeDressUp::ReCalLimitPosX() {
    // A limit strictly between 0 and 812 is kept, whether it was set or worked out earlier.
    if (LimitPosX > 0 && LimitPosX < SceneWidth / 2) return;
    float visibleWidth = RoundToEven(GetTransform()->Parent()->Size().x, 3);
    // With 1000 units visible the limit is (1624 - 1000) / 2 = 312. At 1624 or more it is 0, and
    // the content cannot pan.
    LimitPosX = std::max(0.f, (SceneWidth - visibleWidth) / 2);
}

float HomeDressUp::ClampedPan(float x) {
    ReCalLimitPosX();
    // The limit is never negative after the call above, which clamp needs for its bounds to be in
    // order.
    return std::clamp(x, -LimitPosX, LimitPosX);
}

float HomeDressUp::CalCenterX(const Layers& layers) {
    if (layers.empty()) return 0;
    auto centre = [](auto& layer) { return layer->NewDressUpRes()->CenterPos().x; };
    auto [left, right] = std::ranges::minmax(layers, {}, centre);
    // Only the outermost centres count. For 400 and 800 the middle is 600, and the content moves
    // by (1624 - 1200) / 2 = 212, if the limit allows it.
    return ClampedPan((SceneWidth - centre(left) - centre(right)) / 2);
}

Task<> HomeDressUp::MoveScreenToX(float endPosX, CancellationToken token) {
    constexpr float UnitsASecond = 875 / 1.2f;
    // The end is clamped before the distance is taken, so the speed stays the same near the edge:
    // 350 units take 0.48 seconds.
    float end = ClampedPan(endPosX), distance = std::abs(end - DressUpNodeContent->AnchoredPosition().x);
    // Scrolling is off during the pan, so that a drag does not pull against the tween.
    ScrollView->SetEnabled(false);
    co_await Tweens::SlideX(DressUpNodeContent, end, distance / UnitsASecond)
        .SetEase(Ease::InOutQuad)
        .Wait(token, OnCancel::Stop);
    // The view may have gone during the pan, hence the check.
    if (ScrollView) ScrollView->SetEnabled(true);
}

void HomeDressUp::PlayDressUpAudio() {
    for (auto& [number, layer] : _layers) {
        auto item = layer->NewDressUpRes();
        // A layer already on the list is passed over, so each stands there once, and one whose
        // item fails to play is not added.
        if (layer->Type() != DressUpResType::DressUp || !item || std::ranges::count(_soundingLayers, layer)) continue;
        if (item->PlayAudio()) _soundingLayers.push_back(layer);
    }
}

void HomeDressUp::StopDressUpAudio() {
    for (auto& layer : std::exchange(_soundingLayers, {})) layer->NewDressUpRes()->StopAudio();
}

void HomeDressUp::PauseDressUpAudio() {
    for (auto& layer : _soundingLayers) layer->NewDressUpRes()->PauseAudio();
}

void HomeDressUp::ResumeDressUpAudio() {
    for (auto& layer : _soundingLayers) layer->NewDressUpRes()->ResumeAudio();
}

void HomeDressUp::RebuildAudioCache() {
    ClearAudioCache();
    // This asks the items themselves, whatever their layer's type.
    for (auto& [number, layer] : _layers)
        if (auto item = layer->NewDressUpRes(); item && item->IsAudioPlaying()) _soundingLayers.push_back(layer);
}

Ref<ParticleSystem> HomeDressUp::GetDressLevelUpEffect() {
    if (!_effects) return {};
    auto effect = _effects->Rent();
    effect->Owner()->SetActive(true);
    return effect;
}

bool HomeDressUp::ReturnDressLevelUpEffect(Ref<ParticleSystem> effect) {
    if (!effect || !_effects) return false;
    // The effect was put under an item, so it is hidden and brought back here before the pool
    // takes it; otherwise it would go when that item is destroyed.
    effect->Owner()->SetActive(false);
    effect->Owner()->SetParent(Owner());
    if (_effects->Return(effect)) return true;
    // An effect that the pool does not take back is destroyed, and the caller gets false.
    Destroy(effect->Owner());
    return false;
}

} // namespace Tovrin
