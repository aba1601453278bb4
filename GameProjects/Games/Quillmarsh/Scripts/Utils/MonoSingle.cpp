/*
 * Keeps the list of registered singles and empties it from the back, on request or when the node
 * is destroyed.
 */
#include "Quillmarsh/Scripts/Utils/MonoSingle.h"
#include "engine/core/Format.h"
#include "foundation/Log.h"

namespace Quillmarsh {

void ClearResourceseNode::RemoveMono(Ref<Component> single) { std::erase(_monoSingleList, single); }

void ClearResourceseNode::ClearAllSingleton() {
    while (!_monoSingleList.empty()) {
        auto* component = _monoSingleList.back().Get();
        // Off the list before Dispose runs, so that the loop moves on even after a failure. The
        // remaining size is then this entry's index.
        _monoSingleList.pop_back();
        auto* single = dynamic_cast<ISingle*>(component);
        try {
            if (single) single->Dispose();
        } catch (const std::exception& error) {
            Log::Error(Format("ClearAllSingleton() index:{0} {1} Dispose() error:{2}\n{3}", _monoSingleList.size(),
                              TypeName(typeid(*single)), error.what(), Origin(error)));
        }
    }
}

void ClearResourceseNode::OnDestroy() {
    MonoSingleton::OnDestroy();
    ClearAllSingleton();
}

} // namespace Quillmarsh
