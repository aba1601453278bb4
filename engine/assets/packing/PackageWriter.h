#pragma once
#include "engine/assets/Manifest.h"
#include <set>

namespace Engine {

// An error that knows its line in the file that is being packed.
class SourceError : public Error {
public:
    SourceError(int line, const std::string& message) : Error(message), Line(line) {}
    int Line;
};

struct SourceFile {
    std::string path;
    // From the content folder on, for messages.
    std::string name;
    // From its kind's folder on.
    std::string subpath;
    // Its name without the extension; in the built-in package, with the folders of `subpath` before it.
    std::string address;
    // Of the folder that it lies in.
    std::string kind;

    std::string Read() const;
};

// Gathers the assets of one package, makes the files that its last version did not have, and writes the manifest.
class PackageWriter {
public:
    PackageWriter(std::string package, std::string sourceRoot, std::string outputRoot);

    const std::string& Package() const { return _manifest.package; }
    const std::string& Folder() const { return _folder; }
    // The files below content/PACKAGE/FOLDER, sorted.
    std::vector<SourceFile> Sources(std::string_view package, std::string_view folder) const;

    // What is stored or made has the file name that is answered, for AssetInfo::file. `make` runs later, on another
    // thread, and only when the recipe is new: it holds all that the bytes depend on. Its error is the source's.
    std::string Store(const SourceFile& source);
    std::string Make(std::string source, std::string_view recipe, std::string_view extension,
                     std::function<std::string()> make);
    // Raises an Error when the address is taken by an asset of the same class.
    void Add(AssetInfo info);
    // Also puts the file into the package's folder under a path of its own, for code that reads it from there.
    void AddLoose(std::string path, std::string file) { _loose[std::move(path)] = std::move(file); }

    // Reports what the step raises, with the file and, for a SourceError, the line. Packing goes on.
    void Try(std::string_view source, const std::function<void()>& step);
    void Report(std::string error) { _errors.push_back(std::move(error)); }
    const std::vector<std::string>& Errors() const { return _errors; }

    // For PackContent, in this order. MakeFiles answers how many it made.
    int MakeFiles(const std::function<void(int made, int due)>& onProgress);
    Manifest& GetManifest() { return _manifest; }
    void Publish();

private:
    struct Job {
        std::string source;
        std::function<std::string()> make;
        PackedFile file;
        std::string error;
    };

    std::map<std::string, PackedFile> LastFiles() const;
    void Run(Job& job) const;
    void DeleteAllBut(const std::set<std::string>& names) const;

    std::string _sourceRoot, _folder;
    Manifest _manifest;
    std::map<std::string, Job> _jobs;
    std::map<std::string, std::string> _loose;
    std::vector<std::string> _errors;
};

} // namespace Engine
