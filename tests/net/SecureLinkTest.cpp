#include "host/Clock.h"
#include "net/Door.h"
#include "net/GameClient.h"
#include "practice/Player.h"

#include <cstdlib>
#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <openssl/x509v3.h>
#include <poll.h>

using namespace duskhold;

namespace {

template <auto release> struct Release {
    void operator()(auto* owned) const { release(owned); }
};
template <class T, auto release> using Owned = std::unique_ptr<T, Release<release>>;

// A certificate that nobody but itself vouches for.
struct Certificate {
    explicit Certificate(const std::string& host) {
        X509_set_version(x509.get(), X509_VERSION_3);
        ASN1_INTEGER_set(X509_get_serialNumber(x509.get()), 1);
        X509_gmtime_adj(X509_getm_notBefore(x509.get()), -60);
        X509_gmtime_adj(X509_getm_notAfter(x509.get()), 3600);
        X509_NAME* name = X509_get_subject_name(x509.get());
        // No alternative name is added, so a check of the host has this common name to go by.
        X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const uint8_t*>(host.c_str()), -1,
                                   -1, 0);
        // Issuer and subject are the same, and the key signs its own certificate. The signature
        // covers the fields set before it, so it has to come last.
        X509_set_issuer_name(x509.get(), name);
        X509_set_pubkey(x509.get(), key.get());
        X509_sign(x509.get(), key.get(), EVP_sha256());
    }
    void writeTo(const std::string& file) const {
        Owned<FILE, fclose> out(fopen(file.c_str(), "w"));
        PEM_write_X509(out.get(), x509.get());
    }

    Owned<EVP_PKEY, EVP_PKEY_free> key{EVP_EC_gen("P-256")};
    Owned<X509, X509_free> x509{X509_new()};
};

// Stands before a server and speaks TLS with one client.
class SecureDoor {
public:
    SecureDoor(const Certificate& certificate, int serverPort) : serverPort(serverPort) {
        SSL_CTX_use_certificate(context.get(), certificate.x509.get());
        SSL_CTX_use_PrivateKey(context.get(), certificate.key.get());
        thread = std::thread([this] { serve(); });
    }
    // The join keeps the members alive for as long as serve() uses them. Since forward() polls
    // without a time limit, the wait can last until the client or the server closes its end.
    ~SecureDoor() {
        door.shut();
        thread.join();
    }

    int port() const { return door.port(); }

private:
    void serve() {
        int client = door.welcome();
        if (client < 0) return;
        Owned<SSL, SSL_free> secured(SSL_new(context.get()));
        SSL_set_fd(secured.get(), client);
        // A client that rejects the certificate breaks off the handshake, and the server never
        // hears of it.
        if (SSL_accept(secured.get()) == 1) {
            int server = Door::connectTo(serverPort);
            forward(*secured, client, server);
            ::close(server);
        }
        ::close(client);
    }
    void forward(SSL& secured, int client, int server) {
        uint8_t buffer[4096];
        pollfd ends[] = {{client, POLLIN, 0}, {server, POLLIN, 0}};
        for (;;) {
            // Bytes that OpenSSL has already decrypted no longer show on the socket, so poll()
            // could sleep although they are waiting. They are read first, without regard to
            // revents, which are out of date then.
            bool isWaiting = SSL_pending(&secured) > 0;
            if (!isWaiting) poll(ends, 2, -1);
            if (isWaiting || ends[0].revents) {
                int count = SSL_read(&secured, buffer, sizeof buffer);
                if (count <= 0 || send(server, buffer, count, MSG_NOSIGNAL) != count) return;
            }
            if (!isWaiting && ends[1].revents) {
                auto count = recv(server, buffer, sizeof buffer, 0);
                if (count <= 0 || SSL_write(&secured, buffer, static_cast<int>(count)) <= 0) return;
            }
        }
    }

    const int serverPort;
    const Door door{1};
    Owned<SSL_CTX, SSL_CTX_free> context{SSL_CTX_new(TLS_server_method())};
    std::thread thread;
};

} // namespace

TEST(SecureLinkTest, TrustsOnlyACertificateForTheServerThatWasAskedFor) {
    const std::string trusted = std::getenv("DUSKHOLD_DATA") + std::string("/trusted.pem");
    setenv("SSL_CERT_FILE", trusted.c_str(), true);
    practice::Server server;
    host::HeldClock clock;
    struct {
        const char* host;
        bool isTrusted, isReached;
    } cases[] = {{"localhost", true, true}, {"localhost", false, false}, {"elsewhere.example", true, false}};
    for (auto& c : cases) {
        const Certificate certificate(c.host);
        // Same name but another key: if this one is trusted, the presented certificate is not,
        // although the names match.
        const Certificate other("localhost");
        (c.isTrusted ? certificate : other).writeTo(trusted);
        SecureDoor door(certificate, server.port());
        GameClient client;
        Session_ME::connect("wss://localhost:" + std::to_string(door.port()), 0);
        client.login("practice", "practice");
        client.until([&] { return client.hasEnded() || client.commands().size() == 6; });
        EXPECT_EQ(client.commands().size(), c.isReached ? 6 : 0) << c.host << c.isTrusted;
        if (!c.isReached) continue;
        // A link that ends too soon counts as a failure, so some time has to pass before the
        // hang-up.
        host::HeldClock::advance(1);
        server.with([](practice::World& world) { world.players.at(0)->hangUp(); });
        EXPECT_TRUE(client.until([&] { return client.listener->ends == 1; })) << "the door says no goodbye";
        Session_ME::close();
    }
    unsetenv("SSL_CERT_FILE");
}
