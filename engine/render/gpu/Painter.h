#pragma once
#include "engine/render/DrawList.h"

namespace Engine {

// Draws flat things into one texture. Making one makes sure that there is a context.
class Painter {
public:
    explicit Painter(Texture& target);

    Texture& Target() const { return _target; }
    void Clear(Color color);
    // A batch that fails is logged and left out.
    void Draw(const DrawList& list);
    // Lays a picture over all of it.
    void Cover(Texture& picture);

    // Stretches it to that size, at the window's lower edge.
    static void ShowInWindow(Texture& picture, int width, int height, int left = 0);

private:
    void DrawBatch(const DrawList& list, const DrawList::Batch& batch);
    void UseProgram(const DrawList& list, const DrawList::State& state);
    void Clip(Rect area, Rect view) const;
    Texture& Mask(int number) const;
    Texture& Blurred(float radiusInPixels) const;

    Texture& _target;
};

} // namespace Engine
