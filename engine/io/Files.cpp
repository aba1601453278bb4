#include "engine/io/Files.h"
#include "engine/core/Format.h"
#include "engine/io/Encoding.h"
#include "engine/io/FaultyDisk.h"
#include "engine/io/Paths.h"
#include "engine/io/Random.h"
#include <algorithm>
#include <fcntl.h>
#include <filesystem>
#include <fnmatch.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace fs = std::filesystem;

namespace Engine {
namespace {

class OpenFile {
public:
    OpenFile(const std::string& path, int flags, mode_t mode = 0666)
        : _file(open(path.c_str(), flags | O_CLOEXEC, mode)) {}
    OpenFile(const OpenFile&) = delete;
    ~OpenFile() {
        if (_file >= 0) close(_file);
    }

    operator int() const { return _file; }
    int Release() { return std::exchange(_file, -1); }

private:
    int _file;
};

void RequireWritable(std::string_view action, const std::string& path) {
    if (FaultyDisk::IsReadOnly(path)) throw FileError(action, path, EROFS);
}

void PrepareToWrite(const std::string& path) {
    RequireWritable("write", path);
    if (auto folder = Paths::Folder(path); !folder.empty()) Files::CreateFolder(folder);
}

void WriteAll(int file, const std::string& path, std::string_view bytes) {
    RequireWritable("write", path);
    auto rest = bytes.substr(0, FaultyDisk::Take(path, bytes.size()));
    bool fits = rest.size() == bytes.size();
    while (!rest.empty()) {
        auto written = write(file, rest.data(), rest.size());
        if (written < 0 && errno != EINTR) throw FileError("write", path, errno);
        if (written > 0) rest.remove_prefix(written);
    }
    if (!fits) throw FileError("write", path, ENOSPC);
}

void ReadFrom(const std::string& path, int64_t offset, size_t count,
              const std::function<void(std::string_view)>& take) {
    if (FaultyDisk::IsUnreadable(path)) throw FileError("read", path, EMFILE);
    OpenFile file(path, O_RDONLY);
    if (file < 0 || (offset && lseek(file, offset, SEEK_SET) < 0)) throw FileError("read", path, errno);
    char piece[64 * 1024];
    while (count > 0) {
        auto got = read(file, piece, std::min(count, sizeof piece));
        if (got == 0) return;
        if (got < 0 && errno == EINTR) continue;
        if (got < 0) throw FileError("read", path, errno);
        take({piece, size_t(got)});
        count -= got;
    }
}

// A hidden file of so many random digits. A package that is being downloaded is a ".part" too, but has a name.
constexpr int DraftDigits = 16;
constexpr std::string_view DraftEnd = ".part";

void Replace(const std::string& path, mode_t mode, const std::function<void(int file)>& fill) {
    PrepareToWrite(path);
    auto draft = Paths::Join(Paths::Folder(path), Format(".{}{}", ToHex(SecureRandomBytes(DraftDigits / 2)), DraftEnd));
    OpenFile file(draft, O_WRONLY | O_CREAT | O_EXCL, mode);
    if (file < 0) throw FileError("write", path, errno);
    Subscription removeDraft([&] { unlink(draft.c_str()); });

    fill(file);
    // Waiting for the disk is slow, and worth it only where a power cut could cost the old content too.
    if (Files::Exists(path) && fdatasync(file) != 0) throw FileError("write", path, errno);
    if (rename(draft.c_str(), path.c_str()) != 0) throw FileError("write", path, errno);
    removeDraft.Detach();
}

void MakeRemovable(const fs::path& path) {
    std::error_code ignored;
    if (!fs::is_directory(fs::symlink_status(path, ignored))) return;
    fs::permissions(path, fs::perms::owner_all, fs::perm_options::add, ignored);
    for (auto& entry : fs::directory_iterator(path, ignored)) MakeRemovable(entry.path());
}

template <class Iterator, class Wanted> std::vector<std::string> Collect(const std::string& folder, Wanted wanted) {
    std::vector<std::string> paths;
    if (!Files::FolderExists(folder)) return paths;
    std::error_code error;
    for (Iterator at(folder, error); !error && at != Iterator(); at.increment(error))
        if (wanted(at->path().string())) paths.push_back(at->path());
    if (error) throw FileError("list", folder, error.value());
    std::ranges::sort(paths);
    return paths;
}

} // namespace

FileError::FileError(std::string_view action, std::string_view path, int code)
    : Error(Format("Cannot {} {}: {}", action, path, std::generic_category().message(code))), _code(code) {}

bool FileError::IsDiskFull() const { return _code == ENOSPC || _code == EDQUOT || _code == EFBIG; }

bool Files::Exists(const std::string& path) {
    std::error_code ignored;
    return fs::is_regular_file(path, ignored);
}

bool Files::FolderExists(const std::string& path) {
    std::error_code ignored;
    return fs::is_directory(path, ignored);
}

int64_t Files::Size(const std::string& path) {
    std::error_code error;
    auto size = fs::file_size(path, error);
    if (error) throw FileError("measure", path, error.value());
    return size;
}

std::string Files::Read(const std::string& path) { return Read(path, 0, SIZE_MAX); }

std::string Files::Read(const std::string& path, int64_t offset, size_t count) {
    std::string bytes;
    std::error_code unknown;
    if (int64_t rest = fs::file_size(path, unknown) - offset; !unknown && rest > 0)
        bytes.reserve(std::min<size_t>(rest, count));
    ReadFrom(path, offset, count, [&](std::string_view piece) { bytes += piece; });
    return bytes;
}

std::string Files::ReadText(const std::string& path) {
    auto text = Read(path);
    if (text.starts_with("\xEF\xBB\xBF")) text.erase(0, 3);
    return text;
}

std::optional<std::string> Files::TryRead(const std::string& path) {
    try {
        return Read(path);
    } catch (const FileError&) {
        return std::nullopt;
    }
}

std::optional<std::string> Files::ReadIfAny(const std::string& path) {
    try {
        return Read(path);
    } catch (const FileError& error) {
        if (error.Code() != ENOENT) throw;
        return std::nullopt;
    }
}

void Files::ReadPieces(const std::string& path, const std::function<void(std::string_view)>& take) {
    ReadFrom(path, 0, SIZE_MAX, take);
}

void Files::Write(const std::string& path, std::string_view bytes) {
    Replace(path, 0666, [&](int file) { WriteAll(file, path, bytes); });
}

void Files::WritePrivate(const std::string& path, std::string_view bytes) {
    Replace(path, 0600, [&](int file) { WriteAll(file, path, bytes); });
}

void Files::Append(const std::string& path, std::string_view bytes) {
    FileWriter(path, FileWriter::Mode::Append).Write(bytes);
}

void Files::Copy(const std::string& from, const std::string& to) {
    Replace(to, 0666, [&](int file) { ReadPieces(from, [&](std::string_view piece) { WriteAll(file, to, piece); }); });
}

void Files::Move(const std::string& from, const std::string& to) {
    RequireWritable("move", from);
    PrepareToWrite(to);
    if (rename(from.c_str(), to.c_str()) == 0) return;
    int code = errno;
    if (code != EXDEV || !Exists(from)) throw FileError("move " + from + " to", to, code);
    Copy(from, to);
    Delete(from);
}

void Files::CreateFolder(const std::string& path) {
    if (FolderExists(path)) return;
    RequireWritable("create", path);
    std::error_code error;
    fs::create_directories(path, error);
    if (error) throw FileError("create", path, error.value());
}

std::string Files::CreateTemporaryFolder() {
    std::string path = fs::temp_directory_path() / "ostrel-XXXXXX";
    if (!mkdtemp(path.data())) throw FileError("create", path, errno);
    return path;
}

bool Files::Delete(const std::string& path) {
    std::error_code error;
    if (!fs::exists(fs::symlink_status(path, error))) return false;
    RequireWritable("delete", path);
    MakeRemovable(path);
    fs::remove_all(path, error);
    if (error) throw FileError("delete", path, error.value());
    return true;
}

std::vector<std::string> Files::List(const std::string& folder, const std::string& pattern, Depth depth) {
    auto wanted = [&](const std::string& path) {
        return fnmatch(pattern.c_str(), Paths::Name(path).c_str(), 0) == 0 && Exists(path);
    };
    return depth == Depth::Top ? Collect<fs::directory_iterator>(folder, wanted)
                               : Collect<fs::recursive_directory_iterator>(folder, wanted);
}

std::vector<std::string> Files::ListFolders(const std::string& folder) {
    return Collect<fs::directory_iterator>(folder, FolderExists);
}

void Files::DeleteDrafts(const std::string& folder) {
    std::string pattern = ".";
    for (int digit = 0; digit < DraftDigits; ++digit) pattern += "[0-9a-f]";
    for (auto& draft : List(folder, pattern + std::string(DraftEnd), Depth::Below)) Delete(draft);
}

int64_t Files::FreeSpace(const std::string& path) {
    auto existing = fs::absolute(path);
    while (existing.has_relative_path() && !FolderExists(existing)) existing = existing.parent_path();
    std::error_code error;
    auto space = fs::space(existing, error);
    if (error) throw FileError("measure", path, error.value());
    return std::min<int64_t>(space.available, FaultyDisk::Room(path));
}

FileWriter::FileWriter(std::string path, Mode mode) : _path(std::move(path)) {
    PrepareToWrite(_path);
    OpenFile file(_path, O_WRONLY | O_CREAT | O_APPEND);
    if (file < 0) throw FileError("write", _path, errno);
    if (flock(file, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) throw FileError("write", _path, EBUSY);
    if (mode == Mode::Truncate && ftruncate(file, 0) != 0) throw FileError("write", _path, errno);
    _file = file.Release();
}

FileWriter::~FileWriter() { close(_file); }

void FileWriter::Write(std::string_view bytes) { WriteAll(_file, _path, bytes); }

int64_t FileWriter::Size() const { return lseek(_file, 0, SEEK_END); }

} // namespace Engine
