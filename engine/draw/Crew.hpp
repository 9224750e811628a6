// Other cores find out what is drawn, while this one hands it over.
#pragma once
#include <atomic>
#include <functional>
#include <vector>

class Errands {
public:
    // Calls run(i) for each i below `count`, begun in this order and several at a time. `effort` is how many triangles they have
    // together: for a few it isn't worth waking anybody, and each is run when it is awaited.
    Errands(size_t count, size_t effort, std::function<void(size_t)> run);
    ~Errands();
    Errands(const Errands&) = delete;

    void await(size_t number);    // until it is done; helps along
    void awaitAll();

private:
    friend class Crew;

    bool runNext();

    std::function<void(size_t)>    m_run;
    std::vector<std::atomic<bool>> m_isDone;
    std::atomic<size_t>            m_next    = 0;
    size_t                         m_helpers = 0;    // at work for it
    bool                           m_isShared;
};
