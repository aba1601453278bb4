#include "foundation/Common/TransformExtension.h"
#include <gtest/gtest.h>

namespace AOT {
namespace {

TEST(TransformExtension, EachSetterChangesOneNumberAndSparesADestroyedTarget) {
    auto target = SceneObject::Create("Card")->GetTransform();
    auto setters = {SetAnchoredPosX, SetAnchoredPosY, SetWidth,      SetHeight,
                    SetLocalScaleX,  SetLocalAngleX,  SetLocalAngleY};
    float value = 0;
    for (auto set : setters) set(target, ++value);
    EXPECT_EQ(target->AnchoredPosition(), (Vec2{1, 2}));
    EXPECT_EQ(target->SizeDelta(), (Vec2{3, 4}));
    EXPECT_EQ(target->LocalScale(), (Vec3{5, 1, 1}));
    EXPECT_EQ(target->LocalEulerAngles(), (Vec3{6, 7, 0}));
    Reset(*target);
    EXPECT_EQ(target->LocalToWorld(), Matrix());

    DestroyNow(target->Owner());
    for (auto set : setters) EXPECT_NO_THROW(set(target, 1));
}

} // namespace
} // namespace AOT
