/*
 * Keeps the set of tags that hold the overlay and publishes its size, the latest text and the
 * delay for the spinner.
 */
#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "engine/tasks/Frame.h"
#include "foundation/Log.h"

namespace GameLauncher {

bool LoadingModel::AddTag(const LoadingTag& tag, double delayShowRotate, std::string tipStr) {
    if (tag.IsNull()) {
        Log::Error("loading标签不能为空，tag:");
        return false;
    }
    if (!_openLoadingTagList.insert(tag).second) return false;
    _loadingTipsText.Set(std::move(tipStr));

    double due = frame.RealTime() + delayShowRotate;
    // The latest due time wins: with 0.4 seconds asked at 0 and 2 at 0.5, the spinner is due at
    // 2.5. The first tag of a new round always sets it, so nothing is left over from the last
    // round.
    if (_openLoadingTagList.size() == 1 || due > _startRotateTime) {
        _delayShowRotate = delayShowRotate;
        _startRotateTime = due;
    }
    // Set last, so that whoever reacts to the count finds the new text and delay.
    _curLoadingCount.Set(int(_openLoadingTagList.size()));
    return true;
}

bool LoadingModel::RemoveTag(const LoadingTag& tag) {
    bool held = _openLoadingTagList.erase(tag);
    _curLoadingCount.Set(int(_openLoadingTagList.size()));
    return held;
}

void LoadingModel::OnDestroy() {
    _openLoadingTagList.clear();
    _curLoadingCount.Set(0);
    _curLoadingCount.Dispose();
    _loadingTipsText.Dispose();
}

} // namespace GameLauncher
