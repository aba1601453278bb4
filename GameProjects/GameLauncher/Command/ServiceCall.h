#pragma once
#include "GameLauncher/Command/RequestCommand.h"
#include "GameLauncher/Common/OrDefault.h"
#include "framework/mvs/BaseCommand.h"
#include "kit/net/HttpService.h"
#include <tuple>

// Commands that only hand a call on to a service of their context, or of its parent. What they take and give follows
// from the service's method:
//     class SwitchToRankCommand : public ServiceCall<&GameBridgeService::SwitchToRank> {};
//     class PostJoinCommand : public ServerCall<&MatchApiService::PostJoin> {};
//     class PostMatchStartCommand : public ServerCall<&MatchApiService::PostMatchStart, Manners::Shown> {};

namespace GameLauncher {

// What a method's caller gives is all of its arguments but a cancellation token, which is the command's own.
template <class Method> struct MethodOf;
template <class S, class R, class... A> struct MethodOf<R (S::*)(A...)> {
    using Service = S;
    using Result = R;
    template <class T>
    using Given = std::conditional_t<std::is_same_v<T, CancellationToken>, std::tuple<>, std::tuple<std::decay_t<T>>>;
    using Arguments = decltype(std::tuple_cat(std::declval<Given<A>>()...));
};
template <class S, class R, class... A> struct MethodOf<R (S::*)(A...) const> : MethodOf<R (S::*)(A...)> {};
template <auto Method> using ResultOf = typename MethodOf<decltype(Method)>::Result;
template <auto Method> using ArgumentsOf = typename MethodOf<decltype(Method)>::Arguments;

template <auto Method, class Command, class... A> auto CallService(const Command& command, const A&... arguments) {
    using Service = typename MethodOf<decltype(Method)>::Service;
    auto service = command.Context()->template GetService<Service>(true);
    if constexpr (std::is_invocable_v<decltype(Method), Service&, const A&..., CancellationToken>)
        return std::invoke(Method, *service, arguments..., command.Token());
    else
        return std::invoke(Method, *service, arguments...);
}

// An error, such as a missing service, is logged, and gives an empty answer.
template <auto Method, class Result = ResultOf<Method>, class Arguments = ArgumentsOf<Method>> class ServiceCall;

template <auto Method, class Result, class... A>
class ServiceCall<Method, Result, std::tuple<A...>> : public BaseCommandResult<Result, A...> {
    Result ExecuteCore(A... arguments) final {
        if constexpr (std::is_void_v<Result>)
            Guard([&] { CallService<Method>(*this, arguments...); });
        else
            return OrDefault(Result(), [&] { return CallService<Method>(*this, arguments...); });
    }
};

template <auto Method, class Result, class... A>
class ServiceCall<Method, Task<Result>, std::tuple<A...>> : public BaseCommandResultAsync<Result, A...> {
    Task<Result> ExecuteCore(A... arguments) final {
        return OrDefaultAsync(Result(), [&] { return CallService<Method>(*this, arguments...); });
    }
};

// A request of the server, with the reply as a result.
template <auto Method, RequestManners Manners = RequestManners{}, class Result = ResultOf<Method>,
          class Arguments = ArgumentsOf<Method>>
class ServerCall;

template <class Reply> using AnswerOf = std::conditional_t<std::is_same_v<Reply, EmptyHttpRespose>, void, Reply>;

template <auto Method, RequestManners Manners, class Reply, class... A>
class ServerCall<Method, Manners, Task<Reply>, std::tuple<A...>> : public RequestCommand<AnswerOf<Reply>, A...> {
public:
    ServerCall() : RequestCommand<AnswerOf<Reply>, A...>(Manners) {}

private:
    Task<CommonResult<AnswerOf<Reply>>> Request(A... arguments) final {
        if constexpr (std::is_void_v<AnswerOf<Reply>>) {
            co_await CallService<Method>(*this, arguments...);
            co_return Success();
        } else {
            co_return Success(co_await CallService<Method>(*this, arguments...));
        }
    }
};

} // namespace GameLauncher
