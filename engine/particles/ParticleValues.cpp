/*
 * Reads the particle values that content writes as one item or as a list, and blends them over a
 * particle's life. oneOrMany() makes a single item a list of one, so both forms take the same
 * path. A read() that returns false leaves its field as it was.
 */
#include "engine/particles/ParticleValues.hpp"
#include "engine/content/Files.hpp"
#include <algorithm>
#include <span>

const Yaml* particleWord(std::string_view table, std::string_view word)
{
    const Yaml* const words = fileAt("particles/particles.words").find(table);
    return words ? words->find(word) : nullptr;
}

template <class T> static T runThrough(const std::vector<T>& values, float part)
{
    // Needs at least one value, which both callers check. A single one has no neighbour to blend
    // with, and size() - 2 would wrap below.
    if (values.size() == 1) return values[0];
    const float  place = std::clamp(part, 0.f, 1.f) * float(values.size() - 1);
    // At part 1 place is the last index; the min keeps from + 1 within the list, and the blend
    // then gives the last value in full.
    const size_t from  = std::min(size_t(place), values.size() - 2);
    return values[from] + (values[from + 1] - values[from]) * (place - float(from));
}

float Course::shareAt(float lifeUsed) const { return shares.empty() ? 1 : runThrough(shares, lifeUsed); }

vec4 Colours::at(float lifeUsed) const { return all.empty() ? vec4(1) : runThrough(all, lifeUsed); }

static std::span<const Yaml> oneOrMany(const Yaml& value)
{
    return value.what == Yaml::LIST ? std::span(value.items) : std::span(&value, 1);
}

// None, unless all are numbers from 0 on.
static std::vector<float> amountsIn(const Yaml& value)
{
    std::vector<float> amounts;
    for (const Yaml& item : oneOrMany(value)) {
        double number = 0;
        if (!readNumber(number, item) || number < 0) return {};
        amounts.push_back(float(number));
    }
    return amounts;
}

bool Reads<Varied>::read(Varied& field, const Yaml& value, Reader&)
{
    const std::vector<float> ends = amountsIn(value);
    if (ends.empty() || ends.size() > 2 || ends.front() > ends.back()) return false;
    field.value  = (ends.front() + ends.back()) / 2;
    // [4, 6] gives 5 with a leeway of 0.2, so draw(0) is 4 again and draw(1) is 6.
    field.leeway = field.value > 0 ? ends.back() / field.value - 1 : 0;
    return true;
}

bool Reads<Course>::read(Course& field, const Yaml& value, Reader&)
{
    const std::vector<float> steps = amountsIn(value);
    if (steps.empty()) return false;
    field = {std::ranges::max(steps), {}};
    // [0, 2, 1.5, 0] becomes 2 with the shares 0, 1, 0.75 and 0. When all steps are 0 there are no
    // shares, as they would be divided by 0.
    if (field.value > 0)
        for (const float step : steps) field.shares.push_back(step / field.value);
    return true;
}

bool Reads<Colours>::read(Colours& field, const Yaml& value, Reader&)
{
    Colours read;
    for (const Yaml& item : oneOrMany(value)) {
        const Yaml* const  word   = particleWord("colours", item.text);
        const std::string& digits = word ? word->text : item.text;
        if (digits.size() != 7 && digits.size() != 9) return false;
        if (digits[0] != '#' || digits.find_first_not_of("0123456789ABCDEFabcdef", 1) != digits.npos) return false;

        vec4& colour = read.all.emplace_back(1);
        // The pairs at 1, 3, 5 and 7 fill the parts 0 to 3; without a fourth pair alpha keeps its
        // 1. The checks above leave stoi() nothing to throw at.
        for (size_t at = 1; at < digits.size(); at += 2) colour[int(at / 2)] = float(std::stoi(digits.substr(at, 2), nullptr, 16)) / 255;
    }
    field = read;
    return true;
}
