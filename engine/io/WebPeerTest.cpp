/*
 * Tests the web client against a bare socket server that breaks off, sends garbage or shows a
 * certificate of its own making. BareServer runs a given function for each connection on a thread
 * of its own, and Ask sends it a blocking request. For TLS, GreetWithOwnCertificate plays the
 * server's part, and the replaced X509_verify_cert lets a test decide whether the client's check
 * accepts that certificate. The two meet in one global pointer, so the tests run one such
 * handshake at a time.
 */
#include "engine/core/Error.h"
#include "engine/core/Format.h"
#include "engine/io/Web.h"
#include <csignal>
#include <dlfcn.h>
#include <gmock/gmock.h>
#include <latch>
#include <netinet/in.h>
#include <openssl/ssl.h>
#include <thread>

namespace {

// What this machine trusts besides its own roots.
std::atomic<X509*> trusted = nullptr;

} // namespace

// Stands before OpenSSL's own.
extern "C" [[gnu::visibility("default")]] int X509_verify_cert(X509_STORE_CTX* check) {
    if (trusted) X509_STORE_add_cert(X509_STORE_CTX_get0_store(check), trusted);
    // RTLD_NEXT looks past this definition to the library's own; an ordinary lookup of the name
    // could find this function again and recurse.
    static auto* verify = reinterpret_cast<int (*)(X509_STORE_CTX*)>(dlsym(RTLD_NEXT, "X509_verify_cert"));
    return verify(check);
}

namespace Engine {
namespace {

void GreetWithOwnCertificate(int connection, bool isTrusted) {
    auto* key = EVP_EC_gen("P-256");
    auto* certificate = X509_new();
    auto* name = X509_get_subject_name(certificate);
    // The name stands in the DER as plain bytes, where the handler test looks for it.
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
    // Must be set before SSL_accept, during which the client checks the certificate.
    if (isTrusted) trusted = certificate;
    char request[4096];
    std::string_view reply = "HTTP/1.1 200 OK\r\nContent-Length: 7\r\n\r\nwelcome";
    if (SSL_accept(session) == 1 && SSL_read(session, request, sizeof request) > 0)
        SSL_write(session, reply.data(), reply.size());
    // Cleared before X509_free below, so that no later check is handed a freed certificate.
    trusted = nullptr;

    SSL_free(session);
    SSL_CTX_free(context);
    X509_free(certificate);
    EVP_PKEY_free(key);
}

// For what no proper server would do. Each connection is answered on a thread of its own, and then closed.
class BareServer {
public:
    explicit BareServer(std::function<void(int connection)> answer) {
        // Writing to a connection that the client has closed would otherwise end the whole
        // process.
        std::signal(SIGPIPE, SIG_IGN);
        socklen_t size = sizeof _address;
        auto* address = reinterpret_cast<sockaddr*>(&_address);
        // The port in the address is still 0, so bind picks a free one and getsockname reads back
        // which.
        if (bind(_listener, address, size) || listen(_listener, 16)) throw Error("No port");
        getsockname(_listener, address, &size);
        _acceptor = std::thread([this, answer] {
            for (int connection; (connection = accept(_listener, nullptr, nullptr)) >= 0;) {
                _connections.push_back(connection);
                _answerers.emplace_back([answer, connection] {
                    answer(connection);
                    shutdown(connection, SHUT_RDWR);
                });
            }
        });
    }

    // The order matters. Shutting the listener down ends accept, and after the join neither vector
    // grows any more. Shutting the connections down wakes answerers that wait in recv, clear()
    // joins them, and only then are the descriptors closed, so that no thread uses a number that
    // has been given out anew.
    ~BareServer() {
        shutdown(_listener, SHUT_RDWR);
        _acceptor.join();
        for (int connection : _connections) shutdown(connection, SHUT_RDWR);
        _answerers.clear();
        for (int connection : _connections) close(connection);
        close(_listener);
    }

