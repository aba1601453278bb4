#pragma once
#include "standins/host/GameObject.h"
#include "standins/host/HostApp.h"

namespace StandIns::Snapper {

// The host's line to the model viewer: commands go out, and reports become events.
class VoskarPlugin {
public:
    static constexpr auto ClassName = "com.zv.libostrel.plugin.VoskarPluginEntry";

    explicit VoskarPlugin(HostApp& host);

    // Whether a model is shown. Commands are lost while none is.
    bool IsReady() const { return _ready; }
    // Calls a method of the viewer's listener.
    void Send(std::string method, HostValues arguments);
    // A callback id that no command has had.
    std::string NewId() { return std::to_string(++_lastId); }
    // As the user's last drag has left the model; empty before the first.
    const std::string& DraggedMatrix() const { return _draggedMatrix; }

    Event<> Loaded, Released;
    Event<const std::string&> LoadFailed, ElementClicked;
    // With the callback id: an animation has finished, or a turn has finished or was cancelled.
    Event<const std::string&> Ended;
    Event<float, float, const std::string&> AnglesProvided;

private:
    using Listener = GameObject<"IAppToOstrelVoskar">;

    HostApp& _host;
    Listener _listener;
    bool _ready = false;
    int _lastId = 0;
    std::string _draggedMatrix;
};

} // namespace StandIns::Snapper
