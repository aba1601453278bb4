#include "engine/assets/packing/PackVariants.h"
#include "engine/core/Strings.h"
#include "engine/motion/DataReading.h"

namespace Engine {

namespace {

struct LayoutVariant {
    std::string address, layout;
};

std::vector<LayoutVariant> ReadVariants(const Json& source) {
    DataReading::AllowOnly(source, {"address", "layout", "each"});
    if (!source.Has("address") || !source.Has("layout")) throw Error("variants need an 'address' and a 'layout'");
    std::vector<LayoutVariant> variants{{source["address"].AsText(), source["layout"].AsText()}};
    DataReading::EachMember(source["each"], "list", [&](const std::string& name, const Json& words) {
        std::string gap = "{" + name + "}";
        for (auto& [address, layout] : std::exchange(variants, {}))
            for (auto& word : words.As<std::vector<std::string>>())
                variants.push_back({ReplaceAll(address, gap, word), ReplaceAll(layout, gap, word)});
    });
    return variants;
}

} // namespace

void PackVariants(const std::vector<SourceFile>& files, PackageWriter& package) {
    for (auto& file : files) {
        package.Try(file.name, [&] {
            for (auto& [address, layout] : ReadVariants(Json::Parse(file.Read()))) {
                auto made = package.Make(file.name, layout, ".xml", [layout] { return layout; });
                package.Add({address, "layout", made, file.name});
            }
        });
    }
}

} // namespace Engine
