// Work that goes on over many frames, written from top to bottom:
//
//     Routine Potato::func_Peel()
//     {
//         co_await seconds(0.5f);
//         co_await until([this] { return m_cmpKnife->IsEnd(); });
//         co_await func_Turn();                    // another routine, to its end
//     }
//
//     m_running = run(this, func_Peel());          // if (m_running) it still goes on; m_running.stop()
//
// Give a routine its arguments by value: it outlives the call. For the same reason it is never a lambda that captures.
#pragma once
#include "engine/world/Call.hpp"
#include <coroutine>
#include <exception>
#include <memory>
#include <utility>

struct Wait {
    enum Until { NEXT_FRAME, TIME, DRAWN } until = NEXT_FRAME;
    float seconds                                = 0;
};
inline Wait nextFrame() { return {}; }
inline Wait seconds(float time) { return {Wait::TIME, time}; }    // of game time: a pause does not count
inline Wait pictureDrawn() { return {Wait::DRAWN}; }

struct Run;    // one routine on its way, with those that it waits for

class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    struct GoOnWithCaller {
        bool                    await_ready() noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle ended) noexcept;
        void                    await_resume() noexcept {}
    };
    struct Inner {    // what `co_await func_Turn()` does
        Routine& routine;

        bool   await_ready() { return false; }
        Handle await_suspend(Handle caller);
        void   await_resume() { routine.throwFault(); }
    };
    struct promise_type {
        Run*               run = nullptr;
        Handle             caller;    // none for the outermost
        std::exception_ptr fault;

        Routine             get_return_object() { return Routine(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() { return {}; }
        GoOnWithCaller      final_suspend() noexcept { return {}; }
        std::suspend_always await_transform(Wait wait);
        Inner               await_transform(Routine&& routine) { return {routine}; }
        void                return_void() {}
        void                unhandled_exception() { fault = std::current_exception(); }
    };

    Routine(Routine&& other) : m_handle(std::exchange(other.m_handle, nullptr)) {}
    ~Routine()
    {
        if (m_handle) m_handle.destroy();
    }
    void throwFault() const
    {
        if (m_handle.promise().fault) std::rethrow_exception(m_handle.promise().fault);
    }

private:
    friend struct Run;
    explicit Routine(Handle handle) : m_handle(handle) {}
    Handle m_handle;
};

// Tests at once, then once a frame.
template <class Condition> Routine until(Condition holds)
{
    while (!holds()) co_await nextFrame();
}

class Running {
public:
    explicit operator bool() const;
    void     stop();

private:
    friend Running     run(Ref<Component> owner, Routine routine);
    std::weak_ptr<Run> m_run;
};

// Goes at once up to the first wait; with an owner that has not started yet, right after its start(). It rests while its owner's
// object is hidden, and ends with its owner.
Running run(Ref<Component> owner, Routine routine);

// After seconds of game time, unless the owner has gone.
Running callAfter(float seconds, Call<> call);
Running callAfter(float seconds, Ref<Component> owner, std::string operation);    // one that its CONTENT line names
