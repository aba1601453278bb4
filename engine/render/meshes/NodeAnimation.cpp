/*
 * Poses a model's nodes at given moments of its clips. Show starts from the poses that the nodes
 * had before they were moved, lets the tracks change these through Move, writes the result to the
 * nodes and keeps the rest poses of those moved now. A node that no track moves any more thereby
 * returns to its place.
 */
#include "engine/render/meshes/NodeAnimation.h"
#include <algorithm>

namespace Engine {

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

void NodeAnimation::Show(const std::vector<Moment>& moments) {
    // Each node is written once: one that moves away and back has changed, and the picture would be drawn again.
    std::map<size_t, Pose> rest, poses = _rest;
    for (auto& [clip, seconds] : moments) {
        auto* found = Find(clip);
        if (!found) continue;
        for (auto& track : found->tracks) {
            if (track.node >= Nodes.size() || !Nodes[track.node]) continue;
            auto& node = *Nodes[track.node];
            Pose present{node.LocalPosition(), node.LocalEulerAngles(), node.LocalScale()};
            auto& pose = poses.try_emplace(track.node, present).first->second;
            // Taken before Move and only at the node's first track, so it is where the node stood
            // before any clip: poses starts from _rest, not from the last moment shown.
            rest.try_emplace(track.node, pose);
            Move(pose, track, float(seconds));
        }
    }
    for (auto& [number, pose] : poses) {
        auto& node = Nodes[number];
        if (!node) continue;
        node->SetLocalPosition(pose.position);
        node->SetLocalEulerAngles(pose.angles);
        node->SetLocalScale(pose.scale);
    }
    _rest = std::move(rest);
}

void NodeAnimation::Move(Pose& pose, const NodeClips::Track& track, float seconds) {
    auto& times = track.times;
    size_t next = std::ranges::upper_bound(times, seconds) - times.begin();
    // With times 0 and 2, second 0.5 gives from 0, to 1 and t 0.25; -1 gives 0 and 0, and 9 gives
    // 1 and 1. Where both are the same key, the division would be by zero and is skipped.
    size_t from = next ? next - 1 : 0, to = std::min(next, times.size() - 1);
    float t = track.stepped || from == to ? 0 : (seconds - times[from]) / (times[to] - times[from]);
    Vec4 a = track.values[from], b = track.values[to];
    Vec3 between = Lerp(Vec3{a.x, a.y, a.z}, Vec3{b.x, b.y, b.z}, t);

    switch (track.channel) {
    case NodeClips::Channel::Position: pose.position = between; return;
    case NodeClips::Channel::Scale: pose.scale = between; return;
    case NodeClips::Channel::Rotation:
        pose.angles = Quaternion::Slerp({a.x, a.y, a.z, a.w}, {b.x, b.y, b.z, b.w}, t).Euler();
    }
}

} // namespace Engine
