/*
 * Expands a layout template into one layout for each combination of words. ReadVariants fills the
 * gaps in address and layout alike, and PackVariants queues and adds each result.
 */
#include "engine/assets/packing/PackVariants.h"
#include "engine/assets/packing/FigureDrawing.h"
#include "engine/core/Strings.h"
#include "engine/motion/DataReading.h"

namespace Engine {

namespace {

struct LayoutVariant {
    std::string address, layout;
};

// A list is written out, or is that of a figure's skins.
std::vector<std::string> ReadWords(const Json& list, const PackageWriter& package) {
    if (!list.IsText()) return list.As<std::vector<std::string>>();
    std::vector<std::string> words;
    // The symbols are ignored; only the skins' names serve as words.
    for (auto& [skin, symbol] : SkinsOf(list.AsText(), package)) words.push_back(skin);
    return words;
}

std::vector<LayoutVariant> ReadVariants(const Json& source, const PackageWriter& package) {
    DataReading::AllowOnly(source, {"address", "layout", "each"});
    if (!source.Has("address") || !source.Has("layout")) throw Error("variants need an 'address' and a 'layout'");
    // Starts with the template itself, so a file without lists gives one layout.
    std::vector<LayoutVariant> variants{{source["address"].AsText(), source["layout"].AsText()}};
    DataReading::EachMember(source["each"], "list", [&](const std::string& name, const Json& list) {
        std::string gap = "{" + name + "}";
        auto words = ReadWords(list, package);
        // Takes the variants so far and fills one more gap in each. Lists of 2 and 3 words turn 1
        // variant into 2 and then 6. An empty list leaves none.
        for (auto& [address, layout] : std::exchange(variants, {}))
            for (auto& word : words)
                variants.push_back({ReplaceAll(address, gap, word), ReplaceAll(layout, gap, word)});
    });
    return variants;
}

} // namespace

void PackVariants(const std::vector<SourceFile>& files, PackageWriter& package) {
    for (auto& file : files) {
        package.Try(file.name, [&] {
            for (auto& [address, layout] : ReadVariants(Json::Parse(file.Read()), package)) {
                // The text is the recipe, so variants with equal text share one file under their
                // different addresses.
                auto made = package.Make(file.name, layout, ".xml", [layout] { return layout; });
                package.Add({address, "layout", made, file.name});
            }
        });
    }
}

} // namespace Engine
