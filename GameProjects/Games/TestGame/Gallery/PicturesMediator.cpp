/*
 * Fills picture tiles with people's portraits and writes on each tile how its load ended. Loading
 * and reloading both renew a cancellation token and start LoadAll, which first waits for the
 * people and then starts one Load for each tile. Load leaves the fetching to ShowPicture and turns
 * its result into words. LoadAll and Load look at the token after their wait, before they touch
 * the view again.
 */
#include "TestGame/Gallery/PicturesMediator.h"
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "TestGame/Gallery/People.h"
#include <algorithm>

namespace TestGame {

void PicturesMediator::OnLoaded() {
    GalleryScreen::OnLoaded();
    Keep(View()->Mask->Clicked.Subscribe([this] { Leave(); }));
    Forget(LoadAll(_loading.Renew({Token()})));
    Keep(View()->Reload->Clicked.Subscribe([this] {
        auto token = _loading.Renew({Token()});
        LoadBridgeImagePool::Instance()->DestroyAllImage(false);
        Forget(LoadAll(token));
    }));
}

void PicturesMediator::Leave() {
    View()->Motion->Leave();
    GalleryScreen::Leave();
}

Task<> PicturesMediator::LoadAll(CancellationToken token) {
    // A reload finds the last round's pictures, so each tile is emptied and hidden until its own
    // Load reports.
    for (auto& tile : View()->Tiles) {
        tile.Picture->Get<GifRawImagePlayer>()->Clear();
        tile.Picture->SetEnabled(false);
        tile.Outcome->SetText("waiting");
    }
    auto answer = co_await Attempt(People::Get(token));
    if (token.IsCancelled()) co_return;
    if (!answer.Value) {
        for (auto& tile : View()->Tiles) tile.Outcome->SetText("no network");
        co_return;
    }
    auto& people = answer.Value->people;
    for (auto& tile : View()->Tiles) {
        // The first match wins; without one the address is empty, and the tile still goes through
        // Load to get its outcome.
        auto person = std::ranges::find_if(people, [&](auto& user) {
            return user.nickname.ends_with(tile.Ending) || user.portrait.ends_with(tile.Ending);
        });
        Forget(Load(tile, person == people.end() ? "" : person->portrait, token));
    }
}

// The tile and address are copies because this task outlives LoadAll's loop and the answer that
// held the person.
Task<> PicturesMediator::Load(PicturesView::Tile tile, std::string url, CancellationToken token) {
    auto shown = co_await Attempt(ShowPicture(tile.Picture, url, token));
    if (token.IsCancelled()) co_return;
    tile.Picture->SetEnabled(shown.Value == true);
    // No value means that the attempt failed, false that it ended without a picture, true that one
    // is shown.
    tile.Outcome->SetText(!shown.Value ? "failed" : *shown.Value ? "loaded" : "no picture");
}

Task<bool> PicturesMediator::ShowPicture(Ref<RawImage> image, std::string url, CancellationToken token) {
    auto pool = LoadBridgeImagePool::Instance();
    // Only the very end of the address decides: "a.gif" is animated, while "a.gif?x=1" is loaded
    // as a still texture.
    if (url.ends_with(".gif") || url.ends_with(".webp")) {
        auto frames =
            co_await (url.ends_with(".gif") ? pool->LoadGifFromUrl(url, token) : pool->LoadWebpFromUrl(url, token));
        co_return frames && image->Get<GifRawImagePlayer>()->Load(frames, true, 0);
    }
    auto texture = co_await pool->LoadImageFromUrl(url, token);
    if (texture) image->SetTexture(texture);
    co_return bool(texture);
}

} // namespace TestGame
