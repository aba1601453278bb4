#include "foundation/Encrypt/EncryptTool.h"
#include "engine/core/Strings.h"
#include "engine/io/Aes.h"
#include "engine/io/Encoding.h"
#include "engine/io/Hash.h"
#include "engine/io/Random.h"
#include "foundation/Log.h"

namespace AOT::Encrypt::EncryptTool {
namespace {

constexpr int KeyLength = 16;

std::string RandomKey() {
    constexpr std::string_view alphabet = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";
    Random random;
    std::string key(KeyLength, ' ');
    for (char& character : key) character = alphabet[random.Range(0, int(alphabet.size()))];
    return key;
}

} // namespace

std::string GetBase64Encode(std::string_view bytes, bool isUrlSafe) {
    return isUrlSafe ? ToBase64Url(bytes) : ToBase64(bytes);
}

std::string GetBase64DecodeByteArray(std::string_view text) {
    auto bytes = FromBase64(text);
    if (!bytes) throw Error("The text is not base64");
    return *std::move(bytes);
}

std::string GetMd5(std::string_view text) {
    if (text.empty()) return {};
    std::string ascii, digits;
    for (char16_t unit : ToUtf16(text)) ascii += unit < 0x80 ? char(unit) : '?';
    for (unsigned char byte : Hash::Md5(ascii)) digits += Format("{:x}", byte);
    return digits;
}

std::string GetAesEncryptAuto(std::string_view toEncrypt) { return GetAesEncrypt(toEncrypt, RandomKey(), true); }

std::string GetAesDecryptAuto(std::string_view toDecrypt) { return GetAesDecryptBySelf(toDecrypt, KeyLength); }

std::string GetAesEncrypt(std::string_view toEncrypt, std::string_view key, bool isAddKeyInEncryptFirst) {
    if (toEncrypt.empty() || key.empty()) return {};
    try {
        return ToBase64(std::string(isAddKeyInEncryptFirst ? key : "") + Aes::EncryptEcb(toEncrypt, key));
    } catch (const std::exception& error) {
        Log::Error(Format("EncryptAES() isAddKeyInEncryptFirst={} error:{}\n{}", isAddKeyInEncryptFirst, error.what(),
                          Origin(error)));
        return {};
    }
}

std::string GetAesDecryptBySelf(std::string_view toDecrypt, int keyCount) {
    if (toDecrypt.empty()) return {};
    try {
        auto bytes = GetBase64DecodeByteArray(toDecrypt);
        if (bytes.size() < size_t(keyCount)) throw Error("The text is shorter than its key");
        return Aes::DecryptEcb(bytes.substr(keyCount), bytes.substr(0, keyCount));
    } catch (const std::exception& error) {
        // The text holds its own key, so only its length may be shown.
        Log::Error(Format("DecryptAESBySelf() toDecrypt=({} characters) keyCount={} error:{}\n{}", toDecrypt.size(),
                          keyCount, error.what(), Origin(error)));
        return {};
    }
}

} // namespace AOT::Encrypt::EncryptTool
