#pragma once
#include "GameLauncher/Command/RequestCommand.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"

namespace Zorvik {

// What the player does while the fight's time runs. The outcome comes as a message, with which the overlay goes, though
// the reply be late.
template <class T, class... A> class TurnCommand : public RequestCommand<T, A...> {
protected:
    explicit TurnCommand(RequestManners manners = Manners::Changes.Shown()) : RequestCommand<T, A...>(manners) {
        if (auto messages = FightMessageModel::Ins())
            _outcome = messages->MessageNoted.Subscribe([this] { this->ReleaseOverlay(); });
    }

private:
    Subscription _outcome;
};

} // namespace Zorvik
