/*
 * Passes requests to raise and lower the mask on to the fight's GameMaskModel, by tag and type.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskCommand.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"

namespace Zorvik {

namespace {

// A missing model is logged when a mask is to be raised; RemoveRef passes over it in silence.
Held<GameMaskModel> MasksToRaise() {
    auto masks = Fight::Model<GameMaskModel>();
    if (!masks) ZorvikFightLog::Error("GameMaskCommand", "AddRef Model GameMaskModel is Nil");
    return masks;
}

} // namespace

void GameMaskCommand::AddRef(const std::string& tag, MaskType type) {
    if (auto masks = MasksToRaise()) masks->AddTag(tag, type);
}

void GameMaskCommand::RemoveRef(const std::string& tag, MaskType type) {
    if (auto masks = Fight::Model<GameMaskModel>()) masks->RemoveTag(tag, type);
}

Subscription GameMaskCommand::Hold(std::string tag, MaskType type) {
    auto masks = MasksToRaise();
    // Without a model the caller gets an empty subscription and goes on without a mask.
    return masks ? masks->Hold(std::move(tag), type) : Subscription();
}

void GameMaskCommand::ExecuteCore(const std::string& tag) {
    // The first tag that is not empty stays; later ones are ignored.
    if (_maskTag.empty()) _maskTag = tag;
}

} // namespace Zorvik
