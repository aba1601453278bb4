#pragma once
#include "fightsync/Core/FrameData.h"
#include <functional>

// For each frame code, whether a frame of the server carries what was predicted. Kept until the application quits.
namespace Orbel::Kit::TBSFight::Core::FrameRawComparer {

using Comparer = std::function<bool(const FrameData& remote, const FrameData& local)>;

// Replaces the code's comparer.
void RegisterComparer(int code, Comparer comparer);
// Empty when the code has none.
Comparer GetCompare(int code);
void Clear();

} // namespace Orbel::Kit::TBSFight::Core::FrameRawComparer
