/*
 * Encrypts and decrypts byte strings with AES through OpenSSL's EVP interface. Each public
 * function builds one Cipher, runs it over the whole input and lets it go. In GCM the order of
 * calls matters: Tag has a value after Run, while ExpectTag must come before Run, whose final step
 * compares the tags.
 */
#include "engine/io/Aes.h"
#include "engine/core/Format.h"
#include "engine/io/Random.h"
#include <openssl/evp.h>

namespace Engine::Aes {
namespace {

constexpr size_t NonceSize = 12, TagSize = 16, BlockSize = 16;

enum Direction { Decrypt, Encrypt };

const unsigned char* Raw(std::string_view bytes) { return reinterpret_cast<const unsigned char*>(bytes.data()); }

class Cipher {
public:
    Cipher(std::string_view mode, Direction direction, std::string_view key, std::string_view nonce = {}) {
        // The key's length picks the cipher: 16 bytes give "aes-128-ecb", while 5 give
        // "aes-40-ecb", which OpenSSL does not know, so the lookup returns null.
        auto* kind = EVP_get_cipherbyname(Format("aes-{}-{}", key.size() * 8, mode).c_str());
        if (!kind || !EVP_CipherInit(_context.get(), kind, Raw(key), Raw(nonce), direction))
            throw Error(Format("An AES key has 16, 24 or 32 bytes, not {}", key.size()));
    }

    std::string Run(std::string_view input) {
        // Padding can add a whole block: 16 bytes of ECB plaintext become 32. The resize below
        // cuts off the room that was not used.
        std::string output(input.size() + BlockSize, '\0');
        auto* start = reinterpret_cast<unsigned char*>(output.data());
        int size = 0, lastSize = 0;
        bool done = (input.empty() || EVP_CipherUpdate(_context.get(), start, &size, Raw(input), input.size())) &&
                    EVP_CipherFinal_ex(_context.get(), start + size, &lastSize);
        if (!done) throw Error("The bytes are damaged, or were encrypted under another key");
        output.resize(size + lastSize);
        return output;
    }

    std::string Tag() {
        std::string tag(TagSize, '\0');
        EVP_CIPHER_CTX_ctrl(_context.get(), EVP_CTRL_GCM_GET_TAG, TagSize, tag.data());
        return tag;
    }

    void ExpectTag(std::string tag) { EVP_CIPHER_CTX_ctrl(_context.get(), EVP_CTRL_GCM_SET_TAG, TagSize, tag.data()); }

private:
    std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> _context{EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free};
};

} // namespace

std::string EncryptEcb(std::string_view plain, std::string_view key) { return Cipher("ecb", Encrypt, key).Run(plain); }

std::string DecryptEcb(std::string_view cipher, std::string_view key) {
    return Cipher("ecb", Decrypt, key).Run(cipher);
}

std::string Seal(std::string_view plain, std::string_view key) {
    auto nonce = SecureRandomBytes(NonceSize);
    Cipher cipher("gcm", Encrypt, key, nonce);
    auto encrypted = cipher.Run(plain);
    // The result is 12 bytes of nonce, 16 of tag, then ciphertext as long as the plaintext:
    // "secret" gives 34 bytes.
    return nonce + cipher.Tag() + encrypted;
}

std::string Open(std::string_view sealed, std::string_view key) {
    // Exactly 28 bytes pass, for they hold an empty plaintext.
    if (sealed.size() < NonceSize + TagSize) throw Error("The sealed bytes are cut short");
    Cipher cipher("gcm", Decrypt, key, sealed.substr(0, NonceSize));
    cipher.ExpectTag(std::string(sealed.substr(NonceSize, TagSize)));
    return cipher.Run(sealed.substr(NonceSize + TagSize));
}

} // namespace Engine::Aes
