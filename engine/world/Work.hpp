// Long work that can be done a little at a time, written from top to bottom:
//
//     Work plough(Field& field)
//     {
//         for (Furrow& furrow : field) co_await draw(furrow);    // another Work; after each one it may rest until it is told to go on
//     }
//
// It rests by the amount that has been counted, never by a clock: the same work takes the same number of frames on every machine.
#pragma once
#include <coroutine>
#include <cstddef>
#include <utility>

// In steps that take an ordinary computer about a microsecond.
void   countWork(size_t steps);
size_t workCounted();    // since the program began

class [[nodiscard]] Work {
public:
    struct promise_type {
        Work* awaited = nullptr;

        Work                get_return_object() { return Work(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void                return_void() {}
        void                unhandled_exception() { throw; }
    };
    using Handle = std::coroutine_handle<promise_type>;

    Work() = default;    // nothing to do; awaiting it is a chance to rest
    Work(Work&& other) : m_handle(std::exchange(other.m_handle, nullptr)) {}
    Work& operator=(Work other);
    ~Work();

    bool isDone() const { return !m_handle; }
    void finish();                   // all that is left, now
    void goOnUntil(size_t count);    // it is done, or workCounted() has come so far

    // Several may wait for the same work, and it counts as done for those that it waits for itself.
    struct Waiting {
        Work& work;

        bool await_ready();
        void await_suspend(Handle waiter) { waiter.promise().awaited = &work; }
        void await_resume() {}
    };
    Waiting operator co_await() { return {*this}; }

private:
    explicit Work(Handle handle) : m_handle(handle) {}
    bool goOn();    // false: it rests

    Handle m_handle;
    bool   m_isRunning = false;
};
