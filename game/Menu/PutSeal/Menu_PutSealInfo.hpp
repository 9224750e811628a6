// Stickers, and how many of each the player has. Only the records stand: no menu shows them yet.
#pragma once
#include <array>

// records() casts a row number to this type, so the values must run from 0 without gaps, in the
// order of the rows.
enum class _ePUT_SEAL_CATEGORY_ { _000, _001, _002, _003, _004, _005, _MAX };

class putSealHaveInfo {
public:
    // records() needs this at compile time: it makes an array of blank records before filling it.
    constexpr putSealHaveInfo() = default;
    constexpr putSealHaveInfo(_ePUT_SEAL_CATEGORY_ category, int number, int have) : m_eCategory(category), m_iNumber(number), m_iHave(have)
    {}

    constexpr _ePUT_SEAL_CATEGORY_ GetCategory() const { return m_eCategory; }
    constexpr int                  GetNumber() const { return m_iNumber; }
    constexpr int                  GetHave() const { return m_iHave; }
    constexpr void                 SetCategory(_ePUT_SEAL_CATEGORY_ category) { m_eCategory = category; }
    constexpr void                 SetNumber(int number) { m_iNumber = number; }
    constexpr void                 SetHave(int have) { m_iHave = have; }

private:
    _ePUT_SEAL_CATEGORY_ m_eCategory = _ePUT_SEAL_CATEGORY_::_000;
    int                  m_iNumber = 0, m_iHave = 0;
};

struct Menu_PutSealInfo {
    static constexpr int s_ciThroughNumberMax = 6;    // stickers of each category

private:
    // One record for each sticker, from a row of counts for each category.
    template <size_t ROWS> static constexpr auto records(const int (&haves)[ROWS][s_ciThroughNumberMax])
    {
        std::array<putSealHaveInfo, ROWS * s_ciThroughNumberMax> all;
        for (size_t i = 0; i < all.size(); ++i) {
            // Index 8 gives row 1 and number 2, so in debug_PutSealInfos that record holds a count
            // of 4. Numbers start at 0 in each category.
            const int row = int(i) / s_ciThroughNumberMax, number = int(i) % s_ciThroughNumberMax;
            all[i] = {_ePUT_SEAL_CATEGORY_(row), number, haves[row][number]};
        }
        return all;
    }

public:
    // A single row, so these six belong to category _000.
    static const std::array<putSealHaveInfo, 6>  m_clsPutSealData;
    static const std::array<putSealHaveInfo, 36> debug_PutSealInfos;
};

// Defined after the struct because records() cannot be evaluated at compile time while its class
// is incomplete. The size declared must equal rows × 6, or the assignment does not compile; inline
// lets several sources include the header.
inline constexpr std::array<putSealHaveInfo, 6>  Menu_PutSealInfo::m_clsPutSealData   = records({{1, 1, 1, 1, 1, 1}});
inline constexpr std::array<putSealHaveInfo, 36> Menu_PutSealInfo::debug_PutSealInfos = records({
    {1, 2, 3, 4, 5, 6},
    {6, 5, 4, 3, 2, 1},
    {2, 3, 4, 5, 6, 1},
    {5, 4, 3, 2, 1, 6},
    {3, 4, 5, 6, 1, 2},
    {4, 3, 2, 1, 6, 5},
});
