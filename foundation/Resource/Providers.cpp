/*
 * Turns a file on the disk into what its resource type hands out. Raw and text files succeed at
 * once and are read when their content is first asked for. Pictures and sounds are decoded by a
 * background task, which LoadResource starts on its first call and polls on the later ones. A
 * video is only judged by its first bytes, and its path is the result.
 */
#include "foundation/Resource/Providers.h"
#include "engine/core/Strings.h"
#include "engine/io/Files.h"
#include "engine/media/Pictures.h"
#include "engine/tasks/Background.h"
#include <algorithm>

namespace AOT::Resource {
namespace {

using namespace std::string_view_literals;

// The farthest look is at head[17] in IsMp4; the longest signature below takes 16 bytes.
constexpr size_t VideoHeadLength = 20;

// The entries with zero bytes need the sv suffix, because a plain literal would end at its first
// zero.
constexpr std::string_view VideoHeaders[] = {
    "RIFF",
    "\x1A\x45\xDF\xA3", // Matroska, WebM
    "FLV\x01",
    "\x30\x26\xB2\x75\x8E\x66\xCF\x11\xA6\xD9\x00\xAA\x00\x62\xCE\x6C"sv, // ASF
    "\x00\x00\x01\xBA"sv,                                                 // MPEG program stream
    "OggS",
    ".RMF",
    "\x47", // MPEG transport stream
    "FWS",
};

// Expects at least 18 bytes, which IsVideo provides. The first four are the big-endian length of
// the first box, so only 20, 24 and 32 pass. A 3gp head is refused when 'i' stands at 16 or 's' at
// 17, as in "isom".
bool IsMp4(std::string_view head) {
    if (!head.starts_with("\0\0\0"sv) || (head[3] != 20 && head[3] != 24 && head[3] != 32)) return false;
    auto box = head.substr(4);
    for (auto known : {"moov", "ftypisom", "ftypmp42", "ftypqt  ", "ftypM4V ", "ftypMSNV"})
        if (box.starts_with(known)) return true;
    return box.starts_with("ftyp3gp") && head[16] != 'i' && head[17] != 's';
}

} // namespace

const std::string& LazyFileProvider::Content() {
    // Emptiness also means "not read yet", so a file without content is read again at each call.
    if (!_content.empty() || _status != OperationStatus::Succeed) return _content;
    if (auto bytes = Files::TryRead(FullPath()))
        _content = Decode(*std::move(bytes));
    else
        _status = OperationStatus::Failed;
    return _content;
}

std::string TextFileProvider::CleanText(std::string_view bytes) {
    auto text = ToCodePoints(bytes);
    std::erase(text, U'\u200B');
    // With nothing but marks the search gives npos, and npos + 1 is 0, so the whole text goes.
    text.erase(text.find_last_not_of(U'\uFEFF') + 1);
    text.erase(0, text.find_first_not_of(U'\uFEFF'));
    return ToUtf8(text);
}

template <class T>
OperationStatus DecodingProvider<T>::DecodeWith(Held<T> (*load)(const std::string& path), std::string_view kind) {
    // The task gets its own copy of the path and no pointer to the provider, so it may outlast it.
    if (!_decoding) _decoding = RunInBackground([load, path = FullPath()] { return load(path); });
    if (!_decoding.Finished()) return OperationStatus::Executing;
    if (_decoding.Succeeded()) return OperationStatus::Succeed;
    // Taking the task out leaves `_decoding` empty, so another call would begin a new decode
    // instead of finding the old error.
    return LoadFailed(kind, ErrorMessage(std::exchange(_decoding, {}).Exception()));
}

Held<Texture> TextureProvider::Decode(std::string_view bytes) {
    return Texture::Create(DecodePicture(bytes), {.mipmaps = false});
}

OperationStatus TextureProvider::LoadResource() {
    return DecodeWith([](auto& path) { return Decode(Files::Read(path)); }, "Texture");
}

OperationStatus AudioClipProvider::LoadResource() { return DecodeWith(AudioClip::Load, "AudioClip"); }

bool VideoClipProvider::IsVideo(std::string head) {
    // Fills a short head with zeros, so the fixed positions in IsMp4 exist even for an empty file.
    head.resize(VideoHeadLength);
    return IsMp4(head) || std::ranges::any_of(VideoHeaders, [&](auto header) { return head.starts_with(header); });
}

OperationStatus VideoClipProvider::LoadResource() {
    try {
        if (IsVideo(Files::Read(FullPath(), 0, VideoHeadLength))) return OperationStatus::Succeed;
        return LoadFailed("VideoClip", "It does not begin like a video");
    } catch (const FileError& error) {
        return LoadFailed("VideoClip", error.what());
    }
}

} // namespace AOT::Resource
