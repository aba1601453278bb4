#pragma once
#include "engine/interop/HostObject.h"
#include "engine/interop/HostProxy.h"
#include "engine/tasks/TaskSource.h"
#include "foundation/Log.h"
#include "kit/bridge/app/AnswerLimit.h"
#include "kit/bridge/app/HostQuestion.h"

// How this folder reaches the host's common plug-in. Everybody else uses AppBridge.
namespace Kesto::Kit::AppBridge {

namespace AndroidBridge {

inline constexpr auto AndroidClassName = "com.zv.libostrel.plugin.CommonPluginEntry";

template <class R = void, class... A> R Call(std::string_view method, A&&... arguments) {
    return HostClass(AndroidClassName).Call<R>(method, std::forward<A>(arguments)...);
}

} // namespace AndroidBridge

// One call that the host answers later. The first answer ends its task; a host that lets go of the callback without
// answering cancels it, and so does the end of its limit or a newer question.
template <class T> class AndroidBridgeCallback {
public:
    // A call that cannot be made is logged under the tag, as "<operation> Failed:".
    AndroidBridgeCallback(AnswerLimit limit, std::string operation, std::string tag = "")
        : AndroidBridgeCallback(std::move(operation), std::move(tag)) {
        if (limit != AnswerLimit::None) _proxy->DisconnectAfter(int(limit));
    }
    AndroidBridgeCallback(HostQuestion& question, std::string operation, std::string tag = "")
        : AndroidBridgeCallback(std::move(operation), std::move(tag)) {
        question.Ask(_proxy);
    }

    const TaskSource<T>& Source() const { return _source; }

    template <class F> AndroidBridgeCallback& On(std::string_view answer, F handler) {
        _proxy->On(answer, std::move(handler));
        return *this;
    }
    // For an answer whose only argument is the result.
    AndroidBridgeCallback& On(std::string_view answer) {
        return On(answer, [source = _source](T result) { source.Complete(std::move(result)); });
    }

    // The callback goes behind the arguments.
    template <class... A> Task<T> Call(std::string_view method, const A&... arguments) {
        try {
            AndroidBridge::Call(method, arguments..., _proxy);
        } catch (const std::exception& error) {
            Log::Error(_tag, _operation + " Failed:", error);
            _source.Fail(std::current_exception());
        }
        return _source.Task();
    }

private:
    AndroidBridgeCallback(std::string operation, std::string tag)
        : _tag(tag.empty() ? "AppBridge " + operation : std::move(tag)), _operation(std::move(operation)) {}

    std::string _tag, _operation;
    TaskSource<T> _source;
    std::shared_ptr<HostProxy> _proxy = HostProxy::Create("com.zv.libostrel.callback.IPluginCallback");
};

} // namespace Kesto::Kit::AppBridge
