/*
 * Serves HTTP on the loopback address from within the game's frames, on sockets that do not block.
 * Each frame takes in new callers, reads what has arrived, and sends every answered caller its
 * next share of the body. An answer comes from what the test has put in `answers`, or else from a
 * file under "server".
 */
#include "tests/player/TestServer.hpp"
#include "engine/content/Files.hpp"
#include <arpa/inet.h>
#include <fmt/core.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

CONTENT(TestServer);

Ref<TestServer> TestServer::open()
{
    const Ref<TestServer> server = newObject("TestServer")->add<TestServer>();
    keep(server->object);

    // The port is left at 0, which lets the system pick a free one; getsockname then writes it
    // into `place`.
    sockaddr_in     place{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t       size = sizeof place;
    sockaddr* const any  = reinterpret_cast<sockaddr*>(&place);
    const int       door = server->m_socket = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK, 0);
    if (bind(door, any, size) || listen(door, 16) || getsockname(door, any, &size)) throw Fault("the test server finds no port");
    server->m_port = ntohs(place.sin_port);
    return server;
}

TestServer::~TestServer()
{
    // A Caller does not close its own socket, so the list can move it about freely; the closing is
    // done here and in frame().
    for (const Caller& caller : m_callers) close(caller.socket);
    close(m_socket);
}

void TestServer::frame()
{
    for (int line; (line = accept4(m_socket, nullptr, nullptr, SOCK_NONBLOCK)) >= 0;) {
        const int yes = 1;    // else small pieces would wait for real time
        setsockopt(line, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
        m_callers.push_back({line});
    }
    // A body of 2500 bytes at 1000 per frame goes out as 1000, 1000 and 500, if the socket takes
    // them whole, and the caller is dropped in the third frame. `left` is also empty before there
    // is an answer, hence the test of isAnswered.
    std::erase_if(m_callers, [&](Caller& caller) {
        if (!caller.isAnswered) listenTo(caller);
        const size_t  share = std::min(caller.left.size(), size_t(caller.bytesPerFrame));
        const ssize_t sent  = send(caller.socket, caller.left.data(), share, MSG_NOSIGNAL);
        if (sent > 0) caller.left.erase(0, sent);
        return caller.isAnswered && caller.left.empty() && close(caller.socket) == 0;
    });
}

void TestServer::listenTo(Caller& caller)
{
    char letters[4096];
    for (ssize_t count; (count = recv(caller.socket, letters, sizeof letters, 0)) > 0;) caller.heard.append(letters, count);

    const std::string& heard   = caller.heard;
    const size_t       headEnd = heard.find("\r\n\r\n");
    if (headEnd == heard.npos) return;
    const std::string body = heard.substr(headEnd + 4), question = heard.substr(0, heard.find(" HTTP/"));
    // The body of a POST can arrive after its head; the caller is then looked at again next frame,
    // with `heard` kept.
    if (question.starts_with("POST") && body.empty()) return;
    asked.push_back(body.empty() ? question : question + ' ' + body);

    const Answer      answer = answerTo(question.substr(question.find('/')));
    const std::string head   = fmt::format("HTTP/1.1 {} Test\r\nContent-Length: {}\r\n\r\n", answer.status, answer.body.size());
    // The head is sent at once; only the body is held to bytesPerFrame.
    send(caller.socket, head.data(), head.size(), MSG_NOSIGNAL);
    caller.left          = answer.body;
    caller.bytesPerFrame = answer.bytesPerFrame;
    caller.isAnswered    = true;
}

TestServer::Answer TestServer::answerTo(const std::string& path) const
{
    // The first match in the map's sorted order wins: with both ".pack" and "a.pack" set,
    // "/a.pack" gets the answer of ".pack".
    for (const auto& [ending, answer] : answers)
        if (path.ends_with(ending)) return answer;
    Answer made;
    if (!readFile("server" + path, made.body)) made.status = 404;
    return made;
}

std::string packageOf(const List<std::pair<std::string, std::string>>& entries)
{
    // Four bytes, lowest first: 300 becomes 44, 1, 0, 0. Each name and text follows its own length
    // in bytes.
    const auto  number = [](size_t n) { return std::string{char(n), char(n >> 8), char(n >> 16), char(n >> 24)}; };
    std::string bytes  = "QPK1" + number(entries.size());
    for (const auto& [name, text] : entries) bytes += number(name.size()) + name + number(text.size()) + text;
    return bytes;
}
