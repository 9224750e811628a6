// One question to a server. Nothing waits: ask isDone() once a frame. A request that is dropped ends.
#pragma once
#include <memory>
#include <string>
#include <utility>
#include <vector>

class Request {
public:
    using Form = std::vector<std::pair<std::string, std::string>>;    // sent in this order

    struct Limits {
        float  seconds = 0;           // of real time, for the whole of it; 0: as long as it takes
        size_t bytes   = 16 << 20;    // of the answer
    };

    // The address has to be https; plain http is for this machine only.
    Request(const std::string& address, Limits limits);
    Request(const std::string& address, Limits limits, const Form& post);
    ~Request();

    bool               isDone();            // also moves it on
    float              progress() const;    // 0 to 1; grows with every byte, also when the server tells no size
    const std::string& error() const;       // empty when all went well; an error status of the server is one
    const std::string& answer() const;

private:
    struct Transfer;
    std::unique_ptr<Transfer> m_transfer;
};

bool        isOnThisMachine(const std::string& address);
std::string addressFrom(const std::string& page, const std::string& link);    // where a link on that page leads; empty when nowhere
