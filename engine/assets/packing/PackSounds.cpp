/*
 * Makes sound assets from scores and recordings. MakeSounds queues one WAV job for each score in a
 * file and answers the names, which PackSounds adds as assets; loose files use it too.
 */
#include "engine/assets/packing/PackSounds.h"
#include "engine/assets/packing/PackFiles.h"
#include "engine/assets/packing/Synthesiser.h"
#include "engine/core/Format.h"
#include "engine/io/Paths.h"

namespace Engine {

// Part of every recipe: raise it when the synthesiser should play the same score otherwise.
static constexpr int SoundRevision = 2;

bool IsScore(const SourceFile& file) { return file.path.ends_with(".score"); }

std::vector<std::pair<std::string, std::string>> MakeSounds(const SourceFile& file, PackageWriter& package) {
    std::vector<std::pair<std::string, std::string>> sounds;
    for (auto& score : ReadScores(file.Read())) {
        // A score without a name takes that of its file.
        auto name = score.name.empty() ? Paths::Stem(file.path) : score.name;
        // The recipe holds the text of this score alone, so an edit leaves the other sounds of the
        // file as they were.
        auto made = package.Make(Format("{}: {}", file.name, name), Format("sound {} {}", SoundRevision, score.text),
                                 ".wav", [score] { return Synthesise(score)->Encode(AudioFormat::Wav); });
        sounds.emplace_back(name, made);
    }
    return sounds;
}

void PackSounds(const std::vector<SourceFile>& files, PackageWriter& package) {
    for (auto& file : files) {
        package.Try(file.name, [&] {
            if (!IsScore(file)) {
                // Decoded only as a test: a broken recording raises its error here and is not
                // stored.
                AudioClip::Decode(file.Read());
                return PackAsIs({file}, package);
            }
            for (auto& [name, made] : MakeSounds(file, package))
                package.Add({Paths::Join(Paths::Folder(file.address), name), file.kind, made, file.name});
        });
    }
}

} // namespace Engine