    WebResponse Ask(std::string_view scheme, std::shared_ptr<CertificateHandler> handler = nullptr) const {
        return Web::SendAndWait({.url = Format("{}://127.0.0.1:{}/", scheme, ntohs(_address.sin_port)),
                                 .certificateHandler = std::move(handler)});
    }

private:
    int _listener = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in _address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    std::vector<int> _connections;
    std::vector<std::jthread> _answerers;
    std::thread _acceptor;
};

void AwaitRequest(int connection) {
    char request[4096];
    recv(connection, request, sizeof request, 0);
}

// Ten requests at once need ten connections, because the latch keeps back every reply until all
// have arrived. The server then closes each at its next use without an answer, so the last request
// has to get past the idle ones that the client kept.
TEST(WebPeerTest, ARequestGetsPastTheConnectionsThatDiedInAPause) {
    constexpr int AtOnce = 10;
    std::latch allHaveCome(AtOnce);
    BareServer server([&](int connection) {
        AwaitRequest(connection);
        if (!allHaveCome.try_wait()) allHaveCome.arrive_and_wait();
        std::string_view reply = "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n";
        send(connection, reply.data(), reply.size(), 0);
        // The connection looks alive until it is used again.
        AwaitRequest(connection);
    });
    std::vector<std::jthread> burst;
    for (int count = 0; count < AtOnce; ++count) burst.emplace_back([&] { EXPECT_EQ(server.Ask("http").error, ""); });
    burst.clear();
    EXPECT_EQ(server.Ask("http").error, "");
}

struct MockCertificateHandler : CertificateHandler {
    MOCK_METHOD(bool, ValidateCertificate, (std::string_view), (override));
};

TEST(WebPeerTest, ACertificateThatNobodyVouchesForIsRefusedWithoutAskingTheHandler) {
    // A strict mock with no expectation fails the test on any call.
    auto handler = std::make_shared<testing::StrictMock<MockCertificateHandler>>();
    BareServer server([](int connection) { GreetWithOwnCertificate(connection, false); });
    auto response = server.Ask("https", handler);
    EXPECT_EQ(response.result, WebResult::ConnectionError);
    EXPECT_THAT(response.error, testing::HasSubstr("peer certificate"));
}

TEST(WebPeerTest, AHandlerMayRefuseATrustedCertificate) {
    auto handler = std::make_shared<testing::StrictMock<MockCertificateHandler>>();
    EXPECT_CALL(*handler, ValidateCertificate(testing::HasSubstr("127.0.0.1")))
        .WillOnce(testing::Return(true))
        .WillOnce(testing::Return(false));
    BareServer server([](int connection) { GreetWithOwnCertificate(connection, true); });
    EXPECT_EQ(server.Ask("https", handler).body, "welcome");
    auto refused = server.Ask("https", handler);
    EXPECT_EQ(refused.result, WebResult::ConnectionError);
    EXPECT_EQ(refused.error, "The server's certificate was refused");
}

TEST(WebPeerTest, GarbageOrNothingIsAFailureWithAReason) {
    // The first text is empty: the connection closes without a byte. The lone "100 Continue" is no
    // final answer, and the redirection leads to a scheme that the transfer does not allow.
    for (std::string_view bytes :
         {"", "\xFF\x01 no protocol at all\r\n\r\n", "HTTP/1.1 abc\r\n\r\n", "HTTP/1.1 200 OK\r\nContent-Le",
          "HTTP/1.1 100 Continue\r\n\r\n", "HTTP/1.1 099 Odd\r\n\r\n", "HTTP/1.1 200 OK\r\nContent-Length: -5\r\n\r\n",
          "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\nzz\r\n",
          "HTTP/1.1 302 Found\r\nLocation: file:///etc/hostname\r\n\r\n"}) {
        BareServer server([&](int connection) {
            AwaitRequest(connection);
            send(connection, bytes.data(), bytes.size(), 0);
        });
        auto response = server.Ask("http");
        EXPECT_FALSE(response.Ok()) << bytes;
        EXPECT_NE(response.error, "") << bytes;
    }
}

} // namespace
} // namespace Engine
