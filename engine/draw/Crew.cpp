#include "engine/draw/Crew.hpp"
#include <algorithm>
#include <condition_variable>
#include <mutex>
#include <thread>

class Crew {
public:
    static Crew& theirs()
    {
        static Crew& all = *new Crew;    // for good: it sleeps until the program ends
        return all;
    }

    void call(Errands& errands);
    void leave(Errands& errands);

private:
    Crew();

    void help();

    std::mutex              m_mutex;
    std::condition_variable m_called;
    Errands*                m_errands = nullptr;
};

Crew::Crew()
{
    constexpr unsigned MOST = 4;    // with the caller: each costs time to wake

    for (unsigned i = 1; i < std::min(std::thread::hardware_concurrency(), MOST); ++i) std::thread([this] { help(); }).detach();
}

void Crew::help()
{
    for (std::unique_lock lock(m_mutex);;) {
        m_called.wait(lock, [this] { return m_errands && m_errands->m_next < m_errands->m_isDone.size(); });
        Errands& errands = *m_errands;
        ++errands.m_helpers;
        lock.unlock();
        while (errands.runNext()) {
        }
        lock.lock();
        --errands.m_helpers;
    }
}

void Crew::call(Errands& errands)
{
    const std::lock_guard lock(m_mutex);
    m_errands = &errands;
    m_called.notify_all();
}

// Who comes too late finds nothing, and nobody waits for him.
void Crew::leave(Errands& errands)
{
    const auto isAlone = [&] {
        const std::lock_guard lock(m_mutex);
        m_errands = nullptr;
        return errands.m_helpers == 0;
    };
    while (!isAlone()) std::this_thread::yield();
}

Errands::Errands(size_t count, size_t effort, std::function<void(size_t)> run) : m_run(std::move(run)), m_isDone(count)
{
    constexpr size_t WORTH_IT = 4000;

    m_isShared = count > 1 && effort > WORTH_IT;
    if (m_isShared) Crew::theirs().call(*this);
}

Errands::~Errands()
{
    if (m_isShared) Crew::theirs().leave(*this);
}

bool Errands::runNext()
{
    const size_t number = m_next++;
    if (number >= m_isDone.size()) return false;
    m_run(number);
    m_isDone[number] = true;
    return true;
}

void Errands::await(size_t number)
{
    while (!m_isDone[number])
        if (!runNext()) std::this_thread::yield();    // somebody is at it
}

void shareOut(size_t count, size_t effort, std::function<void(size_t)> run)
{
    Errands all(count, effort, std::move(run));
    for (size_t i = 0; i < count; ++i) all.await(i);
}
