#pragma once
#include "GameLauncher/LauncherModule.h"

namespace Orbel::Kit::DownloadCollection {}
namespace Orbel::Kit::OstrelSupport {}

// The lyrics puzzle: drag through the tiles that spell a line, and the song sings it.
namespace Quillmarsh {
using namespace GameLauncher;
using namespace Orbel::Kit::DownloadCollection;
using namespace Orbel::Kit::OstrelSupport;
} // namespace Quillmarsh
