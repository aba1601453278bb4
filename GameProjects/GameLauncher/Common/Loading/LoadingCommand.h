#pragma once
#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "framework/mvs/BaseCommand.h"

namespace GameLauncher {

// Holds the loading overlay for as long as it lives: LoadingHold loading(this).
class LoadingHold {
public:
    explicit LoadingHold(LoadingTag tag, double delayShowRotate = LoadingModel::DefaultDelay, std::string tips = "");
    LoadingHold(const LoadingHold&) = delete;
    ~LoadingHold();

private:
    LoadingTag _tag;
};

// The loading overlay blocks touches while any tag is held, and shows its spinner after a delay.
// As a command, it holds the overlay from its first run until it is disposed or dropped.
class LoadingCommand : public BaseCommand<std::string, double, std::string> {
public:
    static void AddRef(const LoadingTag& tag, double delayShowRotate = LoadingModel::DefaultDelay,
                       std::string tips = "");
    // Harmless for a tag that is not held.
    static void RemoveRef(const LoadingTag& tag);

    // The tag only names it in logs.
    void Execute(std::string tag, double delayShowRotate = LoadingModel::DefaultDelay, std::string tips = "") {
        ExecuteCore(std::move(tag), delayShowRotate, std::move(tips));
    }
    std::string ToString() const { return "LoadingCommand:" + _loadingTag.value_or(""); }

private:
    void ExecuteCore(std::string tag, double delayShowRotate, std::string tips) override;
    void OnDispose() override { _hold.reset(); }

    std::optional<std::string> _loadingTag;
    std::optional<LoadingHold> _hold;
};

} // namespace GameLauncher
