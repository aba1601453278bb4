#include "GameProjects/Games/Tovrin/Scripts/FightContext/Command/ScreenCommands.h"
#include "GameProjects/Games/Tovrin/Scripts/Scene/MainSceneView.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/PKView/PKMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/SelectCharacterView/SelectCharacterMediator.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {

void OpenSelectCharacterViewCommand::OpenView() {
    ViewHelper::LoadSubView<MainSceneViewMediator, SelectCharacterMediator>(false);
}
void OpenSelectCharacterViewCommand::CloseView() { ViewHelper::Remove<SelectCharacterMediator>(); }

Held<PKMediator> OpenPKViewCommand::ExecuteCore() {
    return ViewHelper::LoadSubView<MainSceneViewMediator, PKMediator>(false);
}
void ClosePKViewCommand::ExecuteCore() { ViewHelper::Remove<PKMediator>(); }

void OpenSongQuizViewCommand::OpenView(bool isShow) {
    auto board = ViewHelper::GetMediator<SongQuizMediator>();
    if (!board) board = ViewHelper::LoadSubView<MainSceneViewMediator, SongQuizMediator>(false);
    if (board) board->SetVisible(isShow);
}

void OpenSongQuizViewCommand::CloseView() { ViewHelper::Remove<SongQuizMediator>(); }

} // namespace Tovrin
