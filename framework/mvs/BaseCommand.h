#pragma once
#include "framework/mvs/BaseContext.h"

namespace Orbel::Kit::MVS {

class CoreCommand : public ICommand {
public:
    // Runs in full every time; the command can still be executed afterwards.
    void Dispose() final;

protected:
    virtual void OnDispose() {}
};

// A command with nothing to clean up, which is never cached.
class CoreValueCommand : public ICommand {
public:
    void Dispose() final {}
};

// A command that has ended when Execute returns; its error reaches the caller. Nobody needs to dispose it.
template <class TResult, class... A> class BaseCommandResult : public CoreCommand {
public:
    TResult Execute(A... arguments) { return ExecuteCore(std::forward<A>(arguments)...); }

protected:
    virtual TResult ExecuteCore(A... arguments) = 0;
};

template <class... A> using BaseCommand = BaseCommandResult<void, A...>;

} // namespace Orbel::Kit::MVS
