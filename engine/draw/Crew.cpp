/*
 * Shares numbered errands between the caller and a few sleeping threads. An Errands announces
 * itself to the crew, and whoever is free draws the next number from its atomic counter until none
 * is left. The caller draws numbers too while it waits, so all get done even without helpers.
 */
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

    void     help();
    Errands* next() const;

    std::mutex              m_mutex;
    std::condition_variable m_called;
    std::vector<Errands*>   m_all;
};

Crew::Crew()
{
    constexpr unsigned MOST = 4;    // with the caller: each costs time to wake

    // Counts from 1 for the caller: 8 cores give 3 threads, while 1 core, or 0 for unknown, gives
    // none.
    for (unsigned i = 1; i < std::min(std::thread::hardware_concurrency(), MOST); ++i) std::thread([this] { help(); }).detach();
}

Errands* Crew::next() const
{
    const auto found = std::ranges::find_if(m_all, [](const Errands* each) { return each->m_next < each->m_isDone.size(); });
    return found == m_all.end() ? nullptr : *found;
}

void Crew::help()
{
    for (std::unique_lock lock(m_mutex);;) {
        Errands* errands = nullptr;
        m_called.wait(lock, [&] { return (errands = next()); });
        // Counted under the same lock that found the errands, so leave() can't miss a helper about
        // to start.
        ++errands->m_helpers;
        lock.unlock();
        while (errands->runNext()) {
        }
        lock.lock();
        --errands->m_helpers;
    }
}

void Crew::call(Errands& errands)
{
    const std::lock_guard lock(m_mutex);
    m_all.push_back(&errands);
    m_called.notify_all();
}

// Who comes too late finds nothing, and nobody waits for him.
void Crew::leave(Errands& errands)
{
    const auto isAlone = [&] {
        const std::lock_guard lock(m_mutex);
        // Once off the list, no new helper can find it; those at work are waited for, as they
        // still use its members.
        std::erase(m_all, &errands);
        return errands.m_helpers == 0;
    };
    while (!isAlone()) std::this_thread::yield();
}

Errands::Errands(size_t count, size_t effort, std::function<void(size_t)> run) : m_run(std::move(run)), m_isDone(count)
{
    constexpr size_t WORTH_IT = 4000;

    m_isShared = count > 1 && effort > WORTH_IT;
    // Comes last, since helpers may start at once.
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
    // Set only after the run, so whoever sees it finds the result complete.
    m_isDone[number] = true;
    return true;
}

void Errands::await(size_t number)
{
    while (!m_isDone[number])
        if (!runNext()) std::this_thread::yield();    // somebody is at it
}

void Errands::awaitAll()
{
    for (size_t i = 0; i < m_isDone.size(); ++i) await(i);
}
