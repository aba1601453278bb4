/*
 * Ties a version to the exact text of its manifest, and a packed file to its size and checksum.
 * Read computes the version from the text again before it parses, so a changed text is refused
 * before a field of it is used.
 */
#include "engine/assets/Manifest.h"
#include "engine/core/Format.h"
#include "engine/io/Encoding.h"
#include "engine/io/Hash.h"
#include "engine/io/Paths.h"

namespace Engine {

static constexpr size_t VersionLength = 16;

std::string PackedFile::ChecksumOf(std::string_view bytes) { return ToHex(Hash::Sha256(bytes)); }

void PackedFile::Verify(std::string_view bytes) const {
    // The size comes first: it costs nothing to compare, and a file that was cut short gets a
    // message that says so.
    if (int64_t(bytes.size()) != size) throw Error(Format("{} has {} bytes instead of {}", name, bytes.size(), size));
    if (ChecksumOf(bytes) != checksum) throw Error(Format("{} has a wrong checksum", name));
}

std::string Manifest::VersionOf(std::string_view text) { return PackedFile::ChecksumOf(text).substr(0, VersionLength); }

std::string Manifest::FileName(std::string_view version) {
    // With these digits alone a version can hold no slash or dot when it becomes a file name.
    if (version.size() != VersionLength || version.find_first_not_of("0123456789abcdef") != version.npos)
        throw Error(Format("'{}' is no package version", version));
    return Format("{}.manifest", version);
}

Manifest Manifest::Read(std::string_view text, std::string_view version) {
    if (VersionOf(text) != version) throw Error(Format("The manifest of version {} is damaged", version));
    auto manifest = ReadJson<Manifest>(text);
    for (auto& file : manifest.files)
        if (!Paths::StaysInside(file.name) || file.name.contains('/') || file.name == ".")
            throw Error(Format("The manifest names a file outside its package: {}", file.name));
    return manifest;
}

} // namespace Engine
