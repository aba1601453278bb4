/*
 * Ends tasks by hand, once at most, and stores the error or value before Finish wakes the waiters.
 */
#include "engine/tasks/TaskSource.h"

namespace Engine {

Detail::SourceState::~SourceState() {
    if (task->status == TaskStatus::Pending) task->Finish(TaskStatus::Cancelled);
}

bool AnyTaskSource::Fail(std::exception_ptr error) const {
    return Pending() && End(_source->task->SetError(std::move(error)));
}

bool AnyTaskSource::EndLike(AnyTask finished) const {
    if (!Pending()) return false;
    // Exception marks the error as seen in the finished task, so from here on only this task can
    // log it.
    _source->task->error = finished.Exception();
    if (finished.Succeeded()) _source->task->CopyValue(*finished.State().Get());
    return End(finished.Status());
}

bool AnyTaskSource::End(TaskStatus how) const {
    if (!Pending()) return false;
    // The code that resumes may drop this source.
    auto task = _source->task;
    task->Finish(how);
    return true;
}

} // namespace Engine
