/*
 * Draws a skeleton as a mesh in the interface and moves its track with the frame. Skeleton and
 * track are made on first use, from the rig, skin and animation in the fields, so the other
 * methods go through GetSkeleton or Track. A step marks the mesh dirty when the skeleton's version
 * has changed.
 */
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
    // Track also makes the skeleton if there is none yet, which the code below needs.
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
    if (!rig || !rig->atlas) return;
    mesh.Use(rig->atlas);
    _skeleton->EachPiece([&](const Skeleton::Piece& piece) {
        Vec2 min = piece.pixels.Min(), max = piece.pixels.Max(), size = rig->atlas->Size();
        auto vertex = [&](int corner, float x, float y) {
            // The drawing's y points down, so corners and texture heights are flipped: row 25 of
            // an atlas 100 high becomes 0.75.
            return Vertex{piece.corners[corner] * Vec2{1, -1}, {x / size.x, 1 - y / size.y}, piece.color};
        };
        mesh.AddQuad(vertex(0, min.x, min.y), vertex(1, max.x, min.y), vertex(2, max.x, max.y),
                     vertex(3, min.x, max.y));
    });
}

} // namespace Engine
