#pragma once
#include "engine/media/AudioClip.h"
#include "engine/render/Texture.h"
#include "foundation/Resource/BaseProvider.h"

// A provider for each resource type. Its result is empty until it has succeeded.
namespace AOT::Resource {

// For a URL that names no file: it fails.
class EmptyProvider : public BaseProvider {
public:
    using BaseProvider::BaseProvider;

private:
    OperationStatus LoadResource() override { return OperationStatus::Failed; }
};

// Reads its file only when somebody asks for the content. If it cannot, the provider has failed after all.
class LazyFileProvider : public BaseProvider {
public:
    using BaseProvider::BaseProvider;

protected:
    const std::string& Content();
    virtual std::string Decode(std::string bytes) const { return bytes; }

private:
    OperationStatus LoadResource() override { return OperationStatus::Succeed; }

    std::string _content;
};

class RawFileProvider : public LazyFileProvider {
public:
    using LazyFileProvider::LazyFileProvider;
    const std::string& Datas() { return Content(); }
};

class TextFileProvider : public LazyFileProvider {
public:
    using LazyFileProvider::LazyFileProvider;
    const std::string& Text() { return Content(); }

    // Without zero-width spaces, and without byte-order marks at its ends.
    static std::string CleanText(std::string_view bytes);

private:
    std::string Decode(std::string bytes) const override { return CleanText(bytes); }
};

// Decodes on a worker thread, so it never ends in its first update.
template <class T> class DecodingProvider : public BaseProvider {
public:
    using BaseProvider::BaseProvider;

protected:
    Held<T> Decoded() const { return _status == OperationStatus::Succeed ? _decoding.Result() : nullptr; }
    OperationStatus DecodeWith(Held<T> (*load)(const std::string& path), std::string_view kind);

private:
    Task<Held<T>> _decoding;
};

class TextureProvider : public DecodingProvider<Texture> {
public:
    using DecodingProvider::DecodingProvider;
    Held<Engine::Texture> Texture() const { return Decoded(); }

    // Without mipmaps. Raises an Error for what is no picture.
    static Held<Engine::Texture> Decode(std::string_view bytes);

private:
    OperationStatus LoadResource() override;
};

class AudioClipProvider : public DecodingProvider<AudioClip> {
public:
    using DecodingProvider::DecodingProvider;
    Held<Engine::AudioClip> AudioClip() const { return Decoded(); }

private:
    OperationStatus LoadResource() override;
};

// Gives the file's full path, if it begins like a video.
class VideoClipProvider : public BaseProvider {
public:
    using BaseProvider::BaseProvider;
    std::string Video() const { return _status == OperationStatus::Succeed ? FullPath() : ""; }

    // By the first 20 bytes.
    static bool IsVideo(std::string head);

private:
    OperationStatus LoadResource() override;
};

} // namespace AOT::Resource
