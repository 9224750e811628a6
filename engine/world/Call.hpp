// A function with its owner: {this, &Menu_Window::AppCallBack} or {this, [this] { ... }}. Nothing happens once the owner is gone.
#pragma once
#include "engine/world/Object.hpp"
#include <cstring>
#include <exception>

template <class Signature = void()> class Call;

template <class Result, class... Given> class Call<Result(Given...)> {
public:
    Call() = default;
    template <class Owner, class Function> Call(Owner* owner, Function function) : m_owner(owner)
    {
        static_assert(std::is_trivially_copyable_v<Function> && sizeof function <= 32, "capture only `this`, links and a few numbers");
        std::memcpy(m_function, &function, sizeof function);
        m_call = [](Component* owner, void* function, Given... given) -> Result {
            if constexpr (std::is_member_function_pointer_v<Function>)
                return (static_cast<Owner*>(owner)->**static_cast<Function*>(function))(given...);
            else return (*static_cast<Function*>(function))(given...);
        };
    }
    explicit operator bool() const { return m_call && m_owner; }

    // Works on a copy: the function may replace or release the very call that it came from.
    Result operator()(Given... given) const
    {
        Call call = *this;
        if (!call) return Result();
        try {
            return call.m_call(call.m_owner.get(), call.m_function, given...);
        } catch (const std::exception& fault) {
            tellFaultIn(*call.m_owner, "called back", fault);
            return Result();
        }
    }

private:
    Ref<Component> m_owner;
    Result (*m_call)(Component* owner, void* function, Given... given) = nullptr;
    alignas(void*) std::byte m_function[32];
};
