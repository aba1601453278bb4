/*
 * Reads and writes records as JSON text, encrypted if the settings say so, and with checksums on
 * compares each file's MD5 with its manifest entry. Load and IsLegal go through ReadVerified and
 * turn to Restore when that yields nothing; Restore looks for a text and a manifest that agree and
 * saves that text anew. A checked save first merges manifest and copy in memory, then writes four
 * files in a fixed order on which Restore depends.
 */
#include "kits/savedata/SaveFolder.h"
#include "engine/core/Json.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "foundation/Common/FilesExtension.h"
#include "foundation/Encrypt/EncryptTool.h"
#include "foundation/Log.h"

namespace Kesto::Kit::SaveData {
namespace {

constexpr auto FolderTag = "SaveDataService";

// The checksum is that of the plain JSON, not of the encrypted bytes. Empty text is refused first,
// because even an empty string has an MD5 that an entry could hold.
bool Matches(const SaveDataValues& manifest, const std::string& name, const std::string& json) {
    return !json.empty() && manifest.Datas.ValueOr(name) == EncryptTool::GetMd5(json);
}

// Only a file that is not there is empty. One that just now cannot be read raises, or the next save would bury it.
std::string ReadFile(const std::string& path) {
    constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
    auto text = Files::ReadIfAny(path).value_or("");
    // The mark would otherwise stand in front of the JSON, or of the text to decrypt.
    if (text.starts_with(ByteOrderMark)) text.erase(0, ByteOrderMark.size());
    return text;
}

// None for an empty text.
std::optional<SaveDataValues> ReadRecord(const std::string& json) {
    return ReadJson<std::optional<SaveDataValues>>(json);
}

} // namespace

SaveFolder::SaveFolder(std::string path, std::string manifestName, Settings settings,
                       std::function<void()> onManifestError)
    : _path(std::move(path)),
      _manifestName(std::move(manifestName)),
      _settings(std::move(settings)),
      _onManifestError(std::move(onManifestError)) {}

void SaveFolder::Create() const {
    Guard([&] {
        Files::CreateFolder(_path);
        Files::DeleteDrafts(_path);
    });
    // CreateEmptyFile leaves an existing manifest alone, so opening a used folder keeps its
    // entries.
    if (_settings.isMd5Verify) CreateEmptyFile(_manifestName);
}

void SaveFolder::CreateEmptyFile(const std::string& name) const {
    if (!Exists(name)) WritePlain(PathOf(name), WriteJson(SaveDataValues()));
}

bool SaveFolder::Exists(const std::string& name) const { return Files::Exists(PathOf(name)); }

// With checksums off, any name passes, even one without a file. With them on, true can also mean
// that Restore has just rewritten the file.
bool SaveFolder::IsLegal(const std::string& name) const {
    return !_settings.isMd5Verify || ReadVerified(name) || Restore(name);
}

std::optional<SaveDataValues> SaveFolder::Load(const std::string& name) const {
    // The manifest takes this way even with checksums on. Checking it too would make ReadVerified
    // and Load call each other without end.
    if (!IsChecked(name)) return Exists(name) ? Parse(name, ReadPlain(PathOf(name))) : std::nullopt;
    auto json = ReadVerified(name);
    if (!json) json = Restore(name);
    return json ? Parse(name, *json) : std::nullopt;
}

bool SaveFolder::Save(const std::string& name, const SaveDataValues& values) const {
    auto json = WriteJson(values);
    // Stays false when an error ends the write inside Guard.
    bool saved = false;
    Guard([&] { saved = IsChecked(name) ? SaveChecked(name, json) : WritePlain(PathOf(name), json); });
    return saved;
}

std::string SaveFolder::PathOf(const std::string& name) const {
    // With the extension "sav", the name "hero" gives "hero.sav", or "hero.save" when encrypted.
    // The two settings thus use different files, and turning encryption on does not find the plain
    // ones.
    return Paths::Inside(_path, name + "." + _settings.extension + (_settings.isEncrypt ? "e" : ""));
}

std::string SaveFolder::ReadPlain(const std::string& path) const {
    auto text = ReadFile(path);
    if (_settings.isEncrypt) text = EncryptTool::GetAesDecryptAuto(text);
    // Drops line breaks at the end, which would change the checksum. For "{}\r\n" the last other
    // character is at 1, so erasing starts at 2. If there is none, npos + 1 wraps to 0 and the
    // whole text goes.
    return text.erase(text.find_last_not_of("\r\n") + 1);
}

bool SaveFolder::WritePlain(const std::string& path, const std::string& json) const {
    return FilesExtension::WriteStrToTxtFile(path, _settings.isEncrypt ? EncryptTool::GetAesEncryptAuto(json) : json);
}

std::optional<SaveDataValues> SaveFolder::Parse(const std::string& name, const std::string& json) const {
    try {
        if (auto values = ReadRecord(json)) return values;
        Log::Error(FolderTag, "解析存档文件[" + name + "]异常,返回false => Load JsonToObject Error! To Return False.");
    } catch (const JsonError& error) {
        Log::Error(FolderTag,
                   "读取存档文件[" + name +
                       "]失败,返回false => Load JsonToObject Error! To Return False. InfoMsg:" + ErrorText(error));
    }
    return std::nullopt;
}

SaveDataValues SaveFolder::ReadOrEmpty(const std::string& path) const {
    try {
        // Only a text that does not parse counts as an empty manifest. A file error passes
        // through, so a manifest that cannot be read for the moment is not taken for one without
        // entries.
        return ReadRecord(ReadPlain(path)).value_or(SaveDataValues());
    } catch (const JsonError&) {
        return {};
    }
}

// Tests the manifest, the file, the entry and the checksum in turn, so that each failure has its
// own message. Nothing is repaired here; the callers go on to Restore.
std::optional<std::string> SaveFolder::ReadVerified(const std::string& name) const {
    auto manifest = Load(_manifestName);
    if (!manifest) {
        Log::Warning(FolderTag, "验证[" + _manifestName + "]失败,没有找到对应记录的Md5文件,请检查存档文件夹");
    } else if (ReadFile(PathOf(name)).empty()) {
        Log::Warning(FolderTag, "验证失败,没有找到对应的存档文件,请检查存档文件:" + name);
    } else if (!manifest->ContainsKey(name)) {
        Log::Warning(FolderTag, Format("验证失败{0}中没有找到对应的存档文件 {1}的md5, 请检查{0}", _manifestName, name));
    } else if (auto json = ReadPlain(PathOf(name)); Matches(*manifest, name, json)) {
        return json;
    } else {
        Log::Error(FolderTag, "[" + name + "]文件的MD5匹配失败,可能被篡改");
    }
    return std::nullopt;
}

std::optional<std::string> SaveFolder::Restore(const std::string& name) const {
    // A file that was deleted stays deleted.
    if (!Exists(name)) return std::nullopt;
    // Both texts are read before the loops, since SaveChecked overwrites the files they come from.
    auto versions = {ReadPlain(PathOf(name)), ReadPlain(CopyPathOf(name))};
    // The main manifest is tried against both texts before its copy is, and within each the main
    // file comes first.
    for (auto& manifest : {ReadOrEmpty(PathOf(_manifestName)), ReadOrEmpty(CopyPathOf(_manifestName))}) {
        for (auto& json : versions) {
            if (!Matches(manifest, name, json)) continue;
            Log::Warning(FolderTag, "[" + name + "] is restored to what was last saved");
            // Writes all four files again, so that they agree. The text is returned even if this
            // gives false.
            SaveChecked(name, json);
            return json;
        }
    }
    return std::nullopt;
}

// The copy supplies the entries that a damaged manifest has lost.
SaveDataValues SaveFolder::ManifestToUpdate(const std::string& name) const {
    auto manifest = ReadOrEmpty(CopyPathOf(_manifestName));
    try {
        auto current = ReadRecord(ReadPlain(PathOf(_manifestName))).value_or(SaveDataValues());
        // Laid over the copy, so the main manifest wins where both know a file. After a save cut
        // off between the two manifests, this keeps the old checksum, which fits the old main
        // file.
        for (auto& [file, checksum] : current.Datas) manifest.AddValue(file, checksum);
    } catch (const JsonError& error) {
        Log::Error(FolderTag, "对比的MD5文件异常或已损坏,重新写入 [" + name + "] MD5!  InfoMsg:" + Describe(error) +
                                  "/n" + Origin(error));
        // Restore also comes through here, so a Load can set off this callback as well as a Save.
        // It runs before anything is written.
        _onManifestError();
    }
    return manifest;
}

bool SaveFolder::SaveChecked(const std::string& name, const std::string& json) const {
    auto manifest = ManifestToUpdate(name);
    // After a save that failed at its last step, the copy alone is good: it must not be written over yet.
    if (Exists(name) && !Matches(manifest, name, ReadPlain(PathOf(name)))) {
        auto copy = ReadPlain(CopyPathOf(name));
        // Puts the good copy in the main place before the copy is overwritten below. If that
        // fails, the save stops, as going on could destroy the one version that fits the manifest.
        // When neither version matches, there is nothing to keep and the save goes on.
        if (Matches(manifest, name, copy) && !WritePlain(PathOf(name), copy)) return false;
    }
    manifest.AddValue(name, EncryptTool::GetMd5(json));
    auto manifestJson = WriteJson(manifest);
    // The order matters, and && stops at the first failure. Cut off after one or two writes, the
    // main file and main manifest are still the old pair. Cut off after three, the main file is
    // old but the new manifest fits the new copy, and Restore brings back the new values. Writing
    // the main file before its manifest would lose that pairing.
    return WritePlain(CopyPathOf(name), json) && WritePlain(CopyPathOf(_manifestName), manifestJson) &&
           WritePlain(PathOf(_manifestName), manifestJson) && WritePlain(PathOf(name), json);
}

} // namespace Kesto::Kit::SaveData
