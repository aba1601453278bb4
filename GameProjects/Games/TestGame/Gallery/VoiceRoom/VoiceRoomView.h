#pragma once
#include "GameProjects/GameLauncher/Service/TRTCService.h"
#include "GameProjects/Games/TestGame/TestGameModule.h"
#include "engine/motion/skeleton/SkeletonGraphic.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace TestGame {

enum class VoiceActivity { None, Listening, Singing };

// A stage with a singer, and a player for one song.
class VoiceRoomView : public BaseView {
public:
    Ref<Button> Leave, Main, LeaveRoom, Play;
    // Verse, chorus, both.
    std::vector<Ref<Toggle>> Parts;
    Ref<Toggle> Loop;
    Ref<Slider> Volume;
    Ref<Text> Status, MainLabel, Speech, Score;
    Ref<Image> Lamp, PlayIcon;
    Held<Sprite> PlaySprite, StopSprite;
    Ref<Transform> Range, Needle;
    Ref<CanvasGroup> Lights;
    Ref<SkeletonGraphic> Singer;
    FIELDS(Leave, Main, LeaveRoom, Play, Parts, Loop, Volume, Status, MainLabel, Speech, Score, Lamp, PlayIcon,
           PlaySprite, StopSprite, Range, Needle, Lights, Singer)

    // The part of the song that is chosen, played once.
    PlayOptions ChosenPart() const;
    void Show(ERoomStatus room, VoiceActivity activity);
    // Runs the needle over what plays. Showing no activity hides it.
    void Follow(const PlayOptions& playing);
    // An empty text hides the bubble, and no score the number.
    void Say(const std::string& text);
    void ShowScore(std::optional<int> score);
};

} // namespace TestGame
