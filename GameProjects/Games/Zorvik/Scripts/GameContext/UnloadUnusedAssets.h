#pragma once

namespace Zorvik {

// Packages keep all that was ever loaded, and sixteen leaders, six bosses and a fight are more than a phone can hold.
// Call this when large pictures leave the screen. It begins two frames later, when what is being destroyed has gone.
void UnloadUnusedAssets();

} // namespace Zorvik
