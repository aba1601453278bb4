/*
 * Starts each kind of animation from the assets in the layout, and gives each cat a tap handler.
 */
#include "TestGame/Gallery/Studio/FiguresPage.h"
#include "engine/ui/input/PointerListener.h"

namespace TestGame {

void FiguresPage::Start() {
    for (auto& cat : Cats) {
        Keep(cat->GetOrAdd<PointerListener>()->On(PointerAction::Click).Subscribe([cat](auto&) {
            cat->Track()->Play("victory", false);
            // Queued behind the single jump, so the cat returns to idling by itself.
            cat->Track()->Queue("idle", true);
        }));
    }

    // The movie gets its picture under the picture's own name.
    Movie->Load(MovieFile->Text(), {{MoviePicture->Name(), MoviePicture}});
    Movie->Play(0);

    Orbel::Kit::GifExtension::GifOptions smooth{.filterMode = FilterMode::Bilinear, .isRemoveTransparency = false};
    Forget(Gif->Load(GifFile->Text(), true, 0, Token(), {}, {}, smooth));
    Forget(WebP->Load(WebPFile->Text(), true, 0, Token(), {}, {}, smooth));

    FlipBook->SetSprites(Sprite::CutSheet(Sheet, 4, 2));
    FlipBook->Play();
}

} // namespace TestGame
