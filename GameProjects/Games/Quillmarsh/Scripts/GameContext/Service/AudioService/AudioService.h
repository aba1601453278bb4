#pragma once
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "engine/core/Enum.h"
#include "engine/media/AudioClip.h"
#include <map>

namespace Quillmarsh {

// Each is the address of its sound.
ENUM(ESoundName, Click, FlyArriveAudio, BtnMoveAudio, PowerOrTokenRestoration_2, ItemMarkPen_4, ItemMagnifier_5,
     ItemFrozen_6, ItemBroom_7, ItemGramophone_8, ItemChangeMusic_9, LevelFailed_10, SwitchBackground_11)

// The game's sounds, and pieces of its songs. The music waits while the app is not in front.
class AudioService : public GameService<AudioService> {
public:
    // Unless the player has switched sounds off. What starts several times at once, as a quick finger touches keys or
    // tiles, is heard once: together they would be too loud.
    void PlaySound(ESoundName sound);
    // Whatever that switch says. Times are milliseconds. It replaces the piece before, and one that is replaced or
    // stopped does not call back.
    void PlayMusicSegment(Held<AudioClip> clip, int start, int end, std::function<void(bool)> complete = {},
                          int fadeIn = 0, int fadeOut = 0);
    void PauseMusic(bool isPaused);
    void StopMusic();
    void StopAll();

private:
    void OnStart() override;
    void OnDestroy() override;

    std::map<ESoundName, double> _silentUntil;
};

} // namespace Quillmarsh
