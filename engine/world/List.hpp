// A vector that throws for what is not there, so that the engine can tell the fault and the game goes on.
#pragma once
#include <cstddef>
#include <utility>
#include <vector>

template <class T> class List : public std::vector<T> {
    using Base = std::vector<T>;

public:
    using Base::Base;
    List() = default;
    List(Base items) : Base(std::move(items)) {}

    typename Base::reference       operator[](size_t i) { return this->at(i); }
    typename Base::const_reference operator[](size_t i) const { return this->at(i); }
    typename Base::reference       front() { return this->at(0); }
    typename Base::const_reference front() const { return this->at(0); }
    typename Base::reference       back() { return this->at(this->size() - 1); }
    typename Base::const_reference back() const { return this->at(this->size() - 1); }
};
