#include "engine/motion/skeleton/SkeletonGraphic.h"
#include "engine/tasks/Frame.h"

namespace Engine {

const Held<Skeleton>& SkeletonGraphic::GetSkeleton() {
    if (_skeleton) return _skeleton;
    _skeleton = std::make_shared<Skeleton>();
    _track = std::make_shared<SkeletonTrack>(_skeleton);
    _skeleton->SetData(_rig);
    if (_rig && !_skin.empty()) Guard([&] { _skeleton->SetSkin(_skin); });
    if (_rig && !_startingAnimation.empty()) Guard([&] { _track->Play(_startingAnimation, _startingLoop); });
    return _skeleton;
}

const Held<SkeletonTrack>& SkeletonGraphic::Track() {
    GetSkeleton();
    return _track;
}

void SkeletonGraphic::SetRig(Held<Rig> rig) {
    Track()->Clear();
    _rig = std::move(rig);
    _skin = _startingAnimation = "";
    _skeleton->SetData(_rig);
    MarkVerticesDirty();
}

void SkeletonGraphic::OnEnable() {
    _stepping = frame.At(Stage::Animation).Subscribe([this] { Step(frame.DeltaTime()); });
    UpdateNow();
}

void SkeletonGraphic::Step(double seconds) {
    Track()->Advance(seconds);
    if (std::exchange(_shownVersion, _skeleton->Version()) != _skeleton->Version()) MarkVerticesDirty();
}

void SkeletonGraphic::BuildMesh(MeshBuilder& mesh) {
    const Held<Rig>& rig = GetSkeleton()->Data();
    if (!rig) return;
    mesh.Use(rig->atlas);
    _skeleton->EachPiece([&mesh](const Skeleton::Piece& piece) {
        auto& [corners, uv, color] = piece;
        mesh.AddQuad({corners[0], uv.Min(), color}, {corners[1], {uv.x, uv.Max().y}, color},
                     {corners[2], uv.Max(), color}, {corners[3], {uv.Max().x, uv.y}, color});
    });
}

} // namespace Engine
