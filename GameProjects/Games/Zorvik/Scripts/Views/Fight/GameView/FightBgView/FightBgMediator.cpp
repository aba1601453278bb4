/*
 * Follows the room's chosen boss and shows its background. Each change of SelectBossId runs
 * RefreshFightBg, which goes from the boss's config to a sprite name and from there to a child
 * picture, made at first need and then kept.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/FightBgView/FightBgMediator.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikRoomModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "engine/assets/Assets.h"
#include "foundation/Log.h"

namespace Zorvik {

void FightBgMediator::OnLoaded() {
    // Whatever the layout left on is hidden until a boss's picture is chosen.
    for (auto& picture : ViewObject()->Children()) picture->SetActive(false);
    Keep(Fight::Model<ZorvikRoomModel>()->SelectBossId.Subscribe([this](auto& bossId) { RefreshFightBg(bossId); }));
}

void FightBgMediator::RefreshFightBg(const std::string& bossId) {
    if (bossId.empty()) return Log::Error("当前选中的Boss数据为空，bossId：", bossId);
    auto* boss = Game::Model<Tables>()->TbBossConfig.GetOrDefault(bossId);
    if (!boss) return Log::Error("没有找到对应的Boss配置， bossId：", bossId);

    // Pictures are kept by sprite, not by boss, so two bosses with the same BossBG share one.
    if (!ViewObject()->Find(boss->BossBG)) {
        if (!Assets::Contains(boss->BossBG, typeid(Sprite)))
            return Log::Error("Boss背景资源不存在！ bossId：", bossId, " bossBg：", boss->BossBG);
        auto picture = Instantiate(View()->BgTemplate, ViewObject());
        // Find above and the loop below both go by this name.
        picture->Owner()->SetName(boss->BossBG);
        picture->SetSprite(Assets::Load<Sprite>(boss->BossBG).Get<Sprite>());
        picture->SetNativeSize();
    }
    for (auto& picture : ViewObject()->Children()) picture->SetActive(picture->Name() == boss->BossBG);
}

} // namespace Zorvik
