#pragma once
#include "engine/core/OrderedMap.h"
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

using UrlParameters = OrderedMap<std::string, std::string>;

// The parts of an absolute URL. Scheme and host are in lower case; the others stand as they were written.
struct Url {
    std::string scheme;
    std::string host;
    // 0 when none is given.
    int port = 0;
    // At least "/".
    std::string path;
    std::string query;
    std::string fragment;

    // None unless the text begins "scheme://" and, but for "file", names a host.
    static std::optional<Url> Parse(std::string_view text);

    // http or https.
    bool IsWeb() const;
    // Whether the host is this device itself.
    bool IsLoopback() const;
    // The path's last piece, decoded. It came from outside: see Paths::Inside.
    std::string FileName() const;
    // All before the "?": what a log may show, for a query may hold a token.
    static std::string WithoutQuery(std::string_view url);

    enum class Hex { Upper, Lower };
    // Percent-encodes everything but letters, digits and "-._~".
    static std::string Encode(std::string_view text, Hex digits = Hex::Upper);
    // Leaves a stray "%" as it is.
    static std::string Decode(std::string_view text);
    // Encodes only what cannot stand in a URL: spaces, control characters and all outside ASCII.
    static std::string Escape(std::string_view url);

    // "a=1&b=x%20y", for a query or a form. Reading takes "+" as a space, and the last of equal keys.
    static std::string WriteQuery(const UrlParameters& parameters, Hex digits = Hex::Upper);
    static UrlParameters ReadQuery(std::string_view query);
};

} // namespace Engine
