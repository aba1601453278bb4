/*
 * Keeps each file's entries in memory as text and exchanges whole records with the disk through a
 * SaveFolder built anew for each access. Reads go through Loaded and writes through Record, and
 * both share _cache, keyed by the resolved file name. A name in _unread has a cache entry that
 * lacks what the file holds; CatchUp merges the two before the record is saved or relied on. Typed
 * values are parsed from the text only when they are asked for, in ReadValue. SetSaveDataConfig
 * empties both collections, so values not yet saved are lost by it.
 */
#include "kits/savedata/SaveDataService.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "engine/io/Application.h"
#include "engine/io/Paths.h"
#include "foundation/Log.h"

namespace Kesto::Kit::SaveData {
namespace {

constexpr auto Tag = "SaveDataService";
constexpr auto Manifest = "manifest";
constexpr auto ShareManifest = "share_manifest";

// Whether it is an object or a list whose brackets pair up.
bool IsJsonStringBasic(std::string_view text) {
    text = Trim(text);
    if (!(text.starts_with('{') && text.ends_with('}')) && !(text.starts_with('[') && text.ends_with(']')))
        return false;
    // Brackets inside strings must not count: a text such as {"words":"a } b"} is still balanced.
    int braces = 0, brackets = 0;
    bool inString = false;
    for (size_t i = 0; i < text.size(); i++) {
        if (text[i] == '"') inString = !inString;
        if (inString) {
            // Skips the escaped character, so that \" does not end the string.
            if (text[i] == '\\') i++;
            continue;
        }
        braces += (text[i] == '{') - (text[i] == '}');
        brackets += (text[i] == '[') - (text[i] == ']');
        // Catches a closer that comes too early: {}}{{} has equal totals but drops to -1 at its
        // third character.
        if (braces < 0 || brackets < 0) return false;
    }
    return braces == 0 && brackets == 0;
}

bool ReadFlag(const std::string& text, const std::string& key) {
    if (EqualsIgnoringCase(Trim(text), "True")) return true;
    if (EqualsIgnoringCase(Trim(text), "False")) return false;
    throw Error("The saved value of [" + key + "] is no flag");
}

// Fails both for text that is no whole number and for a number that the target type cannot hold.
// The error goes through GetData to its caller.
void ReadWholeNumber(const std::string& text, const ValueType& type, void* value, const std::string& key) {
    auto number = ParseInt64(text);
    if (!number || !WriteInteger(type, value, *number))
        throw Error("The saved value of [" + key + "] is no whole number of this size");
}

bool ReadFraction(const std::string& text, const ValueType& type, void* value, const std::string& key,
                  const std::string& fileName) {
    auto number = ParseDouble(text);
    if (number)
        Json(*number).ReadInto(type, value, JsonRules::Lenient);
    else
        Log::Warning(Tag,
                     Format("[{}] GetKeyTypeError Return default fot T, FormatException: Input string was not in a "
                            "correct format {}",
                            key, fileName));
    return number.has_value();
}

bool ReadRecord(const std::string& text, const ValueType& type, void* value, const std::string& key,
                const std::string& fileName) {
    if (!IsJsonStringBasic(text)) {
        Log::Error(Tag, "[" + key + "] GetKeyTypeError:读取了非json格式的字符串 " + text);
        return false;
    }
    // A failed parse may leave the value half filled. That does no harm, because GetData returns
    // its default when this yields false.
    try {
        ReadJson(text, type, value, JsonRules::Lenient);
        return true;
    } catch (const JsonError& error) {
        Log::Error(Tag, Format("[{}][{}] GetDataError Return default fot T, JsonReaderException:{}", fileName, key,
                               ErrorText(error)));
        return false;
    }
}

} // namespace

// Copying _folderPath is sound because it is declared before _shareFolderPath and so is
// initialized first.
SaveDataService::SaveDataService() : _folderPath(Application::DataFolder()), _shareFolderPath(_folderPath) {}

void SaveDataService::SetSaveDataConfig(const std::string& persistentSubPath, const std::string& gameName,
                                        bool isEncrypt, bool isMd5Verify, const std::string& userFolderName,
                                        const std::string& defaultFileName, const std::string& defaultFolderName,
                                        const std::string& defaultFileExtensionName) {
    auto root = persistentSubPath.empty() ? Application::DataFolder() : persistentSubPath;
    auto gameFolder = Paths::Join("game", gameName);
    _folderPath = Paths::Inside(root, Paths::Join(Paths::Join(gameFolder, userFolderName), defaultFolderName));
    _shareFolderPath = Paths::Inside(root, Paths::Join(gameFolder, defaultFolderName));
    _defaultFileName = defaultFileName;
    // Has to be set before the FolderOf calls below, which hand these settings to each SaveFolder.
    _settings = {defaultFileExtensionName, isEncrypt, isMd5Verify};
    // Records are keyed by name alone, so entries from the old folder would otherwise pass for
    // files of the new one.
    _cache.clear();
    _unread.clear();

    FolderOf(Manifest).Create();
    FolderOf(ShareManifest).Create();
    FolderOf(_defaultFileName).CreateEmptyFile(_defaultFileName);
}

// Call this before the files are first used: a record already cached from the user's folder stays
// cached, and its next save would go to the shared folder.
void SaveDataService::AddShareFiles(const std::vector<std::string>& fileNames) {
    _shareFiles.insert(fileNames.begin(), fileNames.end());
}

bool SaveDataService::Contains(const std::string& key, const std::string& fileName) {
    auto& name = NameOrDefault(fileName);
    // Not guarded, unlike in Loaded, so that an unreadable file raises instead of looking like a
    // missing key.
    CatchUp(name);
    return (_cache.contains(name) || Read(name)) && _cache[name].ContainsKey(key);
}

bool SaveDataService::Save(const std::string& fileName) {
    auto& name = NameOrDefault(fileName);
    if (!_cache.contains(name)) return false;
    // Catching up comes first because the file is written whole; without it, entries that exist
    // only on disk would be lost. If the file still cannot be read, nothing is written and the
    // save counts as failed.
    bool isSaved = Guard([&] { CatchUp(name); }) && FolderOf(name).Save(name, _cache[name]);
    if (!isSaved) OnSaveFailed();
    return isSaved;
}

bool SaveDataService::Load(const std::string& fileName) {
    bool isRead = false;
    // When the read raises or finds no record, the cached entry stays as it was.
    Guard([&] { isRead = Read(NameOrDefault(fileName)); });
    return isRead;
}

bool SaveDataService::GetFileLegalStatus(const std::string& fileName) {
    auto& name = NameOrDefault(fileName);
    return FolderOf(name).IsLegal(name);
}

void SaveDataService::OnDestroy() {
    // Nothing is written here, so values set without saving end with the service.
    _cache.clear();
    OnMd5ManifestFileError.Clear();
    OnSaveFailed.Clear();
}

bool SaveDataService::ReadValue(const std::string& text, const ValueType& type, void* value, const std::string& key,
                                const std::string& fileName) {
    using enum ValueType::Kind;
    switch (type.kind) {
    case Bool: *static_cast<bool*>(value) = ReadFlag(text, key); return true;
    case Integer:
    case Enum: ReadWholeNumber(text, type, value, key); return true;
    case Real: return ReadFraction(text, type, value, key, fileName);
    case Text: *static_cast<std::string*>(value) = text; return true;
    // Parses into the contained element. An empty optional is stored as empty text, which GetData
    // answers with its default before it gets here.
    case Optional: return ReadValue(text, type.element(), type.at(value, 0), key, fileName);
    default: return ReadRecord(text, type, value, key, fileName);
    }
}

// Returns a reference to the argument or to the member, so the argument must outlive its use.
const std::string& SaveDataService::NameOrDefault(const std::string& fileName) const {
    return fileName.empty() ? _defaultFileName : fileName;
}

SaveFolder SaveDataService::FolderOf(const std::string& name) {
    // The shared manifest is not in _shareFiles but must still resolve to the shared folder, since
    // SetSaveDataConfig asks for it by name.
    bool shared = name == ShareManifest || _shareFiles.contains(name);
    return {shared ? _shareFolderPath : _folderPath, shared ? ShareManifest : Manifest, _settings,
            [this] { OnMd5ManifestFileError(); }};
}

const SaveDataValues* SaveDataService::Loaded(const std::string& fileName) {
    auto& name = NameOrDefault(fileName);
    // If the file is still unreadable, the values set since then are served from the cache.
    Guard([&] { CatchUp(name); });
    return _cache.contains(name) || Load(name) ? &_cache[name] : nullptr;
}

SaveDataValues& SaveDataService::Record(const std::string& fileName) {
    auto& name = NameOrDefault(fileName);
    // Marks an existing file as not yet read before its empty cache entry is created. Otherwise a
    // first write of one key would later replace the file's other entries.
    if (!_cache.contains(name) && FolderOf(name).Exists(name)) _unread.insert(name);
    Guard([&] { CatchUp(name); });
    return _cache[name];
}

bool SaveDataService::Read(const std::string& name) {
    auto record = FolderOf(name).Load(name);
    if (!record) return false;
    _cache[name] = *std::move(record);
    _unread.erase(name);
    return true;
}

void SaveDataService::CatchUp(const std::string& name) {
    if (!_unread.contains(name)) return;
    // May raise, and does so before anything changes, so the mark and the pending values survive
    // for the next attempt. A missing or refused file counts as empty.
    auto record = FolderOf(name).Load(name).value_or(SaveDataValues());
    // Pending values go on top of the file's: kept=1, changed=1 on disk and changed=2 in memory
    // give kept=1, changed=2.
    for (auto& [key, value] : _cache[name].Datas) record.AddValue(key, value);
    _cache[name] = std::move(record);
    _unread.erase(name);
}

std::string SaveDataService::GetDataValue(const std::string& fileName, const std::string& key) {
    auto* record = Loaded(fileName);
    return record ? record->GetValue(key) : "";
}

std::string SaveDataService::GetFileDir(const std::string& path) {
    // Without a separator rfind gives npos, and substr then returns the whole path. With both
    // kinds the backslash decides: a/b\c gives a/b.
    return path.substr(0, path.rfind(path.contains('\\') ? '\\' : '/'));
}

} // namespace Kesto::Kit::SaveData
