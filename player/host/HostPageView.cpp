#include "player/host/HostPageView.h"
#include "engine/core/Format.h"
#include "engine/media/Pictures.h"
#include "engine/tasks/Background.h"
#include "engine/ui/layout/Layout.h"
#include <algorithm>
#include <ranges>

namespace Player {
namespace {

Color MedalColor(const std::string& place) {
    if (place == "1") return Color::Rgb(0xFFC933);
    if (place == "2") return Color::Rgb(0xD3DAE6);
    return place == "3" ? Color::Rgb(0xF2B58A) : Color{0, 0, 0, 0};
}

// Hides `holder` for the empty text.
void ShowOrHide(Ref<Text> label, const std::string& text, Ref<SceneObject> holder = nullptr) {
    label->SetText(text);
    (holder ? holder : label->Owner())->SetActive(!text.empty());
}

void ShowPicture(Held<Texture> picture, Ref<RawImage> into) {
    into->SetTexture(std::move(picture));
    into->SetEnabled(true);
}

} // namespace

void HostRowView::Show(const StandIns::HostRow& row, std::function<void()> onPress) {
    Get<Image>()->SetColor(Color::Rgb(row.highlighted ? 0xD6E6FF : 0xFFFFFF));
    ShowOrHide(Place, row.place, Medal->Owner());
    Medal->SetColor(MedalColor(row.place));
    Picture->Owner()->Parent()->SetActive(!row.picture.empty());
    Picture->SetEnabled(false);
    ShowOrHide(Title, row.title);
    ShowOrHide(Detail, row.detail);
    ShowOrHide(Value, row.value);
    ShowOrHide(KeyLabel, row.key, Key->Owner());

    auto whole = Get<Button>();
    whole->SetInteractable(row.press && row.key.empty());
    Key->SetInteractable(bool(row.press));
    for (auto& button : {whole, Key}) Keep(button->Clicked.Subscribe(onPress));
}

void HostPageView::Follow(StandIns::HostApp& host, StandIns::HostPage::Kind kind) {
    _host = &host;
    if (Back) Keep(Back->Clicked.Subscribe([&host] { host.screen.Back(); }));
    Keep(host.screen.PagesChanged().Subscribe([this, kind] {
        for (auto& page : _host->screen.Pages() | std::views::reverse)
            if (page.kind == kind) return Show(page);
        Owner()->SetActive(false);
        Title->SetText("");
        _pictures.clear();
    }));
}

void HostPageView::Show(const StandIns::HostPage& page) {
    bool isAnother = Title->GetText() != page.title;
    Owner()->SetActive(true);
    Title->SetText(page.title);
    ShowOrHide(Intro, page.text, Intro->Owner()->Parent());
    for (auto& row : std::exchange(_rows, {})) {
        // An active row would keep its room until the frame ends.
        row->Owner()->SetActive(false);
        Destroy(row->Owner());
    }
    for (auto& row : page.rows) AddRow(row);
    if (Panel) FitPanel();
    if (!isAnother) return;
    Scroll->SetVerticalNormalizedPosition(1);
    if (Entrance) Entrance->Restart();
}

void HostPageView::AddRow(const StandIns::HostRow& row) {
    auto view = Instantiate(Row, Row->Owner()->Parent());
    view->Owner()->SetName(Format("HostRow{}", _rows.size() + 1));
    view->Owner()->SetActive(true);
    view->Show(row, [&screen = _host->screen, index = _rows.size()] { screen.PressRow(index); });
    if (!row.picture.empty()) LoadPicture(row.picture, view->Picture);
    _rows.push_back(view);
}

void HostPageView::LoadPicture(const std::string& url, Ref<RawImage> into) {
    if (_pictures.contains(url)) return ShowPicture(_pictures[url], into);
    _host->requests.Fetch({url}, [this, url, into](WebResponse response) {
        if (into && response.Ok()) Forget(ShowDecoded(std::move(response.body), url, into));
    });
}

Task<> HostPageView::ShowDecoded(std::string bytes, std::string url, Ref<RawImage> into) {
    auto picture = co_await Attempt(RunInBackground([bytes = std::move(bytes)] {
        return Texture::Create(DecodePicture(bytes, {.maxSide = 256, .isSquare = true}));
    }));
    // A row does without a picture that is damaged.
    if (into && picture.Value) ShowPicture(_pictures[url] = *picture.Value, into);
}

void HostPageView::FitPanel() {
    constexpr float MostOfTheDisplay = 0.72f;
    Layout::Flush();
    float heading = Panel->Size().y - Scroll->GetTransform()->Size().y;
    float height = std::min(heading + Scroll->Content()->Size().y, MostOfTheDisplay * GetTransform()->Size().y);
    Panel->SetSizeDelta({Panel->SizeDelta().x, height});
}

} // namespace Player
