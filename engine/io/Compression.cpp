/*
 * Packs and unpacks byte strings with zlib. Deflate and Inflate each set up a stream, leave the
 * loop to Pump, and release the stream through a Subscription, also when Pump throws.
 */
#include "engine/io/Compression.h"
#include "engine/core/Format.h"
#include "engine/core/Subscription.h"
#define ZLIB_CONST
#include <zlib.h>

namespace Engine {
namespace {

int WindowBits(Wrapping wrapping) {
    // zlib reads the wrapping from this number: with MAX_WBITS at 15, Raw gives -15, Gzip 31 and
    // Zlib 15.
    return wrapping == Wrapping::Raw ? -MAX_WBITS : wrapping == Wrapping::Gzip ? MAX_WBITS + 16 : MAX_WBITS;
}

std::string Pump(z_stream& stream, std::string_view input, size_t limit, int (*step)(z_stream*, int), int flush) {
    // zlib counts its input in an unsigned int, so a larger size would be cut silently.
    if (input.size() > UINT_MAX) throw Error("Too many bytes to pack or unpack at once");
    stream.next_in = reinterpret_cast<const Bytef*>(input.data());
    stream.avail_in = input.size();

    std::string output;
    Bytef piece[32 * 1024];
    for (int result = Z_OK; result != Z_STREAM_END;) {
        stream.next_out = piece;
        stream.avail_out = sizeof piece;
        result = step(&stream, flush);
        // When the input runs out before the stream's end, zlib reports Z_BUF_ERROR and may set no
        // message, hence the fallback text. Empty input to Inflate fails here too.
        if (result != Z_OK && result != Z_STREAM_END)
            throw Error(Format("The compressed bytes are damaged: {}", stream.msg ? stream.msg : "they end too soon"));
        output.append(reinterpret_cast<char*>(piece), sizeof piece - stream.avail_out);
        // Checked after each piece, so the output outgrows the limit by at most 32 KiB before the
        // error.
        if (output.size() > limit) throw Error(Format("The compressed bytes unpack to more than {} bytes", limit));
    }
    return output;
}

} // namespace

std::string Deflate(std::string_view bytes, Wrapping wrapping) {
    z_stream stream{};
    deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, WindowBits(wrapping), 8, Z_DEFAULT_STRATEGY);
    Subscription end([&] { deflateEnd(&stream); });
    // Z_FINISH returns Z_OK while output is still pending, which keeps Pump's loop going until
    // Z_STREAM_END.
    return Pump(stream, bytes, SIZE_MAX, deflate, Z_FINISH);
}

std::string Inflate(std::string_view bytes, Wrapping wrapping, size_t limit) {
    z_stream stream{};
    inflateInit2(&stream, WindowBits(wrapping));
    Subscription end([&] { inflateEnd(&stream); });
    return Pump(stream, bytes, limit, inflate, Z_NO_FLUSH);
}

} // namespace Engine
