#include "GameLauncher/LauncherModule.h"
#include "engine/core/Strings.h"
#include "engine/io/Files.h"
#include "engine/testing/Folders.h"
#include <gmock/gmock.h>
#include <regex>

namespace GameLauncher {

TEST(Layers, TablesModelsAndServicesKnowNoScreen) {
    const std::regex lower("/(Config|ConfigTable|Data|Model|Service)/|(Model|Service)[.](h|cpp)$");
    int checked = 0;
    for (auto& file : Files::List(Testing::SourceFolder() + "/GameProjects", "*.[ch]*", Files::Depth::Below)) {
        if (file.ends_with("Test.cpp") || !std::regex_search(file, lower)) continue;
        for (auto& line : Split(Files::Read(file), '\n'))
            EXPECT_FALSE(line.ends_with("Mediator.h\"") || line.ends_with("View.h\"")) << file << ": " << line;
        ++checked;
    }
    EXPECT_GT(checked, 100);
}

} // namespace GameLauncher
