// Templates that are read while the game goes on.
#pragma once
#include "engine/world/World.hpp"
#include <string>

// A little of it is read in each frame. One who loads the same template meanwhile gets it whole, at once.
class TemplateLoad {
public:
    TemplateLoad() = default;    // of nothing
    explicit TemplateLoad(std::string_view path);

    bool       isDone() const;
    float      progress() const;    // rises to 1
    Template<> loaded() const;      // none until it is done, and when it is missing

private:
    Template<> m_template;
};

// For the engine.
class Work;
Work& readingOf(std::string_view path);    // of that template; begun when it is the first asking
void  readTemplatesUntil(size_t count);    // those that were begun, in their order
bool  isReadingTemplates();
void  freeUnheldTemplates();
float progressAfter(size_t steps);    // of a reading: how much is still to come is known only when it has been read
