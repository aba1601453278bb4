/*
 * Declares four components, each with the pieces of one scenery and the entrance that moves them.
 * HomeView::ShowScenery switches a scenery on, the base's OnEnable then calls ShowTween, and that
 * starts the tweens on these fields. A field's type follows from what is done to it: a Transform
 * can be moved and resized, while a fade needs a Graphic and a drawn road an Image.
 */
#pragma once
#include "Quillmarsh/Scripts/Views/HomeView/StyleShowTween/StyleShowTweenBase.h"

namespace Quillmarsh {

// The entrances of the sceneries in parts/home. Plants grow, things on leaves drift in, and the road draws itself.

class Style00ShowTween : public StyleShowTweenBase {
public:
    Ref<Transform> bush_00, flower2_00, tree_00, flower1_00, flower1_01, flower3_00, tuoluo, phone, wheel;
    Ref<Image> logo;
    // A movie here, so it is started by PlayMovie and not by Draw.
    Ref<Svga::SvgaAtlasPlayer> road;
    FIELDS(bush_00, flower2_00, tree_00, flower1_00, flower1_01, flower3_00, tuoluo, phone, wheel, logo, road)

private:
    void ShowTween() override;
};

class Style90ShowTween : public StyleShowTweenBase {
public:
    Ref<Transform> bush, BBJ, fomula, psp, bigbush, stone, tree;
    Ref<Image> logo, road;
    FIELDS(bush, BBJ, fomula, psp, bigbush, stone, tree, logo, road)

private:
    void ShowTween() override;
};

class Style7080ShowTween : public StyleShowTweenBase {
public:
    // The sizes of the two trees come from the steps in ShowTween, but the three flowers are only
    // scaled, so their size in the layout is what shows.
    Ref<Transform> tree1_7080, tree2_7080, flower2_0, flower2_1, flower1, fomula, tape, pumpkin;
    // The resident.
    Ref<Graphic> potato;
    Ref<Image> logo, road;
    FIELDS(tree1_7080, tree2_7080, flower2_0, flower2_1, flower1, fomula, tape, pumpkin, potato, logo, road)

private:
    void ShowTween() override;
};

class StyleTiktokShowTween : public StyleShowTweenBase {
public:
    Ref<Transform> roadboard, starandpotion, bluething, tree, flower;
    // The resident.
    Ref<Graphic> douyin;
    Ref<Image> road;
    // The reverse of Style00ShowTween: here the logo is the movie, and the road is an image that
    // Draw fills.
    Ref<Svga::SvgaAtlasPlayer> Logo;
    FIELDS(roadboard, starandpotion, bluething, tree, flower, douyin, road, Logo)

private:
    void ShowTween() override;
};

} // namespace Quillmarsh
