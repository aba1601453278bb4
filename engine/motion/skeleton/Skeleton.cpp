/*
 * Holds the pose of one figure and turns it into quads to draw. Show starts from the setup pose
 * and lays an animation's keys over it, Blend pulls the result towards another pose, and EachPiece
 * places the bones and hands out the visible slots. Changes of pose or skin raise the version, by
 * which a viewer can tell that it must redraw.
 */
#include "engine/motion/skeleton/Skeleton.h"
#include "engine/motion/DataReading.h"

namespace Engine {

namespace {

// Takes a point of the drawing to where the bone, on its own, carries it.
Matrix Carry(const Rig::Bone& bone, const Skeleton::BonePose& pose) {
    // Taking away the turned and scaled joint keeps the joint in place, but for the move. With a
    // joint at (10, 0) and a turn of 90, the point (30, 0) goes to (10, 20).
    Quaternion turn = Quaternion::AboutAxis({0, 0, 1}, pose.turn);
    Vec3 scale = Vec3::From(pose.scale, 1), joint = Vec3::From(bone.at);
    return Matrix::Compose(joint + Vec3::From(pose.move) - turn * (joint * scale), turn, scale);
}

} // namespace

void Skeleton::SetData(Held<Rig> rig) {
    _rig = std::move(rig);
    _skin = 0;
    SetToSetupPose();
}

void Skeleton::SetSkin(const std::string& name) {
    _skin = DataReading::Require(_rig->skins, name, "skin");
    ++_version;
}

void Skeleton::SetToSetupPose() {
    _pose.bones.assign(_rig ? _rig->bones.size() : 0, {});
    SetSlotsToSetupPose();
}

void Skeleton::SetSlotsToSetupPose() {
    ++_version;
    _pose.slots.clear();
    if (!_rig) return;
    for (auto& slot : _rig->slots) _pose.slots.push_back({{}, slot.attachment});
}

void Skeleton::Show(const RigAnimation& animation, double time) {
    SetToSetupPose();
    for (auto& keys : animation.bones) {
        _pose.bones[keys.bone] = {keys.move.At(time).As<Vec2>(), keys.turn.At(time).As<float>(),
                                  keys.scale.At(time, 1).As<Vec2>()};
    }
    for (auto& keys : animation.slots) {
        SlotPose& slot = _pose.slots[keys.slot];
        slot.color = keys.color.At(time, 1).As<Color>();
        slot.color.a *= keys.alpha.At(time, 1).As<float>();
        // The keys are in order of time, so the last one that has begun wins; before the first,
        // the setup attachment stays.
        for (auto& [from, attachment] : keys.show)
            if (from <= time) slot.attachment = attachment;
    }
}

void Skeleton::Blend(const Pose& other, float share) {
    ++_version;
    for (size_t i = 0; i < _pose.bones.size(); ++i) {
        BonePose& bone = _pose.bones[i];
        bone.move = Lerp(bone.move, other.bones[i].move, share);
        // Takes the shorter way round: from 350 to 10 the remainder is 20, not -340.
        bone.turn += std::remainder(other.bones[i].turn - bone.turn, 360.f) * share;
        bone.scale = Lerp(bone.scale, other.bones[i].scale, share);
    }
    // Attachments cannot be mixed, so the slots keep their own.
    for (size_t i = 0; i < _pose.slots.size(); ++i)
        _pose.slots[i].color = Lerp(_pose.slots[i].color, other.slots[i].color, share);
}

void Skeleton::EachPiece(const std::function<void(const Piece&)>& draw) const {
    if (!_rig || _rig->skins.empty()) return;
    _placed.clear();
    // One matrix is added for each bone, so the size of _placed is the present bone's index, and
    // its parent's matrix is already there.
    for (auto& bone : _rig->bones) {
        Matrix own = Carry(bone, _pose.bones[_placed.size()]);
        _placed.push_back(bone.parent < 0 ? own : _placed[bone.parent] * own);
    }
    for (size_t i = 0; i < _pose.slots.size(); ++i) {
        const SlotPose& slot = _pose.slots[i];
        auto* attachment = _rig->skins[_skin].attachments.Find(slot.attachment);
        if (!attachment || slot.color.a <= 0) continue;
        auto place = [&](float x, float y) { return _placed[_rig->slots[i].bone].Point({x, y, 0}).XY(); };
        Vec2 min = attachment->place.Min(), max = attachment->place.Max();
        draw({int(i),
              {place(min.x, min.y), place(max.x, min.y), place(max.x, max.y), place(min.x, max.y)},
              attachment->pixels,
              slot.color});
    }
}

} // namespace Engine
