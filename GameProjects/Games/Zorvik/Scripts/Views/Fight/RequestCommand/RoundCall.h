#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/TurnCommand.h"

namespace Zorvik {

// A ServerCall for the fight's present round: the room, the play and the round, which the method takes first, are not
// the caller's to give.
template <auto Method, RequestManners Manners, class Arguments = ArgumentsOf<Method>> class RoundCall;

template <auto Method, RequestManners Manners, class... A>
class RoundCall<Method, Manners, std::tuple<int, std::string, int, A...>> : public TurnCommand<void, A...> {
public:
    RoundCall() : TurnCommand<void, A...>(Manners) {}

private:
    Task<CommonResult<>> Request(A... arguments) final {
        auto fight = ZorvikFightModel::Ins();
        co_await CallService<Method>(*this, fight->RoomId(), fight->PlayId(), fight->Round(), arguments...);
        co_return Success();
    }
};

// A ServerCall whose outcome comes as a message, so that it is known though the reply be lost.
template <auto Method, RequestManners Manners, class Arguments = ArgumentsOf<Method>> class OutcomeCall;

template <auto Method, RequestManners Manners, class... A>
class OutcomeCall<Method, Manners, std::tuple<A...>> : public TurnCommand<void, A...> {
public:
    OutcomeCall() : TurnCommand<void, A...>(Manners) {}

private:
    Task<CommonResult<>> Request(A... arguments) final {
        co_await CallService<Method>(*this, arguments...);
        co_return Success();
    }
};

} // namespace Zorvik
