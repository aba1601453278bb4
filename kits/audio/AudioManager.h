#pragma once
#include "kits/audio/PlayUnit.h"

namespace Orbel::Kit::OstrelSupport {

// Music and sounds for the whole application, on named channels that outlive scene changes. A unit is made when it is
// first named; in the play operations the empty name stands for the default unit. Clips come from the default
// package, and the unit releases the handles that these operations answer. All units pause in the background.
class AudioManager : public Component {
public:
    static inline const std::string DEFAULT_MUSIC = "__DEFAULT_MUSIC__";
    static inline const std::string DEFAULT_SOUND = "__DEFAULT_SOUND__";

    static Ref<AudioManager> Instance();
    // The units stay, with their settings, and get new sources on the next manager.
    static void Destroy();

    static Held<PlayUnit> GetSoundUnit(const std::string& unitName);
    static void SetMute(bool mute, const std::string& unitName);
    static void SetVolume(float percent, const std::string& unitName);
    static void SetPause(bool pause, const std::string& unitName);
    static void Stop(const std::string& unitName);
    static void StopAll();

    // Without bAsync, the clip is loaded and started inside the call.
    static AssetHandle PlayMusic(const std::string& audioName, const std::string& unitName = {}, bool bAsync = true);
    static AssetHandle PlayMusicSegmentOnce(const std::string& audioName, const std::string& unitName = {},
                                            bool bAsync = true, PlayUnit::Complete complete = {}, Segment segment = {});
    static void PlayMusicSegmentOnce(Held<AudioClip> clip, const std::string& unitName = {},
                                     PlayUnit::Complete complete = {}, Segment segment = {});
    // A paused unit plays nothing, never calls back, and gives an empty handle.
    static AssetHandle PlaySound(const std::string& audioName, const std::string& unitName = {}, bool bAsync = true,
                                 PlayUnit::Complete complete = {});

private:
    void Awake() override;
};

} // namespace Orbel::Kit::OstrelSupport
