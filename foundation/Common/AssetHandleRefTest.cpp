/*
 * Loads one asset through two handles and checks that AssetHandleRef lets go of each at the right
 * moment: the first on replacement, the second with the object.
 */
#include "foundation/Common/AssetHandleRef.h"
#include "engine/assets/TextAsset.h"
#include "engine/assets/testing/MemoryPackage.h"
#include "engine/tasks/Frame.h"
#include <gtest/gtest.h>

namespace AOT {
namespace {

TEST(AssetHandleRef, ReleasesAHandleWhenItIsReplacedAndWhenTheObjectGoesActiveOrNot) {
    auto package = Testing::MemoryPackage("Common").AddText("song", "la").Package();
    // An inactive object gets no OnDestroy, so its round passes only if the destructor releases
    // the handle.
    for (bool active : {true, false}) {
        auto object = SceneObject::Create("Holder");
        object->SetActive(active);
        auto first = package->Load<TextAsset>("song"), second = package->Load<TextAsset>("song");
        auto holder = object->Add<AssetHandleRef>();
        holder->SetAssetHandle(first);
        holder->SetAssetHandle(second);
        EXPECT_FALSE(first);
        EXPECT_TRUE(second);
        Destroy(object);
        frame.Step();
        EXPECT_FALSE(second) << active;
    }
}

} // namespace
} // namespace AOT
