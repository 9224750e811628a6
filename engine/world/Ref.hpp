// Links to objects and components. They know when their target has gone.
#pragma once
#include <cstddef>
#include <cstdint>
#include <type_traits>
#include <typeinfo>

// Stands in memory before each object and component and outlives them, so that a link can always ask.
struct Block {
    static constexpr size_t LARGEST = 32000;

    void*    twin;      // while a tree is copied: the counterpart in the copy
    uint32_t serial;    // even: lives; odd: destroyed in this frame; then the next even one
    uint32_t size;

    void leave() { serial |= 1; }
    void stay() { serial &= ~1u; }

    static Block& of(const void* thing) { return static_cast<Block*>(const_cast<void*>(thing))[-1]; }
    static void*  take(size_t size);
    static void   giveBack(void* thing);
};
inline bool isLeaving(const void* thing) { return Block::of(thing).serial & 1; }

struct AnyRef {
    void*    thing  = nullptr;
    uint32_t serial = 0;

    AnyRef() = default;
    explicit AnyRef(const void* to) : thing(const_cast<void*>(to)), serial(to ? Block::of(to).serial & ~1u : 0) {}
    bool lives() const { return thing && Block::of(thing).serial == serial; }
    bool isReadable() const
    {
        return thing && (Block::of(thing).serial & ~1u) == serial;
    }    // to the end of the frame in which it was destroyed
};

[[noreturn]] void throwEmptyRef(const std::type_info& wanted);

// `if (link)` says no from the destroying on; `link->` works to the end of that frame, and after it throws.
template <class T> class Ref : public AnyRef {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* to) : AnyRef(to) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : AnyRef(other) {}

    explicit                  operator bool() const { return lives(); }
    T*                        get() const { return isReadable() ? static_cast<T*>(thing) : nullptr; }
    template <class U> Ref<U> as() const { return dynamic_cast<U*>(get()); }    // none when it is of another class
    T*                        operator->() const { return &**this; }
    T&                        operator*() const
    {
        if (!isReadable()) throwEmptyRef(typeid(T));
        return *static_cast<T*>(thing);
    }
    friend bool operator==(const Ref& a, const Ref& b)
    {
        return (a.thing == b.thing && a.serial == b.serial) || (!b.get() && !a.get());
    }    // all empty ones are equal
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }
};
