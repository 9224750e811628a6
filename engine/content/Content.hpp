// What a class takes from content files, and what a copy takes along. How the files are written: content/README.md.
#pragma once
#include "engine/content/Enums.hpp"
#include "engine/content/Fields.hpp"
#include <memory>

// In the .cpp of each component and record, once:
//
//     CONTENT(Hen, inherited<Bird>, m_fWeight, m_objNest, &Hen::Cluck);
//
// It names the fields that content may set and that copies take along, all those of its first base's line, and the public operations
// that messages, clips and delayed calls know by name. (A macro, because the language cannot tell the names of fields.)
#define CONTENT(T, ...)                                                                                                                    \
    const Class& classOf(Described<T>)                                                                                                     \
    {                                                                                                                                      \
        struct Sample : T {                                                                                                                \
            Class contentLine() { return readLine(static_cast<T*>(this), #T, #__VA_ARGS__, {__VA_ARGS__}); }                               \
        };                                                                                                                                 \
        static const Class known = describe<T>(std::make_unique<Sample>()->contentLine());                                                 \
        return known;                                                                                                                      \
    }                                                                                                                                      \
    template <> const bool isKnown<T> = makeKnown(#T, classOf<T>)

// By path without extension, whatever the letter case; none when missing.
Template<>                     loadTemplate(std::string_view path);
template <class T> Template<T> loadTemplate(std::string_view path)
{
    const Template<> found = loadTemplate(path);
    return found ? Template<T>(found->get<T>()) : Template<T>();
}

// A .txt file of the content; as a field, written as its path.
struct TextFile {
    std::string path, text;
    explicit    operator bool() const { return !path.empty(); }
};
TextFile loadText(std::string_view path);    // without extension, whatever the letter case

template <> struct Reads<TextFile> : ReadsPlain<TextFile> {
    static std::string wants() { return "a text file"; }
    static bool        read(TextFile& field, const Yaml& value, Reader&);
};

void addContent(const std::string& path, const std::string& text);    // as if this file were there
