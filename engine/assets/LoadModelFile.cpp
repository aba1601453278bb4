/*
 * Brings a single model file from disk to a Template. The reading happens on a worker, while
 * parsing, naming and adding the animator follow in the coroutine after the await. A step that
 * cannot go on raises an exception, and LoadModelFile turns it into the warning and the empty
 * result.
 */
#include "engine/assets/LoadModelFile.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/motion/animator/Animator.h"
#include "engine/render/meshes/Model.h"
#include "engine/tasks/Background.h"

namespace Engine {
namespace {

// 67108864 bytes; a file of exactly this size is still read.
constexpr int64_t MaxModelBytes = 64 << 20;
// An animator takes memory by its clips times all that they move.
constexpr size_t MaxAnimatorBytes = 64 << 10;

std::string ReadModelBytes(const std::string& path) {
    // A pipe or a device would never end.
    if (!Files::Exists(path)) throw Error("There is no such file");
    if (Files::Size(path) > MaxModelBytes) throw Error("The file is too large");
    return Files::Read(path);
}

Held<Template> AnimatedModel(const ModelFile& file) {
    file.scene->SetName(file.sceneName);
    if (auto& animator = file.extras["animator"]; !animator.IsNull()) {
        // Measured on the JSON as it is written out again, so the layout of the text in the file
        // does not matter. 65536 bytes still pass.
        if (animator.Write().size() > MaxAnimatorBytes) throw Error("Its animator is too large");
        file.scene->Root()->Add<Animator>()->SetData(std::make_shared<AnimatorData>(animator));
    }
    return file.scene;
}

} // namespace

Task<Held<Template>> LoadModelFile(std::string path, CancellationToken token) {
    try {
        // The lambda has its own copy of the path, so the worker does not depend on this
        // coroutine's frame.
        auto bytes = co_await Attach(RunInBackground([path] { return ReadModelBytes(path); }), token);
        co_return AnimatedModel(ReadModel(path, bytes));
    } catch (const std::exception& error) {
        EngineLog::Warning(Format("No model was loaded from {}: {}", path, std::string_view(error.what())));
    }
    co_return nullptr;
}

} // namespace Engine
