#include "GameProjects/Games/TestGame/HomeMediator.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameProjects/Games/TestGame/Gallery/Showcase.h"
#include "GameProjects/Games/TestGame/TestGameContext.h"
#include "GameProjects/Games/TestGame/VersionModel.h"
#include "GameProjects/Games/TestGame/VersionService.h"
#include "framework/mvs/Contexts.h"

namespace TestGame {

void HomeMediator::OnLoaded() {
    auto game = Contexts::Get<TestGameContext>();
    Keep(game->GetModel<VersionModel>()->Answer.Subscribe([this](auto& answer) { View()->Status->SetText(answer); }));
    Forget(game->GetService<VersionService>()->Refresh());

    Keep(
        View()->Leave->Clicked.Subscribe([] { Contexts::GetCommand<TestGameContext, CloseGameCommand>()->Execute(); }));
    for (auto& showcase : AllShowcases()) AddKey(showcase);
}

void HomeMediator::AddKey(const Showcase& showcase) {
    auto key = Instantiate(View()->ShowcaseKey, View()->ShowcaseKey->Owner()->Parent());
    key->Owner()->SetActive(true);
    key->Owner()->GetInChildren<Text>()->SetText(showcase.name);
    Keep(key->Clicked.Subscribe(
        [this, show = showcase.show] { Forget(show(Contexts::Get<TestGameContext>(), Self())); }));
}

} // namespace TestGame
