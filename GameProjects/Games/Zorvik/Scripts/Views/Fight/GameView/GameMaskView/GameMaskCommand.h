#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskModel.h"
#include "framework/mvs/BaseCommand.h"

namespace Zorvik {

// The masks of the running fight.
class GameMaskCommand : public BaseCommand<const std::string&> {
public:
    // Without a fight, raising is an error and releasing does nothing.
    static void AddRef(const std::string& tag, MaskType type);
    static void RemoveRef(const std::string& tag, MaskType type);
    // Keeps a mask raised for an animation: auto mask = GameMaskCommand::Hold("ShowCardEraseTween");
    [[nodiscard]] static Subscription Hold(std::string tag, MaskType type = MaskType::BottomMask);

    std::string ToString() const { return "GameMaskCommand:" + _maskTag; }

private:
    // Keeps the first tag that it is given.
    void ExecuteCore(const std::string& tag) override;

    std::string _maskTag;
};

} // namespace Zorvik
