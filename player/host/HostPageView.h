#pragma once
#include "engine/motion/TweenAnimation.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/text/Text.h"
#include "player/PlayerModule.h"
#include "standins/host/HostApp.h"

namespace Player {

class HostRowView : public Component {
public:
    // All but the picture, which stays clear.
    void Show(const StandIns::HostRow& row);
    // Unless the row has come to show another meanwhile.
    void ShowPicture(const std::string& url, Held<Texture> picture);
    void OnPress(const std::function<void()>& press);

    Ref<Image> Medal;
    Ref<RawImage> Picture;
    Ref<Text> Place, Title, Detail, Value, KeyLabel;
    Ref<Button> Key;
    FIELDS(Medal, Picture, Place, Title, Detail, Value, KeyLabel, Key)

private:
    std::string _pictureUrl;
};

// Draws the uppermost of the host's pages of one kind, and hides while there is none.
class HostPageView : public Component {
public:
    // The host must outlive it.
    void Follow(StandIns::HostApp& host, StandIns::HostPage::Kind kind);

    Ref<Text> Title, Intro;
    Ref<ScrollView> Scroll;
    Ref<HostRowView> Row;
    // A layout may leave out the next three. The panel is made as high as the rows, as far as there is room.
    Ref<Button> Back;
    Ref<Transform> Panel;
    Ref<TweenAnimation> Entrance;
    FIELDS(Title, Intro, Scroll, Row, Back, Panel, Entrance)

private:
    void Show(const StandIns::HostPage& page);
    void KeepRows(size_t count);
    void ShowRow(size_t index, const StandIns::HostRow& row);
    Ref<HostRowView> AddRow(size_t index);
    void LoadPicture(const std::string& url, Ref<HostRowView> into);
    Task<> ShowDecoded(std::string bytes, std::string url, Ref<HostRowView> into);
    void FitPanel();

    StandIns::HostApp* _host = nullptr;
    std::vector<Ref<HostRowView>> _rows;
    // By URL, so that a page that is brought up to date does not flicker.
    std::map<std::string, Held<Texture>> _pictures;
};

} // namespace Player
