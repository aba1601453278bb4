/*
 * Reads and writes whole files, with text brought to one form on the way. A text write first works
 * out the file's full new content in memory from the mode and the old content, then hands it to
 * Files::Write in one go. Guard turns errors on the write paths into false, while the folder
 * functions let them through.
 */
#include "foundation/Common/FilesExtension.h"
#include "engine/core/Strings.h"
#include <cerrno>

namespace AOT::Common::FilesExtension {
namespace {

constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";

std::string ContentAfterWriting(const std::string& path, std::string_view text, FileMode mode) {
    using enum FileMode;
    bool exists = Files::Exists(path);
    if (exists && mode == CreateNew) throw FileError("create", path, EEXIST);
    if (!exists && (mode == Open || mode == Truncate)) throw FileError("open", path, ENOENT);

    std::string content = exists && mode != Create && mode != Truncate ? Files::Read(path) : "";
    // Appending to a missing or empty file falls through to the next line, so that text still gets
    // its mark.
    if (mode == Append && !content.empty()) return content += text;
    // The mark counts as part of what is overwritten: "abc" over "12345678" replaces 3 + 3 bytes
    // and leaves "78". A shorter file is simply replaced to its end.
    return content.replace(0, ByteOrderMark.size() + text.size(), std::string(ByteOrderMark) += text);
}

} // namespace

std::string ReadTxtFile(const std::string& path) {
    auto text = Files::TryRead(path).value_or("");
    if (text.starts_with(ByteOrderMark)) text.erase(0, ByteOrderMark.size());
    // CR LF has to go first; otherwise its CR would become a line end of its own and double the
    // line.
    text = ReplaceAll(ReplaceAll(text, "\r\n", "\n"), "\r", "\n");
    if (!text.empty() && !text.ends_with('\n')) text += '\n';
    return ReplaceAll(text, "\n", "\r\n");
}

bool WriteStrToTxtFile(const std::string& path, std::string_view text, FileMode mode) {
    return Guard([&] { Files::Write(path, ContentAfterWriting(path, text, mode)); });
}

bool WriteFile(const std::string& path, std::string_view bytes) {
    return !path.empty() && !bytes.empty() && Guard([&] { Files::Write(path, bytes); });
}

bool FileExists(const std::string& path) { return Files::Exists(path); }

bool DirectoryIsExists(const std::string& folder, bool create) {
    if (create) CreateDirectory(folder);
    return Files::FolderExists(folder);
}

void CreateDirectory(const std::string& folder) { Files::CreateFolder(folder); }

void DeleteDirectory(const std::string& folder) {
    if (Files::FolderExists(folder)) Files::Delete(folder);
}

void DeleteDirectoryFiles(const std::string& folder, bool deleteSubfolders) {
    for (auto& file : Files::List(folder)) Files::Delete(file);
    if (!deleteSubfolders) return;
    for (auto& subfolder : Files::ListFolders(folder)) Files::Delete(subfolder);
}

} // namespace AOT::Common::FilesExtension
