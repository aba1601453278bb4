/*
 * Shows the host's topmost page of one kind as a list of rows, with pictures that arrive later.
 * Whenever the host's pages change, Follow's handler picks the page, and Show fills the rows,
 * reusing those of a page that was merely updated. Pictures are fetched, decoded in the background
 * and kept by address until no page of the kind is left. As a row may have been reused or
 * destroyed by then, a finished picture is checked against the row before it is shown.
 */
#include "player/host/HostPageView.h"
#include "engine/core/Format.h"
#include "engine/media/Pictures.h"
#include "engine/tasks/Background.h"
#include "engine/ui/layout/Layout.h"
#include <algorithm>
#include <ranges>

namespace Player {
namespace {

// Places are compared as text. All but the first three get a fully transparent medal.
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

} // namespace

void HostRowView::Show(const StandIns::HostRow& row) {
    Get<Image>()->SetColor(Color::Rgb(row.highlighted ? 0xD6E6FF : 0xFFFFFF));
    ShowOrHide(Place, row.place, Medal->Owner());
    Medal->SetColor(MedalColor(row.place));
    Picture->Owner()->Parent()->SetActive(!row.picture.empty());
    // A reused row must not show its former picture while the new one is on its way.
    Picture->SetEnabled(false);
    _pictureUrl = row.picture;
    ShowOrHide(Title, row.title);
    ShowOrHide(Detail, row.detail);
    ShowOrHide(Value, row.value);
    ShowOrHide(KeyLabel, row.key, Key->Owner());

    auto whole = Get<Button>();
    // With a key, the key alone takes the press; without one, the whole row does. A row without an
    // action takes none.
    whole->SetInteractable(row.press && row.key.empty());
    Key->SetInteractable(bool(row.press));
}

void HostRowView::ShowPicture(const std::string& url, Held<Texture> picture) {
    // The row may have been given other content since the request, and the late picture is then
    // dropped.
    if (url != _pictureUrl) return;
    Picture->SetTexture(std::move(picture));
    Picture->SetEnabled(true);
}

// Each call adds subscriptions, so it is called once for a row, in AddRow.
void HostRowView::OnPress(const std::function<void()>& press) {
    for (auto& button : {Get<Button>(), Key}) Keep(button->Clicked.Subscribe(press));
}

void HostPageView::Follow(StandIns::HostApp& host, StandIns::HostPage::Kind kind) {
    _host = &host;
    if (Back) Keep(Back->Clicked.Subscribe([&host] { host.screen.Back(); }));
    Keep(host.screen.PagesChanged().Subscribe([this, kind] {
        // The last page of the kind wins. Of a page A, a sheet B and a page C, the view for pages
        // shows C and the one for sheets B.
        for (auto& page : _host->screen.Pages() | std::views::reverse)
            if (page.kind == kind) return Show(page);
        Owner()->SetActive(false);
        // The next page then counts as another one, even if it has the same title.
        Title->SetText("");
        _pictures.clear();
    }));
}

void HostPageView::Show(const StandIns::HostPage& page) {
    // Has to be read before the title is replaced. An equal title means the same page, brought up
    // to date.
    bool isAnother = Title->GetText() != page.title;
    Owner()->SetActive(true);
    Title->SetText(page.title);
    ShowOrHide(Intro, page.text, Intro->Owner()->Parent());
    // The rows of a page that is brought up to date stay: somebody may be tapping on them.
    KeepRows(isAnother ? 0 : page.rows.size());
    // Goes upwards, as ShowRow can append just one row beyond the present ones. An update from 5
    // rows to 3 has dropped the last two by now; one from 5 to 7 adds two here.
    for (size_t index = 0; index < page.rows.size(); ++index) ShowRow(index, page.rows[index]);
    if (Panel) FitPanel();
    if (!isAnother) return;
    Scroll->SetVerticalNormalizedPosition(1);
    if (Entrance) Entrance->Restart();
}

// Takes rows from the end, so those that stay keep the index that their presses report.
void HostPageView::KeepRows(size_t count) {
    for (; _rows.size() > count; _rows.pop_back()) {
        // An active row would keep its room until the frame ends.
        _rows.back()->Owner()->SetActive(false);
        Destroy(_rows.back()->Owner());
    }
}

void HostPageView::ShowRow(size_t index, const StandIns::HostRow& row) {
    if (index == _rows.size()) _rows.push_back(AddRow(index));
    _rows[index]->Show(row);
    if (!row.picture.empty()) LoadPicture(row.picture, _rows[index]);
}

Ref<HostRowView> HostPageView::AddRow(size_t index) {
    auto view = Instantiate(Row, Row->Owner()->Parent());
    view->Owner()->SetName(Format("HostRow{}", index + 1));
    view->Owner()->SetActive(true);
    // Binds the index and not the content, so a reused row presses what the host has at that index
    // now.
    view->OnPress([&screen = _host->screen, index] { screen.PressRow(index); });
    return view;
}

void HostPageView::LoadPicture(const std::string& url, Ref<HostRowView> into) {
    if (_pictures.contains(url)) return into->ShowPicture(url, _pictures[url]);
    _host->requests.Fetch({url}, [this, url, into](WebResponse response) {
        // `into` is empty when the row has been destroyed meanwhile. After a failed download the
        // row stays without its picture.
        if (into && response.Ok()) Forget(ShowDecoded(std::move(response.body), url, into));
    });
}

// Takes its arguments by value, since it goes on after the caller has returned. The row is checked
// again after the decoding, during which it may have gone.
Task<> HostPageView::ShowDecoded(std::string bytes, std::string url, Ref<HostRowView> into) {
    auto picture = co_await Attempt(RunInBackground([bytes = std::move(bytes)] {
        return Texture::Create(DecodePicture(bytes, {.maxSide = 256, .isSquare = true}));
    }));
    // A row does without a picture that is damaged.
    if (into && picture.Value) into->ShowPicture(url, _pictures[url] = *picture.Value);
}

void HostPageView::FitPanel() {
    constexpr float MostOfTheDisplay = 0.72f;
    // Brings the sizes up to date with the rows just added or removed, before they are measured.
    Layout::Flush();
    float heading = Panel->Size().y - Scroll->GetTransform()->Size().y;
    // With a heading of 200 and rows of 500, the panel is 700 high. On a display of 2000, rows of
    // 1500 would need 1700, but the panel stops at 1440 and the rest is scrolled.
    float height = std::min(heading + Scroll->Content()->Size().y, MostOfTheDisplay * GetTransform()->Size().y);
    Panel->SetSizeDelta({Panel->SizeDelta().x, height});
}

} // namespace Player
