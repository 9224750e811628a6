/*
 * Looks up one sticker in each of two lists: index 3 * 6 + 5 = 23 must give category 3, number 5.
 */
#include "game/Menu/PutSeal/Menu_PutSealInfo.hpp"

TEST(Stickers, areCountedByCategoryAndNumber)
{
    const putSealHaveInfo &own = Menu_PutSealInfo::m_clsPutSealData[5], &filled = Menu_PutSealInfo::debug_PutSealInfos[3 * 6 + 5];
    EXPECT_TRUE(own.GetCategory() == _ePUT_SEAL_CATEGORY_::_000 && own.GetNumber() == 5 && own.GetHave() == 1);
    EXPECT_TRUE(filled.GetCategory() == _ePUT_SEAL_CATEGORY_::_003 && filled.GetNumber() == 5 && filled.GetHave() == 6);
}
