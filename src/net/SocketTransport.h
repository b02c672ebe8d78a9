#pragma once

#include "net/Transport.h"

namespace duskhold {

// Finds the server and connects a socket to it.
class SocketTransport : public Transport {
public:
    void stopReceiving() override;
    void breakOff() override;

protected:
    using Socket = boost::asio::ip::tcp::socket;

    SocketTransport(const boost::asio::any_io_executor& executor, const Address& address);

    virtual Socket& socket() = 0;

    Awaitable<void> connect();
    void abort();

    const Address address;

private:
    Awaitable<boost::asio::ip::tcp::resolver::results_type> find();

    boost::asio::ip::tcp::resolver resolver;
    bool isAborted = false;
};

// The WebSockets take long to compile: each has a source file of its own, and nobody else sees what they include.
std::unique_ptr<Transport> makeWebSocket(boost::asio::ip::tcp::socket socket, const Address& address);
std::unique_ptr<Transport> makeSecureWebSocket(boost::asio::ip::tcp::socket socket, const Address& address);
// Answers a client that has connected already.
Transport::Awaitable<std::unique_ptr<Transport>> acceptWebSocket(boost::asio::ip::tcp::socket socket);

} // namespace duskhold
