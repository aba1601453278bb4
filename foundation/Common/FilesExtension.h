#pragma once
#include "engine/io/Files.h"
#include "foundation/FoundationModule.h"

// Files as the kits and games keep them. Any thread may call these.
namespace AOT::Common::FilesExtension {

// Open and Truncate need the file to be there, CreateNew needs it not to be. Open and OpenOrCreate write over its
// beginning and keep the rest.
enum class FileMode { CreateNew, Create, Open, OpenOrCreate, Truncate, Append };

// Without a byte-order mark, and with CR LF after every line. Empty when it cannot be read.
std::string ReadTxtFile(const std::string& path);

// Writing replaces the file in one step. A failure is logged, gives false and leaves the old file whole.

// A text at the file's beginning gets a byte-order mark.
bool WriteStrToTxtFile(const std::string& path, std::string_view text, FileMode mode = FileMode::Create);
// False, and nothing is touched, for an empty path or no bytes.
bool WriteFile(const std::string& path, std::string_view bytes);

bool FileExists(const std::string& path);
// Whether it is there; with `create` it is made first when it is not.
bool DirectoryIsExists(const std::string& folder, bool create = false);

// What follows raises FileError.
// With missing parents; harmless when it is there.
void CreateDirectory(const std::string& folder);
// With all that it holds; harmless when there is no such folder.
void DeleteDirectory(const std::string& folder);
// The folder itself stays.
void DeleteDirectoryFiles(const std::string& folder, bool deleteSubfolders);

} // namespace AOT::Common::FilesExtension
