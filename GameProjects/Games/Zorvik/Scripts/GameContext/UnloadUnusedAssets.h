#pragma once

namespace Zorvik {

// Packages keep all that was ever loaded, and sixteen leaders, six bosses and a fight are more than a phone can hold.
// Call this when large pictures leave the screen. It is done in the next second or so.
void UnloadUnusedAssets();

} // namespace Zorvik
