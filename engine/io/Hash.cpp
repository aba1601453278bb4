/*
 * Computes MD5, SHA-256 and CRC-32. Both digests go through a short-lived Digest: its constructor
 * picks the algorithm, Add or AddFile feeds it and Finish ends it. Crc32 needs no object, as the
 * number passed in and out is its whole state.
 */
#include "engine/io/Hash.h"
#include "engine/io/Files.h"
#include <memory>
#include <openssl/evp.h>
#include <zlib.h>

namespace Engine::Hash {
namespace {

class Digest {
public:
    explicit Digest(const EVP_MD* kind) {
        if (!EVP_DigestInit(_context.get(), kind)) throw Error("The system does not offer this digest");
    }

    Digest& Add(std::string_view bytes) {
        EVP_DigestUpdate(_context.get(), bytes.data(), bytes.size());
        return *this;
    }

    Digest& AddFile(const std::string& path) {
        Files::ReadPieces(path, [this](std::string_view piece) { Add(piece); });
        return *this;
    }

    std::string Finish() {
        unsigned char bytes[EVP_MAX_MD_SIZE];
        unsigned size = 0;
        // Sets size to the true length, 16 bytes for MD5 and 32 for SHA-256, so the rest of the
        // buffer stays behind.
        EVP_DigestFinal(_context.get(), bytes, &size);
        return {bytes, bytes + size};
    }

private:
    std::unique_ptr<EVP_MD_CTX, void (*)(EVP_MD_CTX*)> _context{EVP_MD_CTX_new(), EVP_MD_CTX_free};
};

} // namespace

std::string Md5(std::string_view bytes) { return Digest(EVP_md5()).Add(bytes).Finish(); }

std::string Sha256(std::string_view bytes) { return Digest(EVP_sha256()).Add(bytes).Finish(); }

uint32_t Crc32(std::string_view bytes, uint32_t soFar) {
    // An empty view may hold a null pointer, for which zlib answers 0, and the sum so far would be
    // lost.
    return bytes.empty() ? soFar : crc32_z(soFar, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size());
}

std::string Md5OfFile(const std::string& path) { return Digest(EVP_md5()).AddFile(path).Finish(); }

std::string Sha256OfFile(const std::string& path) { return Digest(EVP_sha256()).AddFile(path).Finish(); }

} // namespace Engine::Hash
