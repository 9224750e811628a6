// A function with its owner: {this, &Menu_Window::AppCallBack} or {this, [this] { ... }}. Nothing happens once the owner is gone.
// A static function needs no owner: {&Menu_Window::defCallBack}.
#pragma once
#include "engine/world/Object.hpp"
#include <cstring>
#include <exception>
#include <memory>

// Keeps a function of any type behind one plain pointer, together with a buffer or a shared block
// that holds the function itself. hold() forgets the type and leaves in m_call a small function
// that still knows it. A call first asks whether the owner lives, then runs on a copy and turns a
// std::exception into a told fault and a default Result.
template <class Signature = void()> class Call;

template <class Result, class... Given> class Call<Result(Given...)> {
public:
    Call() = default;
    Call(std::nullptr_t) {}
    Call(Result (*function)(Given...))
    {
        // No owner is set; Component only fills the template's place.
        if (function) hold<Component>(function);
    }
    template <class Owner, class Function> Call(Owner* owner, Function function) : Call(Ref<Owner>(owner), std::move(function)) {}
    template <class Owner, class Function> Call(const Ref<Owner>& owner, Function function) : m_owner(owner)
    {
        if (owner) hold<Owner>(std::move(function));
    }

    // An owner that was never given is fine, one that was given and has gone is not.
    explicit       operator bool() const { return m_call && (m_owner || !m_owner.thing); }
    Ref<Component> owner() const { return m_owner; }

    // Works on a copy: the function may replace or release the very call that it came from.
    Result operator()(Given... given) const
    {
        if (!*this) return Result();
        Call call = *this;
        try {
            return call.m_call(call.m_owner.get(), call.m_large ? call.m_large.get() : call.m_small, given...);
        } catch (const std::exception& fault) {
            if (call.m_owner.get()) tellFaultIn(*call.m_owner, "called back", fault);
            else tellFault("called back", fault.what());
            return Result();
        }
    }

private:
    template <class Owner, class Function> void hold(Function function)
    {
        // Small functions are copied with the Call. A larger one is shared by all copies, and so
        // is any state it keeps.
        if constexpr (std::is_trivially_copyable_v<Function> && sizeof function <= sizeof m_small)
            std::memcpy(m_small, &function, sizeof function);
        else m_large = std::make_shared<Function>(std::move(function));

        // It captures nothing, so it can become the plain pointer that m_call needs.
        m_call = [](Component* owner, void* held, Given... given) -> Result {
            Function& function = *static_cast<Function*>(held);
            if constexpr (std::is_member_function_pointer_v<Function>) return Result((static_cast<Owner*>(owner)->*function)(given...));
            else return Result(function(given...));
        };
    }

    Ref<Component> m_owner;
    Result (*m_call)(Component* owner, void* function, Given... given) = nullptr;
    alignas(void*) std::byte m_small[40]                               = {};
    std::shared_ptr<void> m_large;
};
