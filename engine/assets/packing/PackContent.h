#pragma once
#include <functional>
#include <string>
#include <vector>

namespace Engine {

struct PackProgress {
    std::string package;
    // From 1.
    int packageNumber = 0, packages = 0;
    // Of this package's files that must be made anew.
    int filesMade = 0, filesDue = 0;
};

struct PackOptions {
    // Holds a folder of sources for each package.
    std::string sourceFolder;
    // Gets a folder for each package: what Application::PackagedFolder, offline mode and a server expect.
    std::string outputFolder;
    // Needs every class that layouts name in the TypeRegistry.
    bool checkLayouts = true;
    // Told before the first file of a package is made and after each, by one thread at a time.
    std::function<void(const PackProgress&)> onProgress;
};

struct PackReport {
    // "Common/layouts/ToastView.xml:12: Text has no field 'colour'"
    std::vector<std::string> errors;
    int assets = 0;
    // The files that had to be made anew.
    int filesMade = 0;
};

// Makes packages of the sources, doing again only what has changed. All that has no error is packed in any case.
// Several programs may pack into one folder at once: they take turns.
PackReport PackContent(const PackOptions& options);

} // namespace Engine
