#pragma once
#include "engine/io/Files.h"
#include "foundation/FoundationModule.h"

// Files as the kits and games keep them. Testing for files, and making and deleting folders, is Engine::Files'.
// Any thread may call these.
namespace AOT::Common::FilesExtension {

// Open and Truncate need the file to be there, CreateNew needs it not to be. Open and OpenOrCreate write over its
// beginning and keep the rest.
enum class FileMode { CreateNew, Create, Open, OpenOrCreate, Truncate, Append };

// Without a byte-order mark, and with CR LF after every line. Empty when it cannot be read.
std::string ReadTxtFile(const std::string& path);

// These two replace the file in one step. A failure is logged, gives false and leaves the old file whole.

// A text at the file's beginning gets a byte-order mark.
bool WriteStrToTxtFile(const std::string& path, std::string_view text, FileMode mode = FileMode::Create);
// False, and nothing is touched, for an empty path or no bytes.
bool WriteFile(const std::string& path, std::string_view bytes);

// The folder itself stays. Raises FileError.
void DeleteDirectoryFiles(const std::string& folder, bool deleteSubfolders);

} // namespace AOT::Common::FilesExtension
