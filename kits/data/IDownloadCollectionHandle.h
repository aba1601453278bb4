#pragma once
#include "engine/tasks/Task.h"
#include "foundation/FoundationModule.h"
#include <functional>
#include <variant>

namespace Engine {
class AudioClip;
class Texture;
} // namespace Engine

namespace Orbel::Kit::DownloadCollection {

using namespace AOT;

// Nothing, a string (a raw file's bytes, a text, or a video's path), a picture or a sound.
using DownloadedFile = std::variant<std::monostate, std::string, Held<Texture>, Held<AudioClip>>;

inline bool HasFile(const DownloadedFile& file) { return !std::holds_alternative<std::monostate>(file); }

// One file on its way. Whoever has asked for it disposes it.
class IDownloadCollectionHandle : public Shared {
public:
    // Nothing until it has arrived, after a failure, and after Dispose.
    virtual const DownloadedFile& File() const = 0;
    // After success and after failure.
    virtual bool IsDone() const = 0;

    // Runs when the download ends, or at once if it has. It replaces an earlier one.
    virtual void SetComplete(std::function<void(IDownloadCollectionHandle&)> callback) = 0;
    virtual void SetOnProgress(std::function<void(int percent)> callback) = 0;
    // Resumes after that callback, also for a failed download. Dispose cancels it.
    virtual Task<Held<IDownloadCollectionHandle>> ToTask() = 0;
    // Loads the saved file, unless it is loaded.
    virtual Task<DownloadedFile> GetFile() = 0;

    // Harmless twice. No callback runs after it.
    virtual void Dispose() = 0;
};

} // namespace Orbel::Kit::DownloadCollection
