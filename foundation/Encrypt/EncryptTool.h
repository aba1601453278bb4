#pragma once
#include "foundation/FoundationModule.h"
#include <string>
#include <string_view>

// An empty input always gives an empty result. Any thread may call these.
namespace AOT::Encrypt::EncryptTool {

// The URL-safe form has "-" and "_" for "+" and "/", and no padding.
std::string GetBase64Encode(std::string_view bytes, bool isUrlSafe = false);
// Takes both forms, with or without padding and white space. Raises an Error for anything else.
std::string GetBase64DecodeByteArray(std::string_view text);

// The digest that save-file manifests hold: MD5 of the text with "?" for all that is not ASCII, each byte in hex
// without its leading zero. Sign::ComputeMD5 is the usual form.
std::string GetMd5(std::string_view text);

// Scrambles a text under a fresh key that goes in front of it, so anybody can read it back: it keeps nothing secret.
std::string GetAesEncryptAuto(std::string_view toEncrypt);
std::string GetAesDecryptAuto(std::string_view toDecrypt);

// AES in ECB mode with PKCS#7 padding, as base64. A failure is logged and gives an empty text.
std::string GetAesEncrypt(std::string_view toEncrypt, std::string_view key, bool isAddKeyInEncryptFirst);
// The key is the first `keyCount` bytes.
std::string GetAesDecryptBySelf(std::string_view toDecrypt, int keyCount);

} // namespace AOT::Encrypt::EncryptTool
