/*
 * Looks up a sprite and its first skill, has the derived popup fill itself, and waits until it is
 * complete. A failed lookup is logged and ends Present without filling or waiting.
 */
#include "Tovrin/Scripts/Views/SpriteDetailsView/SpritePopupMediator.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Tovrin {

Task<> SpritePopupMediator::Present(int spriteId) {
    auto config = Game::Model<ConfigTableModel>();
    auto sprite = config->ElfSpriteTables().ValueOr(spriteId);
    if (!sprite) co_return Log::Error(this, "未找到当前精灵的配置数据，id：", spriteId);
    if (sprite->SkillIds.empty()) co_return Log::Error(this, "当前精灵的技能列表为空，id：", spriteId);
    auto skill = config->SkillIdDataTables().ValueOr(sprite->SkillIds.front());
    if (!skill) co_return Log::Error(this, "当前精灵的技能获取为空，id：", spriteId);

    // Cleared before the wait, or a second Present would end at once on the old flag.
    _isPlayComplete = false;
    Fill(*sprite, *skill);
    co_await Wait::Until([this] { return _isPlayComplete; }, Token());
}

bool SpritePopupMediator::OnAndroidBackPressed() {
    Finish();
    return true;
}

} // namespace Tovrin
