#pragma once
#include "engine/core/Event.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "framework/mvs/ContextItem.h"
#include "kits/savedata/SaveFolder.h"
#include <map>
#include <set>

namespace Kesto::Kit::SaveData {

// A game's local data: small files of keys and values, in a folder for the user and one that all users share.
// An empty file name stands for the default file. A file is read once, and written whole inside the call that saves.
class SaveDataService : public Orbel::Kit::MVS::BaseService {
public:
    // When a save finds that a manifest is no record.
    Event<> OnMd5ManifestFileError;
    // What should have been saved is only in memory.
    Event<> OnSaveFailed;

    SaveDataService();

    // The user's files go into persistentSubPath/game/gameName/userFolderName/defaultFolderName, the shared ones into
    // the same without the user. An empty path stands for the data folder. Forgets what was read.
    void SetSaveDataConfig(const std::string& persistentSubPath, const std::string& gameName, bool isEncrypt = false,
                           bool isMd5Verify = false, const std::string& userFolderName = {},
                           const std::string& defaultFileName = "playerprefs",
                           const std::string& defaultFolderName = "SaveData",
                           const std::string& defaultFileExtensionName = "sav");
    void AddShareFiles(const std::vector<std::string>& fileNames);

    // Numbers, enums, flags and texts are stored as text, all else as JSON. Without `isSave` the value reaches the
    // disk with the file's next save. False when saving failed; the value can still be read until the service ends.
    template <class T>
    bool SetData(const std::string& key, const T& data, const std::string& fileName = {}, bool isSave = true) {
        Record(fileName).AddValue(key, ValueText(data));
        return !isSave || Save(fileName);
    }

    // The default for a file that is missing or refused, and for a value that is missing, empty or does not fit.
    // Only a whole number or a flag that is none raises an Error.
    template <class T> T GetData(const std::string& key, const std::string& fileName = {}, T defaultValue = {}) {
        auto text = GetDataValue(fileName, key);
        if (text.empty()) return defaultValue;
        T value{};
        return ReadValue(text, ValueTypeOf<T>(), &value, key, fileName) ? value : defaultValue;
    }

    // Raises FileError when just now the file cannot be read: whoever finds no value often writes a new one.
    bool Contains(const std::string& key, const std::string& fileName = {});
    // Writes the file as it is held in memory.
    bool Save(const std::string& fileName = {});
    // Checks the file and reads it, in place of what is held in memory.
    bool Load(const std::string& fileName);
    // Whether it matches its checksum; always true while checksums are off. Raises FileError when just now it cannot be
    // read.
    bool GetFileLegalStatus(const std::string& fileName);

    // What stands before the last backslash, else before the last slash; the whole path when it has neither.
    static std::string GetFileDir(const std::string& path);

protected:
    void OnDestroy() override;

private:
    template <class T> static std::string ValueText(const T& data) {
        if constexpr (std::is_same_v<T, bool>)
            return data ? "True" : "False";
        else if constexpr (std::is_enum_v<T>)
            return Format("{}", int64_t(data));
        else if constexpr (std::is_arithmetic_v<T> || std::is_convertible_v<T, std::string_view>)
            return Format("{}", data);
        else if constexpr (requires { *data; })
            return data ? ValueText(*data) : "";
        else
            return WriteJson(data);
    }
    static bool ReadValue(const std::string& text, const ValueType& type, void* value, const std::string& key,
                          const std::string& fileName);

    const std::string& NameOrDefault(const std::string& fileName) const;
    SaveFolder FolderOf(const std::string& name);
    // Null when the file cannot be loaded.
    const SaveDataValues* Loaded(const std::string& fileName);
    // An empty one when the file cannot be loaded.
    SaveDataValues& Record(const std::string& fileName);
    std::string GetDataValue(const std::string& fileName, const std::string& key);
    // A file that just now cannot be read raises FileError.
    bool Read(const std::string& name);
    // Reads a file that could not be read when it was first written to, below what was set since.
    void CatchUp(const std::string& name);

    std::string _folderPath, _shareFolderPath, _defaultFileName = "playerprefs";
    SaveFolder::Settings _settings;
    std::set<std::string> _shareFiles;
    std::map<std::string, SaveDataValues> _cache;
    // The files of which the cache holds only what was set since they could not be read.
    std::set<std::string> _unread;
};

} // namespace Kesto::Kit::SaveData
