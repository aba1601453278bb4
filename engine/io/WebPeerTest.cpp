#include "engine/core/Error.h"
#include "engine/core/Format.h"
#include "engine/core/Subscription.h"
#include "engine/io/Web.h"
#include <csignal>
#include <gmock/gmock.h>
#include <netinet/in.h>
#include <openssl/ssl.h>
#include <thread>

namespace Engine {
namespace {

void ShakeHandsWithOwnCertificate(int connection) {
    auto* key = EVP_EC_gen("P-256");
    auto* certificate = X509_new();
    auto* name = X509_get_subject_name(certificate);
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const uint8_t*>("127.0.0.1"), -1, -1, 0);
    X509_set_issuer_name(certificate, name);
    X509_gmtime_adj(X509_getm_notBefore(certificate), -3600);
    X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
    X509_set_pubkey(certificate, key);
    X509_sign(certificate, key, EVP_sha256());

    auto* context = SSL_CTX_new(TLS_server_method());
    auto* session = SSL_new(context);
    SSL_use_certificate(session, certificate);
    SSL_use_PrivateKey(session, key);
    SSL_set_fd(session, connection);
    SSL_accept(session);

    SSL_free(session);
    SSL_CTX_free(context);
    X509_free(certificate);
    EVP_PKEY_free(key);
}

// Sends a request to a bare socket, for what no proper server would do.
WebResponse Ask(std::string_view scheme, std::function<void(int connection)> answer) {
    std::signal(SIGPIPE, SIG_IGN);
    int listener = socket(AF_INET, SOCK_STREAM, 0);
    Subscription closeListener([&] { close(listener); });
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    if (bind(listener, reinterpret_cast<sockaddr*>(&address), size) || listen(listener, 1)) throw Error("No port");
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
    std::jthread server([&] {
        int connection = accept(listener, nullptr, nullptr);
        answer(connection);
        close(connection);
    });
    auto response = Web::SendAndWait({Format("{}://127.0.0.1:{}/", scheme, ntohs(address.sin_port))});
    shutdown(listener, SHUT_RDWR);
    return response;
}

TEST(WebPeerTest, ACertificateThatNobodyVouchesForIsRefused) {
    auto response = Ask("https", ShakeHandsWithOwnCertificate);
    EXPECT_EQ(response.result, WebResult::ConnectionError);
    EXPECT_THAT(response.error, testing::HasSubstr("peer certificate"));
}

TEST(WebPeerTest, GarbageOrNothingIsAFailureWithAReason) {
    for (std::string_view bytes :
         {"", "\xFF\x01 no protocol at all\r\n\r\n", "HTTP/1.1 abc\r\n\r\n", "HTTP/1.1 200 OK\r\nContent-Le",
          "HTTP/1.1 100 Continue\r\n\r\n", "HTTP/1.1 099 Odd\r\n\r\n", "HTTP/1.1 200 OK\r\nContent-Length: -5\r\n\r\n",
          "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\nzz\r\n",
          "HTTP/1.1 302 Found\r\nLocation: file:///etc/hostname\r\n\r\n"}) {
        auto response = Ask("http", [&](int connection) {
            char request[4096];
            recv(connection, request, sizeof request, 0);
            send(connection, bytes.data(), bytes.size(), 0);
        });
        EXPECT_FALSE(response.Ok()) << bytes;
        EXPECT_NE(response.error, "") << bytes;
    }
}

} // namespace
} // namespace Engine
