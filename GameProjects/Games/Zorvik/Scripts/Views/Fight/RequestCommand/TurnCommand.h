#pragma once
#include "GameLauncher/Command/RequestCommand.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"

namespace Zorvik {

// What the player does while the fight's time runs. The outcome comes as a message, with which the overlay goes, though
// the reply be late.
template <class T, class... A> class TurnCommand : public RequestCommand<T, A...> {
protected:
    explicit TurnCommand(RequestManners manners = Manners::Changes.Shown()) : RequestCommand<T, A...>(manners) {
        if (auto messages = FightMessageModel::Ins())
            _outcome = messages->MessageNoted.Subscribe([this] {
                _hasOutcome = true;
                this->ReleaseOverlay();
            });
    }

    Task<CommonResult<T>> LookUp(A...) override {
        constexpr double MessageDelay = 1;
        // The screen that has asked may close meanwhile, as it does when the outcome comes.
        if (!_hasOutcome) co_await Quiet(Wait::RealSeconds(MessageDelay, this->Token()));
        if (_hasOutcome) {
            // What the reply would have said besides is lost.
            if constexpr (std::is_void_v<T>)
                co_return Success();
            else
                co_return Success(T());
        }
        if (auto fight = FightManager::Ins()) fight->Resync();
        co_return CommonResult<T>();
    }

private:
    bool _hasOutcome = false;
    Subscription _outcome;
};

} // namespace Zorvik
