/*
 * Keeps a picture in memory until its first Bind, and in the device from then on. Create and
 * Decode leave either plain pixels or a future of premultiplied levels; Upload hands these to the
 * device and drops them. Writes and ToBitmap therefore ask for the handle first, to learn which
 * side holds the picture. Stale flags put off sampling and mipmap work until the next Bind. Living
 * textures are listed under a mutex, so that TextureMemory can count them from another thread.
 */
#include "engine/render/Texture.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/io/OnNextReset.h"
#include "engine/media/Pictures.h"
#include "engine/render/Screen.h"
#include "engine/render/TextureMemory.h"
#include "engine/render/gpu/Context.h"
#include "engine/render/gpu/Pixels.h"
#include "engine/tasks/Background.h"
#include "engine/tasks/MainThread.h"
#include <GLES3/gl3.h>
#include <algorithm>
#include <atomic>
#include <future>
#include <mutex>
#include <set>

namespace Engine {

namespace {

std::atomic<bool> decodesAhead = true;

// What the device gets: a picture whose colours are multiplied by their alpha, and then its mipmaps, if it has any.
using Levels = std::vector<Bitmap>;

// The mutex guards the set and also each texture's _sampling, which Texture::Bytes reads during a
// count.
struct LiveTextures {
    std::mutex mutex;
    std::set<const Texture*> all;
};

LiveTextures& Live() {
    static auto& live = *new LiveTextures;
    return live;
}

// The mipmaps are made here, for before it makes its first one, a software renderer compiles for a tenth of a second.
Levels MakeLevels(Bitmap pixels, bool mipmaps) {
    Levels levels;
    // Multiplied before the mipmaps are made, so that the colours of clear pixels do not bleed
    // into the smaller levels.
    levels.push_back(Premultiplied(std::move(pixels)));
    while (mipmaps && (levels.back().Width() > 1 || levels.back().Height() > 1))
        levels.push_back(NextMipmap(levels.back()));
    return levels;
}

// A damaged picture comes out clear.
Levels DecodeLevels(std::string_view bytes, bool mipmaps) {
    // An exception that got out would be kept in the future and thrown at whoever reads it, such
    // as Upload in the middle of a drawing.
    try {
        return MakeLevels(DecodePicture(bytes), mipmaps);
    } catch (const std::exception& error) {
        EngineLog::Exception(error);
        return {Bitmap(1, 1)};
    }
}

void UploadLevel(int level, const Bitmap& pixels) {
    // Rows of four-byte pixels fit an unpack alignment of 1 as well as 4, so the distance uploads
    // need not set it back.
    glTexImage2D(GL_TEXTURE_2D, level, GL_RGBA8, pixels.Width(), pixels.Height(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 pixels.Bytes());
}

void Apply(Sampling sampling) {
    bool smooth = sampling.filter == FilterMode::Bilinear;
    GLint filter = smooth ? GL_LINEAR : GL_NEAREST;
    GLint wrap = sampling.wrap == WrapMode::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    // Bilinear filtering takes the nearest mipmap and blends within it, not between two. With
    // nearest filtering the mipmaps are not used at all.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                    smooth && sampling.mipmaps ? GL_LINEAR_MIPMAP_NEAREST : filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
}

} // namespace

// Copies of the future share one result, so the texture and a background task may each end before
// the other.
struct Texture::Decoding {
    std::shared_future<Levels> levels;
};

Texture::Texture(int width, int height, Sampling sampling) : _width(width), _height(height), _sampling(sampling) {
    // Checked before the texture is listed: a constructor that throws runs no destructor, and the
    // address would stay in the set.
    if (width < 1 || height < 1) throw Error(Format("A texture cannot be {} x {} pixels", width, height));
    std::lock_guard lock(Live().mutex);
    Live().all.insert(this);
}

Held<Texture> Texture::Create(Bitmap pixels, Sampling sampling) {
    Held<Texture> texture(new Texture(pixels.Width(), pixels.Height(), sampling));
    // On the main thread the costly levels wait for Upload. Another thread makes them at once and
    // stores a future that is already fulfilled.
    if (MainThread::IsCurrent() || !decodesAhead) {
        texture->_pixels = std::move(pixels);
    } else {
        std::promise<Levels> levels;
        levels.set_value(MakeLevels(std::move(pixels), sampling.mipmaps));
        texture->_decoding.reset(new Decoding{levels.get_future().share()});
    }
    return texture;
}

Held<Texture> Texture::Decode(std::string bytes, Sampling sampling) {
    auto size = PngSize(bytes);
    // What is not a PNG is decoded here, so its errors reach the caller. For a PNG the size is
    // known without decoding, and damage found later is logged by DecodeLevels.
    if (!size) return Create(DecodePicture(bytes), sampling);
    // Runs once, on the first thread that asks; others wait for it.
    auto decode = [bytes = std::move(bytes), mipmaps = sampling.mipmaps] { return DecodeLevels(bytes, mipmaps); };
    auto levels = std::async(std::launch::deferred, std::move(decode)).share();
    Held<Texture> texture(new Texture(size->width, size->height, sampling));
    texture->_decoding.reset(new Decoding{levels});
    // Nobody has asked for the levels yet, so the first Upload, ToBitmap or Write decodes them.
    if (!decodesAhead) return texture;
    // Waiting on a deferred future runs the decoding on the waiting thread: a background one for
    // the main thread, else the caller's own.
    if (MainThread::IsCurrent())
        Forget(RunInBackground([levels] { levels.wait(); }));
    else
        levels.wait();
    return texture;
}

Held<Texture> Texture::CreateTarget(int width, int height) {
    return Held<Texture>(new Texture(width, height, {.mipmaps = false}));
}

Held<Texture> Texture::CreateDistanceField(int width, int height) {
    auto texture = CreateTarget(width, height);
    texture->_isDistanceField = true;
    texture->_distances.resize(size_t(width) * height);
    return texture;
}

Texture::~Texture() {
    // These names belong to the graphics context, which must be current when a texture that was
    // bound is destroyed.
    if (_framebuffer) glDeleteFramebuffers(1, &_framebuffer);
    if (_handle) glDeleteTextures(1, &_handle);
    // Waits for a count under way, while the members that it reads still exist.
    std::lock_guard lock(Live().mutex);
    Live().all.erase(this);
}

size_t Texture::Bytes() const {
    size_t bytes = size_t(_width) * _height * (_isDistanceField ? 1 : sizeof(Pixel));
    // Each mipmap has a quarter of the pixels of the one before, and 1 + 1/4 + 1/16 and so on
    // nears 4/3: 300 bytes count as 400.
    return _sampling.mipmaps ? bytes * 4 / 3 : bytes;
}

void Texture::SetSampling(Sampling sampling) {
    {
        // The memory is counted on another thread than this may be.
        std::lock_guard lock(Live().mutex);
        _sampling = sampling;
    }
    // The next Bind passes it to the device. Without a handle the texture has not been drawn, so
    // the screen need not be either.
    _samplingStale = true;
    if (_handle) Screen::Invalidate();
}

void Texture::CheckFit(int width, int height, int x, int y) const {
    // Subtracting from the texture's side cannot overflow once x and y are known not to be
    // negative, as x + width could. In a width of 100, a patch of 30 fits at 70 but not at 71.
    if (x < 0 || y < 0 || width > _width - x || height > _height - y)
        throw Error(
            Format("{} x {} pixels at ({}, {}) do not fit a texture of {} x {}", width, height, x, y, _width, _height));
}

void Texture::WriteDistances(std::span<const uint8_t> patch, int width, int x, int y) {
    // The patch holds one byte a pixel, row after row: 12 bytes with a width of 4 make 3 rows. The
    // width must not be 0.
    int height = int(patch.size()) / width;
    CheckFit(width, height, x, y);
    if (!_handle) {
        for (int row = 0; row < height; ++row)
            std::copy_n(&patch[row * width], width, &_distances[(y + row) * _width + x]);
        return;
    }
    Bind(0);
    // With the usual alignment of 4 the device would read a row of 5 bytes as 8, and slant the
    // patch.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, GL_RED, GL_UNSIGNED_BYTE, patch.data());
    Screen::Invalidate();
}

void Texture::Write(const Bitmap& patch, int x, int y) {
    CheckFit(patch.Width(), patch.Height(), x, y);
    if (!_handle) {
        // Turns a decoding, or a texture without pixels, into a plain bitmap that can be patched.
        if (_pixels.Empty()) _pixels = ToBitmap();
        // Upload prefers a decoding to plain pixels, so the patch would be lost if it stayed.
        _decoding = nullptr;
        _pixels.Paste(patch, x, y);
        return;
    }
    // Does not go through Bind, which might make mipmaps that this patch outdates at once.
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, _handle);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, patch.Width(), patch.Height(), GL_RGBA, GL_UNSIGNED_BYTE,
                    Premultiplied(patch).Bytes());
    _mipmapsStale = true;
    Screen::Invalidate();
}

