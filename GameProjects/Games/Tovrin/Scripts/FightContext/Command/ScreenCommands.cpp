/*
 * Loads the battle's screens below MainSceneViewMediator and removes them again, with the
 * mediator's type as the only key, so no command keeps a handle of its own.
 */
#include "Tovrin/Scripts/FightContext/Command/ScreenCommands.h"
#include "Tovrin/Scripts/Scene/MainSceneView.h"
#include "Tovrin/Scripts/Views/InGame/PKView/PKMediator.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizMediator.h"
#include "Tovrin/Scripts/Views/SelectCharacterView/SelectCharacterMediator.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {

void OpenSelectCharacterViewCommand::OpenView() {
    ViewHelper::LoadSubView<MainSceneViewMediator, SelectCharacterMediator>();
}
void OpenSelectCharacterViewCommand::CloseView() { ViewHelper::Remove<SelectCharacterMediator>(); }

Held<PKMediator> OpenPKViewCommand::ExecuteCore() {
    return ViewHelper::LoadSubView<MainSceneViewMediator, PKMediator>();
}
void ClosePKViewCommand::ExecuteCore() { ViewHelper::Remove<PKMediator>(); }

// Looks for an open board first, so that hiding and showing keep its state. Without one the board
// is loaded even for `isShow` false, and then hidden; if loading gives nothing, the call does
// nothing.
void OpenSongQuizViewCommand::OpenView(bool isShow) {
    auto board = ViewHelper::GetMediator<SongQuizMediator>();
    if (!board) board = ViewHelper::LoadSubView<MainSceneViewMediator, SongQuizMediator>();
    if (board) board->SetVisible(isShow);
}

void OpenSongQuizViewCommand::CloseView() { ViewHelper::Remove<SongQuizMediator>(); }

} // namespace Tovrin
