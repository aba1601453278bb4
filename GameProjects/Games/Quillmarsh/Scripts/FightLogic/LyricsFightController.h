#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshModule.h"
#include "foundation/Common/MonoSingletonInScene.h"
#include "framework/view/BaseMediator.h"

namespace Quillmarsh {

// PENDING
class LyricsFightController : public MonoSingletonInScene<LyricsFightController> {
public:
    void PreloadLyricsViewPrefab(Held<BaseMediator> /*parent*/) {}
    void InitController() {}
    // The level's state is no longer Init.
    bool HasLevelBegun() const { return true; }
};

} // namespace Quillmarsh
