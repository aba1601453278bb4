/*
 * Merges the text files of each subfolder into one table. The first loop gathers rows by table
 * name, and the second queues a JSON file for each table and adds it as an asset.
 */
#include "engine/assets/packing/PackTexts.h"
#include "engine/core/Format.h"
#include "engine/io/Paths.h"

namespace Engine {
namespace {

struct TextTable {
    Json::Array rows;
    // The file in which each key was first seen, for the message about a duplicate. It belongs to
    // one table, so two tables may use the same key.
    std::map<std::string, std::string> fileOfKey;

    void Add(const SourceFile& file) {
        Json texts = Json::Parse(file.Read());
        for (auto& [key, languages] : texts.Members()) {
            // When the key exists, emplace changes nothing and answers the old entry, which still
            // names the earlier file.
            auto [first, isNew] = fileOfKey.emplace(key, file.name);
            if (!isNew) throw Error(Format("The text {} is also in {}", key, first->second));
            Json::Array pairs;
            for (auto& [code, text] : languages.Members()) pairs.push_back(Json::Array{code, text.AsText()});
            rows.push_back(Json::Object{{"Key", key}, {"langs", std::move(pairs)}});
        }
    }
};

} // namespace

void PackTexts(const std::vector<SourceFile>& files, PackageWriter& package) {
    std::map<std::string, TextTable> tables;
    for (auto& file : files) {
        package.Try(file.name, [&] {
            auto name = Paths::Folder(file.subpath);
            if (name.empty()) throw Error("A file of texts must lie in a folder that is named after its table");
            tables[name].Add(file);
        });
    }
    for (auto& [name, table] : tables) {
        auto source = Format("{}/texts/{}", package.Package(), name);
        auto json = Json(table.rows).Write();
        // The finished JSON is its own recipe, so the file is new exactly when the table's text
        // differs.
        auto file = package.Make(source, json, ".json", [json] { return json; });
        package.Try(source, [&] { package.Add({name, "table", file, source}); });
    }
}

} // namespace Engine
