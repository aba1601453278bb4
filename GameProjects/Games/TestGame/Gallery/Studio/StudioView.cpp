/*
 * Pairs tabs with pages by number; a tab without a page throws while the view wakes.
 */
#include "TestGame/Gallery/Studio/StudioView.h"

namespace TestGame {

void StudioView::Awake() {
    for (size_t number = 0; number < Tabs.size(); number++) {
        Keep(Tabs[number]->ValueChanged.Subscribe([this, page = Pages.at(number)](bool on) {
            page->SetActive(on);
            if (on) TabSound->Play();
        }));
    }
}

} // namespace TestGame
