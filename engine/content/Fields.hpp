// The kinds of fields that content can set.
#pragma once
#include "engine/content/Enums.hpp"
#include "engine/world/Fault.hpp"
#include "engine/world/List.hpp"
#include "engine/world/World.hpp"
#include <array>
#include <cmath>
#include <cstring>
#include <functional>
#include <initializer_list>

struct Yaml;     // a value in a content file
class Reader;    // a content file being read

// The functions for one type of field, behind void pointers, so that readers, copies and
// animations can handle a field without knowing its type. The pointers given must lead to a field
// of just that type. kindOf makes these.
struct Kind {
    std::string (*wants)();    // "a number"
    bool (*read)(void* field, const Yaml& value, Reader& reader);
    void (*copy)(void* to, const void* from);
    vec4 (*get)(const void* field)         = nullptr;    // as numbers, for animations; none: they cannot move it
    void (*set)(void* field, vec4 numbers) = nullptr;
    bool jumps                             = false;    // from one value to the next
};

// What a field wants beyond its kind, and what was found; empty when all is well. Filled.hpp has them.
using Lack = std::function<std::string(const void* field)>;

struct Field {
    std::string name;
    // Offset in bytes from the start of the object.
    size_t      at;
    const Kind* kind;
    Lack        lack = nullptr;
};

// A function of a component that can be called by its name. It takes one argument or none.
struct Operation {
    std::string name;
    // Knows the real type of the bytes in `function`; the two are set together by FieldAt and must
    // stay together.
    void (*call)(Component& component, const void* function, const Argument& argument) = nullptr;
    // Holds a pointer to a member function as raw bytes, since its type differs from class to
    // class. FieldAt checks at compile time that it fits.
    alignas(void*) std::byte function[16]                                              = {};

    void operator()(Component& component, const Argument& argument) const { call(component, function, argument); }
};

struct Class {
    // Powers of two, so that `steps` can hold several at once.
    enum Step { CREATED = 1, START = 2, PHYSICS = 4, FRAME = 8, LATE = 16, DESTROYED = 32, SWITCHED = 64 };

    std::string            name;
    std::vector<Field>     fields;
    std::vector<Operation> operations;
    int                    steps       = 0;          // those that it overrides
    Component* (*make)()               = nullptr;    // none: a record
    bool (*includes)(const Component&) = nullptr;    // it is of this class, or of one derived from it

    const Operation* operation(std::string_view name) const;
    void             copyFields(void* to, const void* from) const;
};
const Class* findClass(std::string_view name);    // of a component

// How each kind of field reads and is copied. Without a struct of its own below: a record with fields.
bool readRecord(void* record, const Class& kind, const Yaml& value, Reader& reader);
// The general case, for records: it goes through the class's own line, so classOf must exist for
// T. The specialisations below take over for types that are read as single values, links or lists.
template <class T> struct Reads {
    static std::string wants() { return "the fields of " + classOf<T>().name; }
    static bool        read(T& field, const Yaml& value, Reader& reader) { return readRecord(&field, classOf<T>(), value, reader); }
    static void        copy(T& to, const T& from) { classOf<T>().copyFields(&to, &from); }
};

// What is made of up to four numbers can be moved by animations.
template <class T> constexpr bool isVector = requires { T::length(); };
// Parts that the type lacks are 0; a single number stands in x.
template <class T> vec4           numbersOf(const void* field)
{
    const T& from = *static_cast<const T*>(field);
    vec4     numbers(0);
    if constexpr (isVector<T>)
        for (int i = 0; i < T::length(); ++i) numbers[i] = from[i];
    else numbers.x = float(from);
    return numbers;
}
// The reverse of numbersOf. A whole number loses its fraction here, so 2.9 becomes 2.
template <class T> void setNumbers(void* field, vec4 numbers)
{
    T& to = *static_cast<T*>(field);
    if constexpr (isVector<T>)
        for (int i = 0; i < T::length(); ++i) to[i] = numbers[i];
    else to = T(numbers.x);
}

