// An asset server on this machine. It offers the packages that the build made, and whatever a test tells it to, also badly.
// It answers once in each frame of the game, so it needs no thread and keeps to simulated time.
#pragma once
#include "engine/Component.hpp"
#include <map>

class TestServer : public Component {
public:
    struct Answer {
        std::string body;
        int         status = 200;

        int bytesPerFrame = 1 << 20;    // of the body; 0: it stalls
    };
    std::map<std::string, Answer> answers;    // by the end of the path: "zefaVersion.json", ".pack"
    List<std::string>             asked;      // "GET /path", or "POST /path body"

    static Ref<TestServer> open();    // outlives scenes
    std::string            address() const { return "http://127.0.0.1:" + std::to_string(m_port) + '/'; }

    void frame() override;
    ~TestServer() override;

private:
    struct Caller {
        int         socket;
        std::string heard, left;    // of the question so far; of the answer
        int         bytesPerFrame = 0;
        bool        isAnswered    = false;
    };

    void   listenTo(Caller& caller);
    Answer answerTo(const std::string& path) const;

    int          m_socket = -1, m_port = 0;
    List<Caller> m_callers;
};

// A package as tools/make-packages would write it: each entry a name and a template's text.
std::string packageOf(const List<std::pair<std::string, std::string>>& entries);
