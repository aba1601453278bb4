#pragma once
#include "GameLauncher/Command/RequestCommand.h"
#include "GameLauncher/Common/OrDefault.h"
#include "GameLauncher/GameLauncherContext.h"
#include "engine/core/Format.h"
#include "framework/mvs/BaseCommand.h"
#include "kit/net/HttpService.h"
#include <tuple>

// Commands that only hand a call on to a service of their context, of its parent, or of the launcher; or to the host
// app. What they take and give follows from the method:
//     class SwitchToRankCommand : public ServiceCall<&GameBridgeService::SwitchToRank> {};
//     class OpenRechargeCommand : public ServiceCall<&AppBridge::OpenRecharge> {};
//     class PostJoinCommand : public ServerCall<&MatchApiService::PostJoin, Manners::Changes> {};
//     class PostMatchStartCommand : public ServerCall<&MatchApiService::PostMatchStart, Manners::Changes.Shown()> {};

namespace GameLauncher {

// What a method's caller gives is all of its arguments but a cancellation token, which is the command's own.
template <class Method> struct MethodOf;
template <class R, class... A> struct MethodOf<R (*)(A...)> {
    using Result = R;
    template <class T>
    using Given = std::conditional_t<std::is_same_v<T, CancellationToken>, std::tuple<>, std::tuple<std::decay_t<T>>>;
    using Arguments = decltype(std::tuple_cat(std::declval<Given<A>>()...));
};
template <class S, class R, class... A> struct MethodOf<R (S::*)(A...)> : MethodOf<R (*)(A...)> { using Service = S; };
template <class S, class R, class... A> struct MethodOf<R (S::*)(A...) const> : MethodOf<R (S::*)(A...)> {};
template <auto Method> using ResultOf = typename MethodOf<decltype(Method)>::Result;
template <auto Method> using ArgumentsOf = typename MethodOf<decltype(Method)>::Arguments;

// Raises an Error when there is none.
template <class Service> Held<Service> ServiceFor(const ICommand& command) {
    auto service = command.Context()->GetService<Service>(true);
    if (!service) service = Launcher::Service<Service>();
    if (service) return service;
    throw Error(Format("[{}] Command的Context找不到{}！", TypeName(typeid(command)), TypeName(typeid(Service))));
}

template <auto Method, class Command, class... A>
decltype(auto) CallService(const Command& command, const A&... arguments) {
    if constexpr (std::is_invocable_v<decltype(Method), const A&...>) {
        return Method(arguments...);
    } else {
        using Service = typename MethodOf<decltype(Method)>::Service;
        auto service = ServiceFor<Service>(command);
        if constexpr (std::is_invocable_v<decltype(Method), Service&, const A&..., CancellationToken>)
            return std::invoke(Method, *service, arguments..., command.Token());
        else
            return std::invoke(Method, *service, arguments...);
    }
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

// The handler hears one of the service's events for as long as the subscription lasts. An empty one does nothing.
template <auto GetEvent, class Source = std::decay_t<ResultOf<GetEvent>>> class ServiceEvent;

template <auto GetEvent, class... A>
class ServiceEvent<GetEvent, Event<A...>> : public BaseCommandResult<Subscription, std::function<void(A...)>> {
    Subscription ExecuteCore(std::function<void(A...)> handler) final {
        if (!handler) return {};
        return OrDefault(Subscription(), [&] { return CallService<GetEvent>(*this).Subscribe(std::move(handler)); });
    }
};

// A request of the server, with the reply as a result.
template <auto Method, RequestManners Manners, class Result = ResultOf<Method>, class Arguments = ArgumentsOf<Method>>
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
