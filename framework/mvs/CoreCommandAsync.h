#pragma once
#include "engine/tasks/TaskSource.h"
#include "framework/mvs/BaseContext.h"

namespace Orbel::Kit::MVS {

ENUM(AsyncStatus, Pending, Executing, Success, Faulted, Cancel)

// All of an asynchronous command that does not depend on its arguments and result.
class CoreCommandAsync : public ICommand {
public:
    // Logs an error for a command that was fetched, and neither run nor disposed.
    ~CoreCommandAsync() override;

    AsyncStatus Status() const { return _status; }
    bool Finished() const { return _status > AsyncStatus::Executing; }
    // What made it Faulted.
    const std::exception_ptr& Exception() const { return _exception; }

    // Cancelling it ends the callers' wait at once; the work goes on unless it looks at the token too.
    const CancellationToken& Token() const { return _token; }
    void SetToken(CancellationToken token) { _token = std::move(token); }
    void SetContext(Held<BaseContext> context) final;

    // Once, by itself at the end of the run. An unfinished command goes back to Pending and cancels its callers.
    void Dispose() final;
    bool IsDisposed() const { return _disposed; }

protected:
    // The place to let go of what the work holds; it runs after the callers have resumed.
    virtual void OnDispose() {}

    // The first outcome stays. The callers resume inside these calls.
    void SetCancel() { Finish(AsyncStatus::Cancel); }
    void SetError(const std::string& message) { SetException(std::make_exception_ptr(Error(message))); }
    void SetException(std::exception_ptr error);
    void SetOutcome(AnyTask finished);

    // Moves a pending command to Executing; false for any other.
    bool BeginRun();
    // Records the work's outcome when it ends, then disposes the command.
    Task<> RunAsync(AnyTask work);
    AnyTask CallersTask();
    // The task that has succeeded, if one has.
    const AnyTask& Outcome() const { return _succeeded; }

private:
    virtual AnyTaskSource NewSource() const = 0;
    void Finish(AsyncStatus status);
    void Settle(const AnyTaskSource& source) const;
    void LeaveCache();

    AsyncStatus _status = AsyncStatus::Pending;
    std::exception_ptr _exception;
    AnyTask _succeeded;
    CancellationToken _token;
    std::optional<AnyTaskSource> _callers;
    // A destructor can no longer ask for the class.
    const std::type_info* _type = &typeid(CoreCommandAsync);
    bool _disposed = false, _leftCache = false;
};

} // namespace Orbel::Kit::MVS
