/*
 * Switches the fight's light to that of a moon. Show closes the old stage's description, brings up
 * the effect and then refreshes the stage's badge. Effects are loaded at first need and stay as
 * children under their asset's name, by which ShowOnly picks one.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/EnvironmentView/EnvironmentMediator.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Template.h"
#include "foundation/Log.h"

namespace Zorvik {

void EnvironmentMediator::Show(ZorvikGameStageType type) {
    // The new type is stored at once, and a repeat of the same one does nothing.
    if (std::exchange(_gameStageType, type) == type) return;
    FightScreens::Game()->CloseGameStageStateDesc();
    if (type == ZorvikGameStageType::None)
        ShowOnly({});
    else
        ShowEffect(type == ZorvikGameStageType::BloodMoon ? "TX_TSSJ_XY" : "TX_TSSJ_YS");
    FightScreens::Game()->RefreshGameStageState();
}

void EnvironmentMediator::ShowEffect(const std::string& location) {
    if (!ViewObject()->Find(location)) {
        if (!Assets::Contains(location, typeid(Template)))
            return Log::Error("环境资源不存在，type：", _gameStageType, "    resName:", location);
        auto effect = Assets::Load<Template>(location).Get<Template>();
        if (!effect) return Log::Error("环境资源查找失败！");
        // The name is what lets Find reuse this copy the next time and ShowOnly switch it on.
        effect->Instantiate(ViewObject())->SetName(location);
    }
    ShowOnly(location);
}

void EnvironmentMediator::ShowOnly(const std::string& name) {
    for (auto& effect : ViewObject()->Children()) effect->SetActive(effect->Name() == name);
}

} // namespace Zorvik
