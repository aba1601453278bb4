/*
 * Turns the list of showcases into keys when the home layout wakes: the first goes on the main
 * key, the others on copies of the template.
 */
#include "TestGame/Gallery/ShowcaseKeys.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "TestGame/Gallery/Showcase.h"
#include "TestGame/HomeMediator.h"
#include "engine/assets/Assets.h"
#include "framework/view/ViewHelper.h"

namespace TestGame {

void ShowcaseKey::Offer(const Showcase& showcase) {
    Label->SetText(showcase.name);
    Icon->SetSprite(Assets::Load<Sprite>(showcase.icon).Get<Sprite>());
    // Keeps only the function, as the list is gone once Awake returns. The game and home are
    // looked up at each press.
    Keep(Key->Clicked.Subscribe(
        [show = showcase.show] { Forget(show(Launcher::GameContext(), ViewHelper::GetMediator<HomeMediator>())); }));
}

void ShowcaseKeys::Awake() {
    auto all = AllShowcases();
    for (size_t i = 0; i < all.size(); ++i) (i == 0 ? MainKey : NewKey())->Offer(all[i]);
}

Ref<ShowcaseKey> ShowcaseKeys::NewKey() {
    auto key = Instantiate(KeyTemplate, KeyTemplate->Owner()->Parent());
    key->Owner()->SetActive(true);
    return key;
}

} // namespace TestGame