Bitmap Texture::ToBitmap() {
    Bitmap bitmap;
    if (_handle) {
        bitmap = Bitmap(_width, _height);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, Framebuffer());
        glReadPixels(0, 0, _width, _height, GL_RGBA, GL_UNSIGNED_BYTE, bitmap.Bytes());
    } else if (_decoding) {
        // The first level is the full picture. This waits for the decoding, or runs it here if
        // nobody has started it.
        bitmap = _decoding->levels.get().front();
    } else {
        // Plain pixels have not been multiplied by their alpha, so they leave before the division
        // that the other two sources need.
        return _pixels.Empty() ? Bitmap(_width, _height) : _pixels;
    }
    DivideByAlpha(bitmap);
    return bitmap;
}

void Texture::Upload() {
    // Checked before a handle exists, so after the error the pixels are still in memory and the
    // next Bind raises it again.
    if (std::max(_width, _height) > Context::MaxTextureSide())
        throw Error(Format("The texture '{}' is {} x {} pixels; the device takes no side above {}", Name(), _width,
                           _height, Context::MaxTextureSide()));
    glGenTextures(1, &_handle);
    glBindTexture(GL_TEXTURE_2D, _handle);
    // A driver that learns of mipmaps only after the pixels sets memory aside twice, and copies them.
    Apply(_sampling);
    if (_isDistanceField) {
        // Moved into a local, so the memory is freed once the device has its copy.
        auto distances = std::exchange(_distances, {});
        glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
        return glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, _width, _height, 0, GL_RED, GL_UNSIGNED_BYTE, distances.data());
    }
    Levels made;
    auto decoding = std::exchange(_decoding, nullptr);
    if (!decoding) {
        auto pixels = std::exchange(_pixels, {});
        made = MakeLevels(pixels.Empty() ? Bitmap(_width, _height) : std::move(pixels), _sampling.mipmaps);
    }
    // The reference may point into the future's result, which the local decoding keeps alive until
    // the loop is over.
    auto& levels = decoding ? decoding->levels.get() : made;
    for (int level = 0; auto& pixels : levels) UploadLevel(level++, pixels);
    // A single level lacks its mipmaps, unless it is 1 x 1. Bind makes them if the sampling asks
    // for them, now or after a later SetSampling.
    _mipmapsStale = levels.size() == 1 && std::max(_width, _height) > 1;
}

