#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"
#include <set>

namespace GameLauncher {

// Who holds the loading overlay: an object (`this`), by its identity, or a text.
class LoadingTag {
public:
    LoadingTag(const char* name) : _name(name) {}
    LoadingTag(std::string name) : _name(std::move(name)) {}
    LoadingTag(const Shared* owner) : _owner(owner) {}
    LoadingTag(const void* owner) : _owner(owner) {}

    bool IsNull() const { return !_owner && _name.empty(); }
    auto operator<=>(const LoadingTag&) const = default;

private:
    const void* _owner = nullptr;
    std::string _name;
};

// The operations that hold the loading overlay now, in the launcher and in the running game.
class LoadingModel : public BaseModel {
public:
    // The seconds for which the overlay only blocks touches, so that a quick operation shows no spinner.
    static constexpr double DefaultDelay = 0.4;

    // False, changing nothing, for a tag that is null or held already.
    bool AddTag(const LoadingTag& tag, double delayShowRotate = DefaultDelay, std::string tipStr = "");
    // Whether it was held.
    bool RemoveTag(const LoadingTag& tag);
    bool IsContainsTag(const LoadingTag& tag) const { return _openLoadingTagList.contains(tag); }
    bool IsCanClose() const { return _openLoadingTagList.empty(); }

    const Property<int>& CurLoadingCount() const { return _curLoadingCount; }
    // The text of the tag added last.
    const Property<std::string>& LoadingTipsText() const { return _loadingTipsText; }
    // The delay of the tag whose spinner would have come latest, since the overlay went up.
    double DelayShowRotate() const { return _delayShowRotate; }

protected:
    void OnDestroy() override;

private:
    std::set<LoadingTag> _openLoadingTagList;
    Property<int> _curLoadingCount;
    Property<std::string> _loadingTipsText;
    double _delayShowRotate = 0, _startRotateTime = 0;
};

} // namespace GameLauncher
