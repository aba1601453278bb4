/*
 * Keeps one comparer for each frame code in a map that is made on first use.
 */
#include "fightsync/Core/FrameRawComparer.h"
#include "engine/tasks/Frame.h"
#include <map>

namespace Orbel::Kit::TBSFight::Core::FrameRawComparer {

namespace {

std::map<int, Comparer>& Comparers() {
    // The map is never deleted, so it stays usable while other statics are destroyed; the Reset
    // stage only empties it.
    static auto& comparers = *[] {
        frame.At(Stage::Reset).Subscribe(Clear).Detach();
        return new std::map<int, Comparer>;
    }();
    return comparers;
}

} // namespace

void RegisterComparer(int code, Comparer comparer) { Comparers()[code] = std::move(comparer); }

Comparer GetCompare(int code) {
    auto found = Comparers().find(code);
    return found == Comparers().end() ? nullptr : found->second;
}

void Clear() { Comparers().clear(); }

} // namespace Orbel::Kit::TBSFight::Core::FrameRawComparer
