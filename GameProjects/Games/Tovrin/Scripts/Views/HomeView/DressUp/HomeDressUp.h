#pragma once
#include "Tovrin/Scripts/Views/HomeView/DressUp/HomeDressUpLayerNode.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/graphics/ParticleSystem.h"
#include "foundation/Common/Pool.h"
#include <map>

namespace Tovrin {

// The town square behind the home's keys, which fills up with what the user unlocks. The packaged tables say what
// stands where; an id that they lack is logged and left out.
class HomeDressUp : public Component {
public:
    using Layers = std::vector<Ref<HomeDressUpLayerNode>>;
    static constexpr float SceneWidth = 1624;

    Ref<HomeDressUpLayerNode> LayerTemplate;
    Ref<Engine::ScrollView> ScrollView;
    Ref<Transform> DressUpNodeContent;
    // How far a pan may go from the middle. Unless set, up to the square's edge.
    float LimitPosX = 0;
    FIELDS(LayerTemplate, ScrollView, DressUpNodeContent, LimitPosX)

    // At once.
    void LoadShowSprite(const std::vector<int>& spriteIds, const std::string& season);
    void LoadShowDressUp(const std::vector<int>& showDressUpResIds);
    void LoadAllShowSprite();
    // Pan there and let them pop up. With the token cancelled they run to their end at once, and resume normally.
    Task<> PlayShowSprite(std::vector<int> spriteIds, std::string season, CancellationToken token);
    Task<> PlayShowDressUp(std::vector<int> showDressUpResIds, CancellationToken token);
    // A pop-up for each, which the caller removes after the last.
    Task<> ShowUnlockSprite(std::vector<int> spriteIds, std::string season, CancellationToken token);

    // The token stops it where it is.
    Task<> MoveScreenToX(float endPosX, CancellationToken token);
    // Where the content must be for the layers' new items to stand in the middle.
    float CalCenterX(const Layers& layers);
    void ReCalLimitPosX();

    // The decorations' loops. Stop, Pause and Resume reach those that it knows to be playing.
    void PlayDressUpAudio();
    void StopDressUpAudio();
    void PauseDressUpAudio();
    void ResumeDressUpAudio();
    // Forgets them while they play on, and finds them again.
    void ClearAudioCache() { _soundingLayers.clear(); }
    void RebuildAudioCache();

    // Absent when the package has no such effect.
    Ref<ParticleSystem> GetDressLevelUpEffect();
    bool ReturnDressLevelUpEffect(Ref<ParticleSystem> effect);

private:
    // By sprite id.
    using Places = std::map<int, SpriteShowData>;

    void Awake() override;
    void OnEnable() override { OnRectSizeChanged(); }
    // Where the screen is wider than the square, that is shown larger.
    void OnRectSizeChanged() override;
    void Init();
    void BuildLayers(const Tables& tables);
    void BuildEffectPool();
    void IndexPlaces(const Tables& tables);
    const Places* PlacesOf(const std::string& season) const;
    Ref<HomeDressUpLayerNode> FindLayer(int layer, const char* complaint) const;
    // Gives the layer that has loaded the item, if any.
    Ref<HomeDressUpLayerNode> LoadSprite(const Places& places, int spriteId);
    Ref<HomeDressUpLayerNode> LoadDressUp(int resId);
    Task<> PlayShow(Layers loaded, CancellationToken token);
    bool CanAnnounce(const Places& places, int spriteId) const;
    float ClampedPan(float x);

    std::map<int, Ref<HomeDressUpLayerNode>, std::greater<>> _layers;
    // Under "" for every season that has none of its own.
    std::map<std::string, Places> _seasons;
    Layers _soundingLayers;
    std::optional<AOT::Common::Pool<Ref<ParticleSystem>>> _effects;
};

} // namespace Tovrin