void Texture::Bind(int unit) {
    // The unit comes first, because Upload binds the new texture to whichever is active.
    glActiveTexture(GL_TEXTURE0 + unit);
    if (!_handle) Upload();
    glBindTexture(GL_TEXTURE_2D, _handle);
    if (std::exchange(_samplingStale, false)) Apply(_sampling);
    // The flag is cleared only when mipmaps are wanted, so it outlasts the time in which they are
    // switched off.
    if (_sampling.mipmaps && std::exchange(_mipmapsStale, false)) glGenerateMipmap(GL_TEXTURE_2D);
}

unsigned Texture::Framebuffer() {
    if (_framebuffer) return _framebuffer;
    // Makes sure that there is a handle to attach. It also leaves the texture bound to unit 0.
    Bind(0);
    glGenFramebuffers(1, &_framebuffer);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, _framebuffer);
    glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _handle, 0);
    return _framebuffer;
}

void Texture::DrawInto() {
    // Making the framebuffer binds it for reading only, so the draw binding is set here each time.
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, Framebuffer());
    glViewport(0, 0, _width, _height);
    // What is drawn next changes the first level, so the Bind that follows must make the mipmaps
    // anew.
    _mipmapsStale = true;
}

void TextureMemory::DecodeWhenDrawn() {
    // Holds until the next reset. Decodings that have already begun go on.
    decodesAhead = false;
    OnNextReset([] { decodesAhead = true; });
}

std::vector<TextureMemory::Entry> TextureMemory::List() {
    std::lock_guard lock(Live().mutex);
    std::vector<Entry> entries;
    for (auto* texture : Live().all) entries.push_back({texture->Name(), texture->Bytes()});
    // The largest come first.
    std::ranges::sort(entries, std::greater(), &Entry::bytes);
    return entries;
}

size_t TextureMemory::Bytes() {
    // Texture::Bytes takes no lock of its own, and must not: this mutex is not recursive.
    std::lock_guard lock(Live().mutex);
    size_t bytes = 0;
    for (auto* texture : Live().all) bytes += texture->Bytes();
    return bytes;
}

} // namespace Engine
