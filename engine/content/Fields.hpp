// The kinds of fields that content can set.
#pragma once
#include "engine/world/Fault.hpp"
#include "engine/world/List.hpp"
#include "engine/world/World.hpp"
#include <cmath>
#include <initializer_list>

struct Yaml;     // a value in a content file
class Reader;    // a content file being read

struct Kind {
    std::string wants;    // "a number"
    bool (*read)(void* field, const Yaml& value, Reader& reader);
    void (*copy)(void* to, const void* from);
    vec4 (*get)(const void* field)         = nullptr;    // as numbers, for animations; none: they cannot move it
    void (*set)(void* field, vec4 numbers) = nullptr;
    bool jumps                             = false;    // from one value to the next
};

struct Field {
    std::string name;
    size_t      at;
    const Kind* kind;
};

struct Class {
    enum Step { CREATED = 1, START = 2, PHYSICS = 4, FRAME = 8, LATE = 16, DESTROYED = 32 };

    std::string        name;
    std::vector<Field> fields;
    int                steps;    // those that it overrides
    Component* (*make)();

    void copyFields(void* to, const void* from) const;
};
const Class* findClass(std::string_view name);    // of a component

// How each kind of field reads and is copied. Without a struct of its own below: a record with fields.
bool readRecord(void* record, const Class& kind, const Yaml& value, Reader& reader);
template <class T> struct Reads {
    static std::string wants() { return "the fields of " + classOf<T>().name; }
    static bool        read(T& field, const Yaml& value, Reader& reader) { return readRecord(&field, classOf<T>(), value, reader); }
    static void        copy(T& to, const T& from) { classOf<T>().copyFields(&to, &from); }
};

// What is made of up to four numbers can be moved by animations.
template <class T> constexpr bool isVector = requires { T::length(); };
template <class T> vec4           numbersOf(const void* field)
{
    const T& from = *static_cast<const T*>(field);
    vec4     numbers(0);
    if constexpr (isVector<T>)
        for (int i = 0; i < T::length(); ++i) numbers[i] = from[i];
    else numbers.x = float(from);
    return numbers;
}
template <class T> void setNumbers(void* field, vec4 numbers)
{
    T& to = *static_cast<T*>(field);
    if constexpr (isVector<T>)
        for (int i = 0; i < T::length(); ++i) to[i] = numbers[i];
    else to = T(numbers.x);
}

template <class T> const Kind& kindOf()
{
    static const Kind kind = [] {
        Kind made{Reads<T>::wants(),
                  [](void* field, const Yaml& value, Reader& reader) { return Reads<T>::read(*static_cast<T*>(field), value, reader); },
                  [](void* to, const void* from) { Reads<T>::copy(*static_cast<T*>(to), *static_cast<const T*>(from)); }};
        if constexpr (isVector<T> || std::is_arithmetic_v<T> || std::is_enum_v<T>) {
            made.get   = numbersOf<T>;
            made.set   = setNumbers<T>;
            made.jumps = !isVector<T> && !std::is_floating_point_v<T>;
        }
        return made;
    }();
    return kind;
}

template <class T> struct ReadsPlain {
    static void copy(T& to, const T& from) { to = from; }
};

bool readNumber(double& number, const Yaml& value);
template <class T>
requires std::is_arithmetic_v<T>
struct Reads<T> : ReadsPlain<T> {
    static std::string wants() { return std::is_integral_v<T> ? "a whole number" : "a number"; }
    static bool        read(T& field, const Yaml& value, Reader&)
    {
        double number;
        if (!readNumber(number, value) || (std::is_integral_v<T> && (number != std::floor(number) || std::abs(number) > 2e9))) return false;
        field = T(number);
        return true;
    }
};

template <> struct Reads<bool> : ReadsPlain<bool> {
    static std::string wants() { return "yes or no"; }
    static bool        read(bool& field, const Yaml& value, Reader&);
};

template <> struct Reads<std::string> : ReadsPlain<std::string> {
    static std::string wants() { return "a text"; }
    static bool        read(std::string& field, const Yaml& value, Reader&);
};

bool readVector(float* numbers, int count, const Yaml& value);
template <int N> struct Reads<glm::vec<N, float>> : ReadsPlain<glm::vec<N, float>> {
    static std::string wants() { return std::to_string(N) + " numbers"; }
    static bool        read(glm::vec<N, float>& field, const Yaml& value, Reader&) { return readVector(&field.x, N, value); }
};

