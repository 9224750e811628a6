#include "game/MG/Common/MG_Soon.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/movement/Tween.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInput.hpp"

CONTENT(MG_Soon, inherited<MG_Main>, TIME_LIMIT, m_objCard, m_compPicture, m_compText, m_objDish);

void MG_Soon::InitSet()
{
    // Food that nobody claims would stand in the kitchen to the end of the recipe.
    if (const RECIPE_TBL* const step = zefaGameInfo::GET_RECIPETBL_NOW()) claimItem(step->m_strItem_MG, {}, m_objDish->worldPosition());

    const std::string icon = fmt::format("iconMG_oj_{:03}", zefaGameInfo::MG_GET_GAMENUM_TRUE());
    if (const Sprite picture = ktFileIO::LoadSprite(_Vexa_Folder::MG_ICON_IMAGE + icon)) m_compPicture->sprite = picture;
}

void MG_Soon::StartSet() { TimeSystem::setLimit(TIME_LIMIT); }

void MG_Soon::JustStart()
{
    m_objCard->setActive(true);
    m_compText->SetText(zefaTextTable::Get(eZEFA_TEXT::MG_SOON));
    m_objCard->scale = {0, 0, 1};
    scaleTo(m_objCard, vec3(1), 0.7f, Ease::ELASTIC_OUT);
}

void MG_Soon::MainFunc()
{
    if (!isPlaying()) return;

    const bool isOnPause = ktCommon::chkTPCellCnt(eSYS_LAYER_DEF::eL_2D_LAST) > 0;
    if (m_sProc == START) m_sProc = WAIT_TOUCH;
    else if (ktInput::IsTpDatJust() && !isOnPause) m_sProc = ENDED;

    if (m_sProc == ENDED || isTimeUp()) _GameMainCommon::GameEndInit();
}

void MG_Soon::ResultSet()
{
    scaleTo(m_objCard, {0, 0, 1}, 0.2f, Ease::BACK_IN);
    _GameMainCommon::GameResult(MINIGAMESCORE::GOOD);
}
