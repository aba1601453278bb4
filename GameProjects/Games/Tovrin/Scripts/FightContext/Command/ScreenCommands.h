#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "framework/mvs/BaseCommand.h"

namespace Tovrin {

class PKMediator;

// The battle's screens, in the main scene. Each is loaded inside the call, and one that is open already is used again.

class OpenSelectCharacterViewCommand : public CoreCommand {
public:
    void OpenView();
    void CloseView();
};

// Brings the versus intro to the front.
class OpenPKViewCommand : public BaseCommandResult<Held<PKMediator>> {
    Held<PKMediator> ExecuteCore() override;
};

class ClosePKViewCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

// The board keeps its place, below the versus intro.
class OpenSongQuizViewCommand : public CoreCommand {
public:
    void OpenView(bool isShow);
    void CloseView();
};

} // namespace Tovrin