template <> struct Reads<Angles> : ReadsPlain<Angles> {
    static std::string wants() { return "3 angles"; }
    static bool        read(Angles& field, const Yaml& value, Reader&)
    {
        vec3 angles;
        return readVector(&angles.x, 3, value) && (field = angles, true);
    }
};

bool readMember(int& member, const char* members, const Yaml& value);
template <class T>
requires std::is_enum_v<T>
struct Reads<T> : ReadsPlain<T> {
    static std::string wants() { return std::string("one of ") + membersOf(T()); }
    static bool        read(T& field, const Yaml& value, Reader&)
    {
        int member;
        return readMember(member, membersOf(T()), value) && (field = T(member), true);
    }
};

template <class T> AnyRef pick(Object& from)
{
    if constexpr (std::is_same_v<T, Object>) return Ref<Object>(&from);
    else return from.get<T>();
}

// Links within a copied tree lead to its own parts, all others stay.
void copyLink(AnyRef& to, const AnyRef& from);
bool readLink(AnyRef& link, const Yaml& value, Reader& reader, AnyRef (*pick)(Object&), bool toTemplate);
template <class T> struct Reads<Ref<T>> {
    static std::string wants() { return "a link to " + nameOf(typeid(T)); }
    static bool        read(Ref<T>& field, const Yaml& value, Reader& reader) { return readLink(field, value, reader, pick<T>, false); }
    static void        copy(Ref<T>& to, const Ref<T>& from) { copyLink(to, from); }
};

template <class T> struct Reads<Template<T>> : Reads<Ref<T>> {
    static std::string wants() { return "a template with " + nameOf(typeid(T)); }
    static bool        read(Template<T>& field, const Yaml& value, Reader& reader) { return readLink(field, value, reader, pick<T>, true); }
};

int  countOf(const Yaml& list);    // -1: not a list
void readItem(void* item, const Kind& kind, const Yaml& list, size_t index, Reader& reader);
template <class T> struct Reads<List<T>> {
    static std::string wants() { return "a list, each " + kindOf<T>().wants; }
    static bool        read(List<T>& field, const Yaml& value, Reader& reader)
    {
        const int count = countOf(value);
        if (count < 0) return false;
        field.resize(count);
        for (int i = 0; i < count; ++i) readItem(&field[i], kindOf<T>(), value, i, reader);
        return true;
    }
    static void copy(List<T>& to, const List<T>& from)
    {
        to.resize(from.size());
        for (size_t i = 0; i < from.size(); ++i) kindOf<T>().copy(&to[i], &from[i]);
    }
};

// --------------------------------------------------------------------------------------------------------------------------------
// What CONTENT is made of.

struct FieldAt {
    const void* at;
    const Kind* kind;
    template <class T> FieldAt(const T& field) : at(&field), kind(&kindOf<T>()) {}
};
std::vector<Field>            fieldsOf(const void* sample, const char* names, std::initializer_list<FieldAt> fields);
bool                          makeKnown(const char* name, const Class& (*get)());
template <class T> const bool isKnown = false;

template <class Callback> constexpr bool isOverridden = !std::is_same_v<Callback, void (Component::*)()>;

template <class T> Class describe(const char* name, std::vector<Field> fields)
{
    if constexpr (std::is_base_of_v<Component, T>) {
        static_assert(sizeof(T) <= Block::LARGEST, "keep large tables in a List");
        return {name, std::move(fields),
                isOverridden<decltype(&T::created)> * Class::CREATED | isOverridden<decltype(&T::start)> * Class::START |
                    isOverridden<decltype(&T::physicsStep)> * Class::PHYSICS | isOverridden<decltype(&T::frame)> * Class::FRAME |
                    isOverridden<decltype(&T::lateFrame)> * Class::LATE | isOverridden<decltype(&T::destroyed)> * Class::DESTROYED,
                []() -> Component* {
                    T* const         made = new T;
                    Component* const base = made;
                    // Links and fields count from there.
                    if (static_cast<void*>(base) != made) throw Fault(nameOf(typeid(T)) + " has to name Component as its first base");
                    return made;
                }};
    } else {
        return {name, std::move(fields), 0, nullptr};
    }
}
