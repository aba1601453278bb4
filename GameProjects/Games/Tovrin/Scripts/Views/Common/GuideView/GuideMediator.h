#pragma once
#include "GameProjects/Games/Tovrin/Scripts/TovrinModule.h"
#include "framework/view/BaseMediator.h"

namespace Tovrin {

// PENDING
class GuideMediator : public BaseMediator {
public:
    enum class EGuideType { None, HomeClickMatch, MatchClickConfirm, GameClickAnswer };
    Task<> Show(EGuideType, Ref<SceneObject>, std::function<void()>, CancellationToken) { return CompletedTask(); }
};

} // namespace Tovrin
