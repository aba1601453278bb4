/*
 * Turns play requests into tasks on named units. A play call loads the clip, picks the unit,
 * starts the unit's task with the manager's object as owner of the source, and returns without
 * waiting for the task to end. The units live in a map outside the component, so they survive when
 * the manager is destroyed and made anew.
 */
#include "kits/audio/AudioManager.h"
#include "engine/assets/Assets.h"
#include "engine/core/Geometry.h"
#include "engine/io/Application.h"
#include "engine/io/OnNextReset.h"
#include "foundation/Log.h"

namespace Orbel::Kit::OstrelSupport {
namespace {

// Destroy does not reset this; Instance makes a new manager once the reference tests false.
Ref<AudioManager> instance;

OrderedMap<std::string, Held<PlayUnit>>& SoundUnits() {
    static auto& units = *new OrderedMap<std::string, Held<PlayUnit>>;
    return units;
}

// The setters and Stop bypass this, so an empty name there means a unit of its own, not a default
// one.
Held<PlayUnit> UnitOr(const std::string& unitName, const std::string& usual) {
    return AudioManager::GetSoundUnit(unitName.empty() ? usual : unitName);
}

AssetHandle LoadClip(const std::string& audioName, bool bAsync) {
    return bAsync ? Assets::LoadAsync<AudioClip>(audioName) : Assets::Load<AudioClip>(audioName);
}

} // namespace

Ref<AudioManager> AudioManager::Instance() {
    if (!instance) {
        instance = SceneObject::Create("AudioManager")->Add<AudioManager>();
        instance->Owner()->SurviveSceneLoads();
    }
    return instance;
}

void AudioManager::Awake() {
    // The new value is ignored because PlayUnit::Hold reads Application::Paused itself.
    Keep(Application::Paused().SubscribeChanges([](bool) {
        for (auto& unit : SoundUnits().Values()) unit->OnApplicationPause();
    }));
}

void AudioManager::Destroy() {
    if (!instance) return;
    Engine::Destroy(instance->Owner());
    // Stop still cancels the waits of units whose source has gone with the object.
    StopAll();
}

Held<PlayUnit> AudioManager::GetSoundUnit(const std::string& unitName) {
    // An empty map means the first use since the last reset, so the hook is registered again for
    // the next one.
    if (SoundUnits().empty()) OnNextReset([] { SoundUnits().clear(); });
    // A new name yields a null entry, which the next line fills.
    Held<PlayUnit>& unit = SoundUnits()[unitName];
    if (!unit) unit = std::make_shared<PlayUnit>(unitName);
    return unit;
}

void AudioManager::SetMute(bool mute, const std::string& unitName) { GetSoundUnit(unitName)->SetMute(mute); }

void AudioManager::SetVolume(float percent, const std::string& unitName) {
    // 80 becomes 0.8, and 150 is cut to 1.
    GetSoundUnit(unitName)->SetVolume(Clamp01(percent / 100));
}

void AudioManager::SetPause(bool pause, const std::string& unitName) { GetSoundUnit(unitName)->SetPause(pause); }

void AudioManager::Stop(const std::string& unitName) { GetSoundUnit(unitName)->Stop(); }

void AudioManager::StopAll() {
    for (auto& unit : SoundUnits().Values()) unit->Stop();
}

AssetHandle AudioManager::PlayMusic(const std::string& audioName, const std::string& unitName, bool bAsync) {
    AssetHandle handle = LoadClip(audioName, bAsync);
    Forget(UnitOr(unitName, DEFAULT_MUSIC)->PlayLoop(Instance()->Owner(), handle));
    return handle;
}

AssetHandle AudioManager::PlayMusicSegmentOnce(const std::string& audioName, const std::string& unitName, bool bAsync,
                                               PlayUnit::Complete complete, Segment segment) {
    AssetHandle handle = LoadClip(audioName, bAsync);
    Forget(UnitOr(unitName, DEFAULT_MUSIC)->PlaySegment(Instance()->Owner(), handle, std::move(complete), segment));
    return handle;
}

void AudioManager::PlayMusicSegmentOnce(Held<AudioClip> clip, const std::string& unitName, PlayUnit::Complete complete,
                                        Segment segment) {
    // PlaySegment would answer a null clip with complete(true); this call logs and leaves the
    // callback alone.
    if (!clip) return Log::Error("AudioManager", "PlayMusicSegmentOnce clip is null!");
    Forget(UnitOr(unitName, DEFAULT_MUSIC)->PlaySegment(Instance()->Owner(), clip, std::move(complete), segment));
}

AssetHandle AudioManager::PlaySound(const std::string& audioName, const std::string& unitName, bool bAsync,
                                    PlayUnit::Complete complete) {
    auto unit = UnitOr(unitName, DEFAULT_SOUND);
    // Tested before the load, so a paused unit fetches no clip.
    if (unit->Pause()) return {};
    AssetHandle handle = LoadClip(audioName, bAsync);
    Forget(unit->PlayOneShot(Instance()->Owner(), handle, std::move(complete)));
    return handle;
}

} // namespace Orbel::Kit::OstrelSupport
