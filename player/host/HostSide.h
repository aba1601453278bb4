#pragma once
#include "engine/render/Camera.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"
#include "player/PlayerModule.h"
#include "standins/World.h"
#include "standins/games/GameStandIn.h"

namespace Player {

// The panel beside the page with which a person plays the host. It is drawn into a picture of its own and takes its
// presses from the window, so that the game neither sees nor feels it.
class HostSide : public Component {
public:
    // Its width to its height.
    static constexpr float Shape = 860.f / 1624;

    // Offers to start these games. The world must outlive it.
    void Follow(StandIns::World& world, const std::vector<std::string>& games);

    void SetSize(int width, int height);
    // As of the last frame. It is drawn again only after a change: without a graphics card that takes as long as the
    // page.
    Texture& Picture();

    // In pixels from the picture's lower left corner. A key acts when it is released over it.
    void Press(Vec2 point);
    void Release(Vec2 point);
    // Ends the program, as the window's own key does. It asks first where CloseKey does; a second time it does not wait
    // for the answer.
    void CloseWindow();

    struct CallRow {
        Ref<Text> Method, Arguments;
        FIELDS(Method, Arguments)
    };

    Ref<Camera> SideCamera;
    Ref<Text> Status;
    Ref<Image> Lamp;
    // Shown while there is nothing to play the sound on.
    Ref<SceneObject> Silence;
    // StartKey is copied for each game.
    Ref<Button> StartKey, CloseKey, BackKey, Network, Focus, NextDayKey;
    // In the order of HostLanguage.
    std::vector<Ref<Button>> Languages;
    // For those of the running game.
    Ref<Transform> SituationGrid;
    std::vector<Ref<Button>> SituationKeys;
    std::vector<CallRow> Calls;
    FIELDS(SideCamera, Status, Lamp, Silence, StartKey, CloseKey, BackKey, Network, Focus, NextDayKey, Languages,
           SituationGrid, SituationKeys, Calls)

private:
    void Update() override;
    void AddStartKey(const std::string& game);
    void AddLanguage(StandIns::HostLanguage language);
    void ChangeLanguage(StandIns::HostLanguage language);
    void ShowStatus();
    void ShowSituations();
    // Asks first whether what the key costs may go.
    void Press(const StandIns::GameStandIn::Key& key);
    // The label is what the toast says when the situation has nothing to say itself.
    void CallUp(const std::string& label, const std::vector<std::string>& words);
    void ShowCall(std::string_view line);
    Ref<Button> KeyAt(Vec2 point) const;

    StandIns::World* _world = nullptr;
    StandIns::HostApp* _host = nullptr;
    Subscriptions _situationPresses;
    Ref<Button> _pressed;
    // The host holds it for as long as the window's key waits for an answer.
    std::weak_ptr<int> _closing;
    // The vertices that the picture was drawn from.
    std::vector<std::byte> _drawn;
    double _nextListing = 0;
};

} // namespace Player
