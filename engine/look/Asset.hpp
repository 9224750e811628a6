// A handle to something that many share and nobody changes: a sprite, a texture, a shader.
#pragma once
#include "engine/world/Ref.hpp"
#include <memory>

// May be empty. Using an empty one is a fault, like using an empty Ref.
template <class T> class Asset {
public:
    Asset() = default;
    Asset(std::nullptr_t) {}
    explicit Asset(T made) : m_shared(std::make_shared<const T>(std::move(made))) {}

    explicit operator bool() const { return m_shared != nullptr; }
    const T* get() const { return m_shared.get(); }
    const T* operator->() const { return &**this; }
    const T& operator*() const
    {
        if (!m_shared) throwEmptyRef(typeid(T));
        return *m_shared;
    }
    bool operator==(const Asset&) const = default;

    bool isOnlyUser() const { return m_shared.use_count() == 1; }

private:
    std::shared_ptr<const T> m_shared;
};
