#pragma once
#include "engine/core/Error.h"
#include <cstdint>
#include <functional>
#include <optional>
#include <string_view>
#include <vector>

namespace Engine {

// "Cannot write /saves/a.sav: No space left on device".
class FileError : public Error {
public:
    FileError(std::string_view action, std::string_view path, int code);
    // The system's error number.
    int Code() const { return _code; }
    bool IsDiskFull() const;

private:
    int _code;
};

// Bytes are std::string. Any thread may call; what fails raises FileError.
namespace Files {

// True for a file only, not for a folder.
bool Exists(const std::string& path);
bool FolderExists(const std::string& path);
int64_t Size(const std::string& path);

std::string Read(const std::string& path);
// Fewer bytes when the file ends sooner.
std::string Read(const std::string& path, int64_t offset, size_t count);
// Without a leading byte-order mark.
std::string ReadText(const std::string& path);
// None when the file cannot be read, whatever the reason.
std::optional<std::string> TryRead(const std::string& path);
// None only when there is no such file. For what is written back: a file that just now cannot be read is not empty.
std::optional<std::string> ReadIfAny(const std::string& path);
// Piece by piece, for files too large to hold.
void ReadPieces(const std::string& path, const std::function<void(std::string_view)>& take);

// Missing parent folders are made. Write and Copy replace in one step: after a failure the old file is whole.
void Write(const std::string& path, std::string_view bytes);
void Append(const std::string& path, std::string_view bytes);
void Copy(const std::string& from, const std::string& to);
// A file or a folder. It replaces a file.
void Move(const std::string& from, const std::string& to);
// Write, for a file that only its owner may read.
void WritePrivate(const std::string& path, std::string_view bytes);

// With missing parents; harmless when it is there.
void CreateFolder(const std::string& path);
// A new empty folder among the system's temporary files. The caller removes it.
std::string CreateTemporaryFolder();
// A file, or a folder with all it holds, read-only or not; links are not followed. False when there was nothing.
bool Delete(const std::string& path);

enum class Depth { Top, Below };
// Whole paths, sorted; none for a folder that is not there. The pattern ("*.sav") is matched against the name.
std::vector<std::string> List(const std::string& folder, const std::string& pattern = "*", Depth depth = Depth::Top);
std::vector<std::string> ListFolders(const std::string& folder);

// Write and Copy fill a draft first. Those that killed runs have left below the folder go. For a start, before anybody
// writes there.
void DeleteDrafts(const std::string& folder);

// Bytes that can still be written on the disk that holds, or would hold, the path.
int64_t FreeSpace(const std::string& path);

} // namespace Files

// A file that stays open for writing. Others may read it meanwhile, but a second FileWriter on it fails.
class FileWriter {
public:
    enum class Mode { Truncate, Append };

    // Makes the file and its folders when they are missing.
    explicit FileWriter(std::string path, Mode mode = Mode::Truncate);
    FileWriter(const FileWriter&) = delete;
    ~FileWriter();

    // Not buffered: readers see the bytes when the call returns.
    void Write(std::string_view bytes);
    int64_t Size() const;

private:
    std::string _path;
    int _file;
};

} // namespace Engine
