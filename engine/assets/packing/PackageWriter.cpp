/*
 * Collects assets and jobs for one package, runs the jobs whose files are not there yet, and
 * publishes the result. File names come from a checksum of the recipe, so a file of the last
 * version can be kept without making it again. Errors of single sources are gathered as text while
 * packing goes on. MakeFiles must come before Publish, since it fills the manifest's list of files
 * and removes the assets that failed.
 */
#include "engine/assets/packing/PackageWriter.h"
#include "engine/assets/AssetKinds.h"
#include "engine/assets/Assets.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include <algorithm>
#include <atomic>
#include <mutex>
#include <thread>

namespace Engine {

static constexpr size_t FileNameLength = 24;

// Leaves a file alone when its bytes are already right.
static void WriteIfChanged(const std::string& path, const std::string& bytes) {
    if (Files::TryRead(path) != bytes) Files::Write(path, bytes);
}

std::string SourceFile::Read() const { return Files::Read(path); }

PackageWriter::PackageWriter(std::string package, std::string sourceRoot, std::string outputRoot)
    : _sourceRoot(std::move(sourceRoot)), _folder(Paths::Join(outputRoot, package)), _manifest{std::move(package)} {}

std::vector<SourceFile> PackageWriter::Sources(std::string_view package, std::string_view folder) const {
    auto below = Paths::Join(package, folder), root = Paths::Join(_sourceRoot, below);
    auto kinds = AssetKinds();
    auto kind = std::ranges::find(kinds, folder, &AssetKind::folder);
    std::vector<SourceFile> sources;
    for (auto& path : Files::List(root, "*", Files::Depth::Below)) {
        // Hidden files and the backups of editors are no sources.
        if (Paths::Name(path).starts_with('.') || path.ends_with('~')) continue;
        auto subpath = path.substr(root.size() + 1);
        // In the built-in package "icons/ok.svg" has the address "icons/ok", in others just "ok".
        // There, equal names in two folders meet in Add.
        auto address = Paths::Join(package == Assets::BuiltinPackage ? Paths::Folder(subpath) : "", Paths::Stem(path));
        sources.push_back({path, Paths::Join(below, subpath), subpath, address});
        // A folder that belongs to no asset kind leaves the kind empty.
        if (kind != kinds.end()) sources.back().kind = kind->name;
    }
    return sources;
}

std::string PackageWriter::Store(const SourceFile& source) {
    auto bytes = source.Read();
    return Make(source.name, bytes, Paths::Extension(source.path), [bytes] { return bytes; });
}

std::string PackageWriter::Make(std::string source, std::string_view recipe, std::string_view extension,
                                std::function<std::string()> make) {
    auto name = PackedFile::ChecksumOf(recipe).substr(0, FileNameLength) + std::string(extension);
    // A second request with the same name is dropped, as an equal recipe stands for equal bytes.
    // An error of the job is then reported for the first source only.
    _jobs.emplace(name, Job{std::move(source), std::move(make), {name}});
    return name;
}

// The kinds are compared by their type, so two kinds of one type cannot share an address, while
// assets of different types can.
void PackageWriter::Add(AssetInfo info) {
    auto& type = FindAssetKind(info.kind)->type;
    for (auto& other : _manifest.assets)
        if (other.address == info.address && FindAssetKind(other.kind)->type == type)
            throw Error(Format("the address '{}' is taken by {}", info.address, other.source));
    _manifest.assets.push_back(std::move(info));
}

void PackageWriter::Try(std::string_view source, const std::function<void()>& step) {
    try {
        step();
    } catch (const SourceError& error) {
        Report(Format("{}:{}: {}", source, error.Line, error.what()));
    } catch (const std::exception& error) {
        Report(Format("{}: {}", source, error.what()));
    }
}

// Answers the files of the last version that can be used again. A file that is gone or has another
// size, perhaps after a write that broke off, is left out and so made anew. The bytes themselves
// are not compared with the checksum.
std::map<std::string, PackedFile> PackageWriter::LastFiles() const {
    std::map<std::string, PackedFile> files;
    try {
        auto version =
            ReadJson<PackageCatalog>(Files::Read(Paths::Join(_folder, PackageCatalog::FileName))).PackageVersion;
        for (auto& file :
             Manifest::Read(Files::Read(Paths::Join(_folder, Manifest::FileName(version))), version).files) {
            auto path = Paths::Join(_folder, file.name);
            if (Files::Exists(path) && Files::Size(path) == file.size) files[file.name] = file;
        }
    } catch (const Error&) {
        // Without a readable last version, everything is made anew.
    }
    return files;
}

// Runs on a worker thread, so it writes only to its own job. The error is kept there for MakeFiles
// to report, because an exception that left the thread would end the program.
void PackageWriter::Run(Job& job) const {
    try {
        auto bytes = job.make();
        Files::Write(Paths::Join(_folder, job.file.name), bytes);
        job.file.size = bytes.size();
        job.file.checksum = PackedFile::ChecksumOf(bytes);
    } catch (const std::exception& error) {
        job.error = Format("{}: {}", job.source, error.what());
    }
}

int PackageWriter::MakeFiles(const std::function<void(int made, int due)>& onProgress) {
    auto last = LastFiles();
    std::vector<Job*> due;
    // A known file takes size and checksum from the last manifest; the others are due.
    for (auto& [name, job] : _jobs) last.contains(name) ? void(job.file = last[name]) : due.push_back(&job);

    if (!due.empty()) onProgress(0, int(due.size()));
    std::mutex telling;
    int made = 0;
    std::atomic<size_t> next = 0;
    std::vector<std::jthread> threads;
    // No more threads than jobs: 3 jobs on 8 cores start 3. The count of cores may be unknown and
    // answered as 0, which still gives one thread.
    while (threads.size() < std::min<size_t>(due.size(), std::max(std::thread::hardware_concurrency(), 1u)))
        threads.emplace_back([&] {
            // The atomic counter gives each index to one thread, and a thread ends when the
            // indices run out.
            for (size_t index; (index = next++) < due.size();) {
                Run(*due[index]);
                // Held during the call as well, so onProgress is not entered twice at once and its
                // count only rises.
                std::lock_guard lock(telling);
                onProgress(++made, int(due.size()));
            }
        });
    // Destroying a jthread joins it. After this line all jobs are finished and can be read without
    // a lock.
    threads.clear();

    for (auto& [name, job] : _jobs) {
        if (job.error.empty()) {
            _manifest.files.push_back(job.file);
            continue;
        }
        Report(job.error);
        // Nothing may go on naming a file that was not made: neither an asset, nor a loose path,
        // which Publish would try to read.
        std::erase_if(_manifest.assets, [&](auto& info) { return info.file == name; });
        std::erase_if(_loose, [&](auto& loose) { return loose.second == name; });
    }
    return int(due.size());
}

// The catalog comes last, so that a reader never finds a version that is not complete.
void PackageWriter::Publish() {
    auto text = WriteJson(_manifest);
    auto version = Manifest::VersionOf(text);
    // Gathers all that the new version needs, relative to the folder. What is not in here is
    // deleted at the end.
    std::set<std::string> names{Manifest::FileName(version), PackageCatalog::FileName};
    for (auto& file : _manifest.files) names.insert(file.name);
    for (auto& [path, file] : _loose) {
        WriteIfChanged(Paths::Inside(_folder, path), Files::Read(Paths::Join(_folder, file)));
        names.insert(path);
    }
    WriteIfChanged(Paths::Join(_folder, Manifest::FileName(version)), text);
    WriteIfChanged(Paths::Join(_folder, PackageCatalog::FileName), WriteJson(PackageCatalog{Package(), version}));
    // Only now, when the catalog names the new version, may the files of the old one go.
    DeleteAllBut(names);
}

void PackageWriter::DeleteAllBut(const std::set<std::string>& names) const {
    for (auto& path : Files::List(_folder, "*", Files::Depth::Below))
        if (!names.contains(path.substr(_folder.size() + 1))) Files::Delete(path);
}

} // namespace Engine