template <class T> const Kind& kindOf()
{
    // One object for each type, alive for the whole run, so fields can keep plain pointers to it.
    // The lambdas capture nothing, which lets them become the plain function pointers that Kind
    // holds.
    static constexpr Kind kind = [] {
        Kind made{[]() -> std::string { return Reads<T>::wants(); },
                  [](void* field, const Yaml& value, Reader& reader) { return Reads<T>::read(*static_cast<T*>(field), value, reader); },
                  [](void* to, const void* from) { Reads<T>::copy(*static_cast<T*>(to), *static_cast<const T*>(from)); }};
        // Only these types get `get` and `set`; for texts, links and lists they stay null, which
        // marks them as not movable.
        if constexpr (isVector<T> || std::is_arithmetic_v<T> || std::is_enum_v<T>) {
            made.get   = numbersOf<T>;
            made.set   = setNumbers<T>;
            // Whole numbers, flags and enumerations have no values in between; floats and vectors
            // can glide.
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
bool readWhole(double& number, const Yaml& value, double least, double most);
template <class T>
requires std::is_arithmetic_v<T>
struct Reads<T> : ReadsPlain<T> {
    static std::string wants() { return std::is_integral_v<T> ? "a whole number" : "a number"; }
    static bool        read(T& field, const Yaml& value, Reader&)
    {
        using Limits = std::numeric_limits<T>;
        double     number;
        // For whole numbers the limits of the type decide: an unsigned byte takes 255 but refuses
        // 256, -1 and 2.5. The field is written only when the value fits.
        const bool fits =
            std::is_integral_v<T> ? readWhole(number, value, double(Limits::lowest()), double(Limits::max())) : readNumber(number, value);
        if (fits) field = T(number);
        return fits;
    }
};

// bool is arithmetic too, so without this it would be read as a number, 0 or 1.
template <> struct Reads<bool> : ReadsPlain<bool> {
    static std::string wants() { return "yes or no"; }
    static bool        read(bool& field, const Yaml& value, Reader&);
};

template <> struct Reads<std::string> : ReadsPlain<std::string> {
    static std::string wants() { return "a text"; }
    static bool        read(std::string& field, const Yaml& value, Reader&);
};

// Three or four numbers may be written as a colour: '#RRGGBB' or '#RRGGBBAA'.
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
        // Read as three plain numbers first, so the angles are assigned only when all three were
        // good. The comma makes the assignment count as true.
        return readVector(&angles.x, 3, value) && (field = angles, true);
    }
};

// By name, or by number. An enumeration without names (no `members`) knows only numbers.
bool        readMember(int& member, const char* members, const Yaml& value);
std::string wantedMember(const char* members);
template <class T>
requires std::is_enum_v<T>
struct Reads<T> : ReadsPlain<T> {
    static const char* members()
    {
        if constexpr (NamedEnum<T>) return membersOf(T());
        else return nullptr;
    }
    static std::string wants() { return wantedMember(members()); }
    static bool        read(T& field, const Yaml& value, Reader&)
    {
        int        member;
        // readMember changes `member` even when it fails, so the field is set only after a good
        // result.
        const bool isMember = readMember(member, members(), value);
        if (isMember) field = T(member);
        return isMember;
    }
};

// Finds in an object what a link of this type points to: the object itself, or its component of
// type T. readLink gets it as a function, so it need not be a template.
template <class T> AnyRef pick(Object& from)
{
    if constexpr (std::is_same_v<T, Object>) return Ref<Object>(&from);
    else return from.get<T>();
}

// Links within a copied tree lead to its own parts, all others stay.
void copyLink(AnyRef& to, const AnyRef& from);
bool readLink(AnyRef& link, const Yaml& value, Reader& reader, AnyRef (*pick)(Object&), TemplateHold* hold = nullptr);
template <class T> struct Reads<Ref<T>> {
    static std::string wants() { return "a link to " + nameOf(typeid(T)); }
    static bool        read(Ref<T>& field, const Yaml& value, Reader& reader) { return readLink(field, value, reader, pick<T>); }
    static void        copy(Ref<T>& to, const Ref<T>& from) { copyLink(to, from); }
};

// Copied like a link, through the base. Reading differs in that it also hands over the template's
// hold.
template <class T> struct Reads<Template<T>> : Reads<Ref<T>> {
    static std::string wants() { return "a template with " + nameOf(typeid(T)); }
    static bool        read(Template<T>& field, const Yaml& value, Reader& reader)
    {
        return readLink(field, value, reader, pick<T>, &field.m_hold);
    }
};

int  countOf(const Yaml& list);    // -1: not a list
void readItem(void* item, const Kind& kind, const Yaml& list, size_t index, Reader& reader);
template <class T> struct Reads<std::vector<T>> {
    static std::string wants() { return "a list, each " + Reads<T>::wants(); }
    static bool        read(std::vector<T>& field, const Yaml& value, Reader& reader)
    {
        const int count = countOf(value);
        if (count < 0) return false;
        // An empty list empties the field. Entries that were there before and still have a place
        // are read over, not made anew.
        field.resize(count);
        for (int i = 0; i < count; ++i)
            if constexpr (std::is_same_v<T, bool>) {    // they are packed, so none has a place of its own
                // A vector of bool cannot give a pointer to one entry, so each goes through a
                // flag. It starts as false, which is what stays if readItem does not set it.
                bool flag = false;
                readItem(&flag, kindOf<T>(), value, i, reader);
                field[i] = flag;
            } else readItem(&field[i], kindOf<T>(), value, i, reader);
        return true;
    }
    static void copy(std::vector<T>& to, const std::vector<T>& from)
    {
        // Numbers can be assigned all at once. Other entries are copied one by one, so that links
        // inside them are led to the copied tree by copyLink. Vectors of bool take the first way
        // too, as their entries cannot be bound to a bool&.
        if constexpr (std::is_arithmetic_v<T>) to = from;
        else {
            to.resize(from.size());
            for (size_t i = 0; i < from.size(); ++i) Reads<T>::copy(to[i], from[i]);
        }
    }
};
template <class T> struct Reads<List<T>> : Reads<std::vector<T>> {};

// What a shorter list leaves out keeps its default.
template <class Array, class T, size_t N> struct ReadsArray {
    static std::string wants() { return "a list of at most " + std::to_string(N) + ", each " + Reads<T>::wants(); }
    static bool        read(Array& field, const Yaml& value, Reader& reader)
    {
        const int count = countOf(value);
        // More than N entries would be written past the end of the array, so the whole list is
        // refused before the first is read.
        if (count < 0 || count > int(N)) return false;
        for (int i = 0; i < count; ++i) readItem(&field[i], kindOf<T>(), value, i, reader);
        return true;
    }
    static void copy(Array& to, const Array& from)
    {
        // Copies all N places, including those that a shorter list left at their defaults.
        for (size_t i = 0; i < N; ++i) Reads<T>::copy(to[i], from[i]);
    }
};
template <class T, size_t N> struct Reads<std::array<T, N>> : ReadsArray<std::array<T, N>, T, N> {};
template <class T, size_t N> struct Reads<T[N]> : ReadsArray<T[N], T, N> {};

// --------------------------------------------------------------------------------------------------------------------------------
// What CONTENT is made of.

struct Inherited {
    const Class& (*base)();
};
template <class Base> constexpr Inherited inherited{classOf<Base>};

const Argument&      expect(const Argument& argument, Argument::What what);    // anything else is a fault
// Turns an argument into the type that the operation takes. Nothing is converted between kinds: a
// text "3" given for a number is a fault. Numbers for whole-number parameters lose their fraction,
// and types that are not named here must be makeable from a text.
template <class T> T argumentAs(const Argument& argument)
{
    if constexpr (std::is_arithmetic_v<T>) return T(expect(argument, Argument::NUMBER).number);
    else if constexpr (std::is_enum_v<T>) return T(int(expect(argument, Argument::NUMBER).number));
    else if constexpr (std::is_same_v<T, Ref<Object>>) return expect(argument, Argument::OBJECT).object;
    else return expect(argument, Argument::TEXT).text;
}

// One entry of the line: a field, an operation, or the base.
struct FieldAt {
    const void* at   = nullptr;
    const Kind* kind = nullptr;
    Lack        lack = nullptr;
    Inherited   base{nullptr};
    void (*call)(Component&, const void*, const Argument&) = nullptr;
    std::byte function[sizeof Operation::function]         = {};

    // Keeps the address of the sample's field, so the sample must live until readLine has turned
    // it into an offset.
    template <class T> FieldAt(const T& field) : at(&field), kind(&kindOf<T>()) {}
    FieldAt(Inherited base) : base(base) {}
    template <class Result, class Owner, class... Given> FieldAt(Result (Owner::*operation)(Given...))
    {
        static_assert(sizeof...(Given) <= 1 && sizeof operation <= sizeof function, "an operation takes one argument or none");
        // The type of the pointer is lost here and known again only inside `call`, which copies
        // the bytes back into a pointer of the same type.
        std::memcpy(function, &operation, sizeof operation);
        // An operation without parameters ignores whatever argument it is given, and any result is
        // dropped. The cast to Owner is not checked at run time, so the component must really be
        // of that class.
        call = [](Component& component, const void* held, [[maybe_unused]] const Argument& argument) {
            Result (Owner::*function)(Given...);
            std::memcpy(&function, held, sizeof function);
            (static_cast<Owner&>(component).*function)(argumentAs<std::remove_cvref_t<Given>>(argument)...);
        };
    }
};
Class                         readLine(const void* sample, const char* name, const char* names, std::initializer_list<FieldAt> entries);
std::vector<Field>            fieldsOf(const void* sample, const char* names, std::initializer_list<FieldAt> fields);
bool                          makeKnown(const char* name, const Class& (*get)());
// CONTENT specialises this with the result of makeKnown, so that initialising the constant
// registers the class.
template <class T> const bool isKnown = false;

// The type of &T::frame names the class that declares it. It stays void (Component::*)() only
// while neither T nor a base between declares its own, so an override inherited from such a base
// counts too.
template <class Callback> constexpr bool isOverridden = !std::is_same_v<Callback, void (Component::*)()>;

template <class T> Component* makeComponent()
{
    static_assert(sizeof(T) <= Block::LARGEST, "keep large tables in a List");
    T* const         made = new T;
    Component* const base = made;
    // Compares bare addresses: they differ when Component is not at the start of T. Field offsets
    // are counted from T, so a component pointer can serve as the base for them only when both are
    // the same.
    if (static_cast<void*>(base) != made)
        throw Fault(nameOf(typeid(T)) + " has to name Component as its first base");    // links count from there
    return made;
}

template <class T> Class describe(Class kind)
{
    // Records pass through unchanged: without steps and without `make`, which is how findClass
    // knows to leave them out.
    if constexpr (std::is_base_of_v<Component, T>) {
        if (isOverridden<decltype(&T::created)>) kind.steps |= Class::CREATED;
        if (isOverridden<decltype(&T::start)>) kind.steps |= Class::START;
        if (isOverridden<decltype(&T::physicsStep)>) kind.steps |= Class::PHYSICS;
        if (isOverridden<decltype(&T::frame)>) kind.steps |= Class::FRAME;
        if (isOverridden<decltype(&T::lateFrame)>) kind.steps |= Class::LATE;
        if (isOverridden<decltype(&T::destroyed)>) kind.steps |= Class::DESTROYED;
        // One bit stands for both callbacks, so a class that overrides just one of them is marked
        // as well.
        if (isOverridden<decltype(&T::switchedOn)> || isOverridden<decltype(&T::switchedOff)>) kind.steps |= Class::SWITCHED;
        kind.make     = makeComponent<T>;
        // The cast succeeds for T and for classes derived from it, and gives null for others.
        kind.includes = [](const Component& component) { return dynamic_cast<const T*>(&component) != nullptr; };
    }
    return kind;
}
