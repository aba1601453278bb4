#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

namespace Zorvik {

class GameCard;
struct IM_SingSnippetInfo;

// PENDING
class FightNewGuideManager : public Shared {
public:
    // Opens an offered card's details, and runs its argument as they appear.
    using OpenDetails = std::function<Task<>(std::function<void()>)>;

    static Held<FightNewGuideManager> Ins() { return nullptr; }

    Task<> OnClickSelectCardBtn(Ref<GameCard> /*card*/, OpenDetails /*openCardDetails*/) { return CompletedTask(); }
    void OnClickConfirmSelectCardBtn() {}
    void OnClickTableCardBtn(Ref<GameCard> /*card*/) {}
    void OnClickConfirmPlayCardBtn() {}
    Task<> OnClickSelectSnippetBtn(const IM_SingSnippetInfo& /*snippet*/) { return CompletedTask(); }
    Task<> OnSubmitSingScore(int /*score*/) { return CompletedTask(); }
};

} // namespace Zorvik
