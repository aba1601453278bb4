#pragma once
#include "kits/savedata/SaveDataValues.h"
#include <functional>
#include <optional>

namespace Kesto::Kit::SaveData {

// One folder of save files on the disk, with the manifest of their checksums.
//
// A file and its manifest entry cannot be replaced in one step. So while checksums are on, files and manifest each
// have a copy, ".bak", and a save writes the copies first: wherever it is cut off, some version of the file matches
// some version of the manifest. The same copies bring back a file or a manifest that was damaged later.
class SaveFolder {
public:
    struct Settings {
        std::string extension = "sav";
        bool isEncrypt = false;
        bool isMd5Verify = false;
    };

    // `onManifestError` is called when a save finds that the manifest is no record.
    SaveFolder(std::string path, std::string manifestName, Settings settings, std::function<void()> onManifestError);

    // Makes the folder, and an empty manifest if one is needed. A failure is logged.
    void Create() const;
    // Without a manifest entry; nothing happens when the file is there.
    void CreateEmptyFile(const std::string& name) const;
    bool Exists(const std::string& name) const;

    // What is wrong with a file is logged, and put right from the copies if they allow it. One that just now cannot be
    // read raises FileError.
    bool IsLegal(const std::string& name) const;
    std::optional<SaveDataValues> Load(const std::string& name) const;
    // A failure is logged and gives false; the folder then holds the old values or the new ones.
    bool Save(const std::string& name, const SaveDataValues& values) const;

private:
    std::string PathOf(const std::string& name) const;
    std::string CopyPathOf(const std::string& name) const { return PathOf(name) + ".bak"; }
    bool IsChecked(const std::string& name) const { return _settings.isMd5Verify && name != _manifestName; }

    std::string ReadPlain(const std::string& path) const;
    bool WritePlain(const std::string& path, const std::string& json) const;
    std::optional<SaveDataValues> Parse(const std::string& name, const std::string& json) const;
    SaveDataValues ReadOrEmpty(const std::string& path) const;

    std::optional<std::string> ReadVerified(const std::string& name) const;
    std::optional<std::string> Restore(const std::string& name) const;
    SaveDataValues ManifestToUpdate(const std::string& name) const;
    bool SaveChecked(const std::string& name, const std::string& json) const;

    std::string _path, _manifestName;
    Settings _settings;
    std::function<void()> _onManifestError;
};

} // namespace Kesto::Kit::SaveData
