#pragma once
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/PlayerData.h"
#include "foundation/Log.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Zorvik {

// Shows one event of the fight: it moves the model as the event demands, and takes the screens through their
// animations. A failure is logged and ends it normally, so that its frame goes on; a cancellation raises.
template <class... A> class FightShowCommand : public BaseCommandAsync<A...> {
protected:
    virtual Task<> Show(A... arguments) = 0;
    Task<> Played(Task<> animation) { return Shown(std::move(animation), this->Token()); }

private:
    Task<> ExecuteCore(A... arguments) final {
        try {
            this->Token().ThrowIfCancelled();
            co_await Show(std::move(arguments)...);
        } catch (const std::exception& error) {
            Log::Exception(error);
        }
    }
};

// A show that ends inside the call; animations that it starts run on.
template <class... A> class InstantShowCommand : public BaseCommand<A...> {
protected:
    virtual void Show(A... arguments) = 0;

private:
    void ExecuteCore(A... arguments) final {
        Guard([&] { Show(std::move(arguments)...); });
    }
};

// What is wrong with an event is logged, and gives false or nobody.
bool IsEventPresent(bool isPresent, const std::string& recordName);
Held<PlayerData> PlayerOfEvent(int64_t userId);

} // namespace Zorvik
