/*
 * Keeps a set of tags for each mask and moves that mask's counter after real changes, so listeners
 * read a finished set.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"

namespace Zorvik {

bool GameMaskModel::AddTag(const std::string& tag, MaskType type) {
    if (tag.empty()) {
        ZorvikFightLog::Error("[GameMaskModel] 添加标签不能为空");
        return false;
    }
    if (!Of(type).tags.insert(tag).second) return false;
    Of(type).Changed();
    return true;
}

bool GameMaskModel::RemoveTag(const std::string& tag, MaskType type) {
    if (tag.empty()) {
        ZorvikFightLog::Error("[GameMaskModel] 消除标签不能为空");
        return false;
    }
    if (!Of(type).tags.erase(tag)) return false;
    Of(type).Changed();
    return true;
}

void GameMaskModel::Clear() {
    for (auto& mask : _masks) mask.tags.clear();
    // A second loop, so that a listener to either mask already finds both sets empty.
    for (auto& mask : _masks) mask.Changed();
}

Subscription GameMaskModel::Hold(std::string tag, MaskType type) {
    // A tag that was there already is shared: dropping this result removes it for its earlier
    // holder too.
    AddTag(tag, type);
    return Subscription([model = Weak(), tag = std::move(tag), type] {
        if (auto alive = model.lock()) alive->RemoveTag(tag, type);
    });
}

void GameMaskModel::OnDestroy() {
    for (auto& mask : _masks) {
        mask.tags.clear();
        mask.changes.Dispose();
    }
}

} // namespace Zorvik
