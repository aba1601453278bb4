#include "engine/render/meshes/NodeAnimation.h"
#include <algorithm>

namespace Engine {

namespace {

void Pose(Transform& node, const NodeClips::Track& track, float seconds) {
    auto& times = track.times;
    size_t next = std::ranges::upper_bound(times, seconds) - times.begin();
    size_t from = next ? next - 1 : 0, to = std::min(next, times.size() - 1);
    float t = track.stepped || from == to ? 0 : (seconds - times[from]) / (times[to] - times[from]);
    Vec4 a = track.values[from], b = track.values[to];
    Vec3 between = Lerp(Vec3{a.x, a.y, a.z}, Vec3{b.x, b.y, b.z}, t);

    switch (track.channel) {
    case NodeClips::Channel::Position: return node.SetLocalPosition(between);
    case NodeClips::Channel::Scale: return node.SetLocalScale(between);
    case NodeClips::Channel::Rotation:
        return node.SetLocalRotation(Quaternion::Slerp({a.x, a.y, a.z, a.w}, {b.x, b.y, b.z, b.w}, t));
    }
}

} // namespace

const NodeClips::Clip* NodeAnimation::Find(std::string_view clip) const {
    if (!Clips) return nullptr;
    auto found = std::ranges::find(Clips->All, clip, &NodeClips::Clip::name);
    return found == Clips->All.end() ? nullptr : &*found;
}

std::vector<std::string> NodeAnimation::ClipNames() const {
    std::vector<std::string> names;
    if (Clips)
        for (auto& clip : Clips->All) names.push_back(clip.name);
    return names;
}

float NodeAnimation::Duration(std::string_view clip) const {
    auto* found = Find(clip);
    return found ? found->duration : 0;
}

void NodeAnimation::Sample(std::string_view clip, float seconds) {
    auto* found = Find(clip);
    if (!found) return;
    for (auto& track : found->tracks)
        if (track.node < Nodes.size() && Nodes[track.node]) Pose(*Nodes[track.node], track, seconds);
}

} // namespace Engine
