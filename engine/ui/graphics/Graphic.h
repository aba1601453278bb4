#pragma once
#include "engine/render/DrawList.h"
#include "engine/scene/Transform.h"
#include "engine/ui/graphics/MeshBuilder.h"

namespace Engine {

// Something that is drawn in its object's rectangle, and takes touches there, while it is enabled below a canvas.
// A subclass builds the mesh. Moving, fading and tinting never build it again; a change of the rectangle does.
class Graphic : public Component {
public:
    Color GetColor() const { return _color; }
    void SetColor(Color color);
    float Alpha() const { return _color.a; }
    void SetAlpha(float alpha) { SetColor(_color.WithAlpha(alpha)); }

    // Absent for the default.
    const Held<Material>& GetMaterial() const { return _material; }
    void SetMaterial(Held<Material> material);

    // Whether it takes touches, however transparent it is.
    bool RaycastTarget() const { return _raycastTarget; }
    void SetRaycastTarget(bool target) { _raycastTarget = target; }
    // Asked about points inside the rectangle. False when it is no target, a group lets touches through, a mask hides
    // the point, or a hole lies there.
    virtual bool Raycast(Vec2 screenPoint);

    Rect LocalRect() const { return Owner()->RawTransform().LocalRect(); }
    // The screen's pixels to the layout unit; 1 outside a canvas. The mesh is built again when it changes.
    float PixelsPerUnit() const;

    // Have BuildMesh or UpdateMaterial called before the next picture.
    void MarkVerticesDirty();
    void MarkMaterialDirty();
    // Built now if it is out of date, with its effects applied.
    const MeshBuilder& Mesh();

    FIELDS(_color, _material, _raycastTarget)

protected:
    // The mesh is empty at first. Left so, the graphic is invisible and still takes touches.
    virtual void BuildMesh(MeshBuilder&) {}
    // The place to hand values to the material. Also called when the material or the rectangle has changed.
    virtual void UpdateMaterial() {}
    // What the vertices' colours are multiplied by. A graphic that builds its colour into the mesh overrides both.
    virtual Color MeshTint() const { return _color; }
    virtual void OnColorChanged(Color /*before*/) {}
    // The part of the texture that materials take for the whole picture.
    virtual Rect PictureRegion() const { return {0, 0, 1, 1}; }

    Color _color;
    Held<Material> _material;
    bool _raycastTarget = true;

private:
    friend class Batcher;

    // The mesh in the world, and what that was worked out from.
    struct Placed {
        std::vector<DrawList::Vertex> vertices;
        Rect bounds;
        uint32_t transformVersion = 0;
        float opacity = 0, pixelsPerUnit = 0;
        bool stale = true;
        // The run of the batcher that left these vertices in a draw list, and where; 0 for none.
        uint64_t listedIn = 0;
        uint32_t firstVertex = 0, firstIndex = 0;
    };

    void Changed();

    bool _verticesDirty = true, _materialDirty = true;
    Placed _placed;
    MeshBuilder _mesh;
    Rect _meshRect;
};

} // namespace Engine
