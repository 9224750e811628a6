#include "engine/world/Work.hpp"
#include <cstdint>

namespace {
size_t s_counted = 0, s_restAt = SIZE_MAX;

template <class T> struct Meanwhile {    // a value that holds to the end of the block, also when that ends in a fault
    T&      place;
    const T before;

    Meanwhile(T& place, T value) : place(place), before(std::exchange(place, value)) {}
    ~Meanwhile() { place = before; }
};

bool hasToRest() { return s_counted >= s_restAt; }
}

void   countWork(size_t steps) { s_counted += steps; }
size_t workCounted() { return s_counted; }

Work& Work::operator=(Work other)
{
    std::swap(m_handle, other.m_handle);
    return *this;
}

Work::~Work()
{
    if (m_handle) m_handle.destroy();
}

void Work::finish() { goOnUntil(SIZE_MAX); }

void Work::goOnUntil(size_t count)
{
    const Meanwhile limit(s_restAt, count);
    if (!hasToRest()) goOn();
}

bool Work::Waiting::await_ready() { return work.goOn() && !hasToRest(); }

bool Work::goOn()
{
    if (isDone() || m_isRunning) return true;
    const Meanwhile running(m_isRunning, true);
    if (!m_handle.done()) {    // else a fault has ended it
        Work*& awaited = m_handle.promise().awaited;
        if (awaited && !Waiting{*awaited}.await_ready()) return false;
        awaited = nullptr;
        m_handle.resume();
        if (!m_handle.done()) return false;
    }
    std::exchange(m_handle, nullptr).destroy();
    return true;
}
