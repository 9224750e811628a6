/*
 * Runs coroutines on behalf of components. run() enters each in s_runs, runRoutines() resumes
 * those whose wait is over, and endRoutines() drops those that are finished, stopped or without a
 * living owner. When one routine awaits another, Run::now moves to the inner one and returns to
 * the caller at its end, so resuming always goes on at the innermost.
 */
#include "engine/world/Routine.hpp"
#include "engine/world/Engine.hpp"
#include "engine/world/World.hpp"

struct Run {
    Ref<Component>  owner;
    Routine         outermost;
    Routine::Handle now;    // the innermost, which is waiting
    Wait            wait;
    bool            stopped = false;

    Run(Ref<Component> owner, Routine routine) : owner(owner), outermost(std::move(routine)), now(outermost.m_handle)
    {
        // Must be set before the first resume, since await_transform() writes the wait through it.
        now.promise().run = this;
    }
    bool isOver() const { return stopped || !owner || outermost.m_handle.done(); }
    void goOn()
    {
        now.resume();
        if (outermost.m_handle.done()) guarded(*owner.get(), "routine", [&] { outermost.throwFault(); });
    }
};
static auto& s_runs =
    *new std::vector<std::shared_ptr<Run>>;    // for good: what a routine holds must not outlive the rest at the program's end

std::suspend_always Routine::promise_type::await_transform(Wait wait)
{
    run->wait = wait;
    return {};
}

Routine::Handle Routine::Inner::await_suspend(Handle caller)
{
    promise_type& inner   = routine.m_handle.promise();
    inner.caller          = caller;
    inner.run             = caller.promise().run;
    // Returning the handle starts the inner routine at once, in place of the caller.
    return inner.run->now = routine.m_handle;
}

std::coroutine_handle<> Routine::GoOnWithCaller::await_suspend(Handle ended) noexcept
{
    const Handle caller = ended.promise().caller;
    // Without a caller it is the outermost that has ended, and control returns to goOn().
    if (!caller) return std::noop_coroutine();
    return ended.promise().run->now = caller;
}

Running run(Ref<Component> owner, Routine routine)
{
    const bool hasStarted = Engine::hasStarted(*owner);
    const auto made       = std::make_shared<Run>(owner, std::move(routine));
    s_runs.push_back(made);
    if (hasStarted) made->goOn();
    Running running;
    running.m_run = made;
    return running;
}

static Routine callLater(float time, Call<> call)
{
    co_await seconds(time);
    call();
}

Running callAfter(float seconds, Call<> call)
{
    if (call && !call.owner()) throw Fault("a delayed call needs an owner");
    return call ? run(call.owner(), callLater(seconds, call)) : Running();
}

Running callAfter(float seconds, Ref<Component> owner, std::string operation)
{
    // Checked now, so that a wrong name shows at the call and not after the delay.
    if (!owner->kind->operation(operation)) throw Fault(owner->kind->name + " has no operation \"" + operation + '"');
    return callAfter(seconds, {owner, [owner, operation] { owner->perform(operation); }});
}

Running::operator bool() const
{
    const auto run = m_run.lock();
    return run && !run->isOver();
}

void Running::stop()
{
    if (const auto run = m_run.lock()) run->stopped = true;    // it may be the one that is asking: it goes in Engine::endRoutines
}

void Engine::runRoutines(bool drawn)
{
    // The count is taken beforehand: routines started during this pass are not resumed by it.
    for (size_t i = 0, count = s_runs.size(); i < count; ++i) {
        const auto run = s_runs[i];    // it may start others
        if (run->isOver() || (run->wait.until == Wait::DRAWN) != drawn || !hasStarted(*run->owner) || !run->owner->object->active())
            continue;
        // Reached only while the owner is active, so a hidden object's wait stands still. With
        // frames of 0.02, a wait of 0.05 goes to 0.03, 0.01 and -0.01 and ends in the third.
        if (run->wait.until == Wait::TIME && (run->wait.seconds -= frameTime()) > 0) continue;
        run->goOn();
    }
    endRoutines();
}

void Engine::endRoutines()
{
    // Holds them until the function returns. By then s_runs is in order again, and a destructor
    // that calls run() can add to it.
    std::vector<std::shared_ptr<Run>> over;    // what they hold may start others when it goes
    for (auto& run : s_runs)
        if (run->isOver()) over.push_back(std::move(run));
    if (!over.empty()) std::erase(s_runs, nullptr);
}
