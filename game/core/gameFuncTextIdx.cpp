#include "game/core/gameFuncTextIdx.hpp"
#include "game/gameflow/Table/GAME_NO_DEF.hpp"
#include <span>

namespace {

using enum GAME_NO_DEF;

struct GAME_FUNC_TEXT_IDX_TBL {
    GAME_NO_DEF m_eGameNo;
    int         m_sGameParaNo;
    int         m_sNameTextNo;
};

struct GAME_FUNC_TEXT_IDX_ZEFAMESS_TBL {
    GAME_NO_DEF m_eGameNo;
    int         m_sZefaMessNo;
};

// clang-format off
// Game, variant, and which of the game's names it goes by.
constexpr GAME_FUNC_TEXT_IDX_TBL s_clsGmTextIdxTbl[] = {
    {_004, 3, 1},
    {_015, 0, 1},
    {_020, 0, 3}, {_020, 1, 2}, {_020, 2, 1},
    {_022, 1, 1}, {_022, 2, 1},
    {_027, 1, 1}, {_027, 2, 2}, {_027, 3, 1},
    {_039, 3, 1}, {_039, 4, 2},
    {_043, 2, 1},
    {_046, 1, 1}, {_046, 3, 1}, {_046, 4, 1},
    {_059, 0, 1}, {_059, 2, 1}, {_059, 3, 1},
    {_061, 0, 1},
    {_071, 1, 1}, {_071, 2, 2},
    {_096, 1, 1},
    {_105, 5, 1},
    {_109, 1, 1},
    {_113, 0, 1}, {_113, 1, 5}, {_113, 2, 2}, {_113, 3, 3}, {_113, 4, 1},
    {_114, 0, 2}, {_114, 1, 2},
    {_115, 1, 1}, {_115, 2, 1}, {_115, 3, 4}, {_115, 4, 3}, {_115, 5, 4},
    {_131, 0, 1},
    {_139, 1, 1},
    {_262, 1, 1}, {_262, 4, 1}, {_262, 5, 1},
    {_277, 1, 1},
    {_297, 0, 1}, {_297, 1, 1},
    {_341, 1, 1},
    {_374, 0, 1}, {_374, 1, 1}, {_374, 2, 3}, {_374, 3, 2},
};

// Game, and what Zefa says before it.
constexpr GAME_FUNC_TEXT_IDX_ZEFAMESS_TBL s_clsGmTextIdxTbl_ZefaMess[] = {
    {_001,  1}, {_002,  5}, {_003, 11}, {_004,  1}, {_005,  9}, {_006,  2}, {_010, 20}, {_012,  1}, {_015, 20}, {_016, 10},
    {_017, 20}, {_020, 17}, {_022,  7}, {_024,  8}, {_027, 16}, {_030, 11}, {_034,  9}, {_037, 20}, {_039, 13}, {_042, 12},
    {_044, 13}, {_046,  1}, {_048,  1}, {_049, 11}, {_052, 13}, {_054, 13}, {_058, 13}, {_059,  1}, {_061,  9}, {_071, 20},
    {_078, 17}, {_080, 10}, {_090, 19}, {_093, 13}, {_096,  2}, {_097, 13}, {_105, 13}, {_107, 18}, {_109,  1}, {_112,  9},
    {_113, 17}, {_114, 20}, {_115,  1}, {_117, 12}, {_118, 14}, {_120,  1}, {_121, 13}, {_126, 21}, {_128, 13}, {_131, 13},
    {_136, 12}, {_139, 11}, {_141, 13}, {_146,  1}, {_161,  8}, {_171, 13}, {_202,  4}, {_207, 11}, {_216, 11}, {_230, 13},
    {_233,  1}, {_246, 20}, {_262,  3}, {_267, 13}, {_277,  2}, {_295, 13}, {_297, 13}, {_302, 10}, {_306, 13}, {_310, 20},
    {_311, 11}, {_316, 13}, {_326,  1}, {_334,  8}, {_337,  6}, {_341, 10}, {_353, 13}, {_374,  8}, {_502,  1},
};

// Game, variant, and what she says before that variant instead.
constexpr GAME_FUNC_TEXT_IDX_TBL s_clsGmTextIdxTbl_ZefaMess2[] = {
    {_022, 1,  5}, {_022, 2, 5},
    {_090, 1, 15},
};
// clang-format on

const GAME_FUNC_TEXT_IDX_TBL* rowOf(std::span<const GAME_FUNC_TEXT_IDX_TBL> table, GAME_NO_DEF game, int variant)
{
    for (const GAME_FUNC_TEXT_IDX_TBL& row : table)
        if (row.m_eGameNo == game && row.m_sGameParaNo == variant) return &row;
    return nullptr;
}

}    // namespace

int gameFuncTextIdx::GetMGFuncText_NameNo(GAME_NO_DEF eGameNo, int sGameParaNo)
{
    const GAME_FUNC_TEXT_IDX_TBL* const row = rowOf(s_clsGmTextIdxTbl, eGameNo, sGameParaNo);
    return row ? row->m_sNameTextNo : 0;
}

int gameFuncTextIdx::GetMGFuncText_ZefaMessNo(GAME_NO_DEF eGameNo, int sGameParaNo)
{
    if (const GAME_FUNC_TEXT_IDX_TBL* const row = rowOf(s_clsGmTextIdxTbl_ZefaMess2, eGameNo, sGameParaNo)) return row->m_sNameTextNo;
    for (const GAME_FUNC_TEXT_IDX_ZEFAMESS_TBL& row : s_clsGmTextIdxTbl_ZefaMess)
        if (row.m_eGameNo == eGameNo) return row.m_sZefaMessNo;
    return 0;
}
