// What a class takes from content files, and what a copy takes along.
#pragma once
#include "engine/content/Fields.hpp"
#include <memory>

// In the .cpp of each component and record, once, with the fields that content may set:  CONTENT(MG032_Suimen, c_fFrm_App, c_vec3Pos_App);
// (A macro, because the language cannot tell the names of fields.)
#define CONTENT(T, ...)                                                                                                                    \
    template <> const Class& classOf<T>()                                                                                                  \
    {                                                                                                                                      \
        struct Sample : T {                                                                                                                \
            std::vector<Field> contentFields() { return fieldsOf(static_cast<T*>(this), #__VA_ARGS__, {__VA_ARGS__}); }                    \
        };                                                                                                                                 \
        static const Class known = describe<T>(#T, std::make_unique<Sample>()->contentFields());                                           \
        return known;                                                                                                                      \
    }                                                                                                                                      \
    template <> const bool isKnown<T> = makeKnown(#T, classOf<T>)

// Declares an enumeration whose members content can name.
#define NAMED_ENUM(E, ...)                                                                                                                 \
    enum class E { __VA_ARGS__ };                                                                                                          \
    inline const char* membersOf(E) { return #__VA_ARGS__; }

// By path without extension, whatever the letter case; none when missing.
Template<>                     loadTemplate(std::string_view path);
template <class T> Template<T> loadTemplate(std::string_view path)
{
    const Template<> found = loadTemplate(path);
    return found ? Template<T>(found->get<T>()) : Template<T>();
}

void checkContent();                                                  // reads every file and tells all faults
void addContent(const std::string& path, const std::string& text);    // as if this file were there
