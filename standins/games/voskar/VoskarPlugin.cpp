/*
 * Joins the viewer to the game in both directions. The constructor registers the methods by which
 * the viewer reports, and most of them raise an event for subscribers. Send goes the other way,
 * through the proxy of the listener that initialize has stored, so initialize has to come first.
 */
#include "standins/games/voskar/VoskarPlugin.h"

namespace StandIns::Snapper {

VoskarPlugin::VoskarPlugin(HostApp& host) : _host(host) {
    using std::string;
    auto& methods = host.registry.Objects(ClassName);
    methods.Add("initialize", [this](Listener listener) { _listener = listener; });
    methods.Add("release", [this] {
        _listener = {};
        _ready = false;
        Released();
    });
    methods.Add("onLoadSucceed", [this](string, string) {
        // Set before the event, so that subscribers to Loaded already find the viewer ready.
        _ready = true;
        Loaded();
    });
    methods.Add("onLoadFailed", [this](string reason) { LoadFailed(reason); });
    methods.Add("onElementClicked", [this](string name) { ElementClicked(name); });
    methods.Add("onTouchModelTransformChanged", [this](string matrix) { _draggedMatrix = matrix; });
    methods.Add("onAnimatorFinished", [this](string, bool, string id) { Ended(id); });
    methods.Add("onRotateFinished", [this](string id) { Ended(id); });
    // A cancelled rotation counts as ended too; otherwise a wait for its id would go on.
    methods.Add("onRotateCanceled", [this](string id) { Ended(id); });
    methods.Add("provideModelRotateXY", [this](float rx, float ry, string id) { AnglesProvided(rx, ry, id); });

    // Calls that only go into the record of calls.
    methods.Add("onAnimatorStarted", [](string, string) {});
    methods.Add("onRotateStarted", [](string) {});
    methods.Add("onRotating", [](string, string) {});
}

void VoskarPlugin::Send(std::string method, HostValues arguments) {
    // The method's name and arguments travel as an answer to the stored listener.
    _host.answers.Answer("", _listener.proxy, std::move(method), std::move(arguments));
}

} // namespace StandIns::Snapper
