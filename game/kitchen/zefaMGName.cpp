/*
 * Shows a name on a banner that grows in and shrinks away. A call stores what to show and starts
 * the scaling; when that ends, callBack_ScaleEnd() tells from the size whether to write the name,
 * grow again or stay hidden. The text is looked up only when the banner has grown, so of several
 * names asked for in between the last one counts. start() must have run before, as it fetches the
 * label and notes the full size.
 */
#include "game/kitchen/zefaMGName.hpp"
#include "engine/movement/Tween.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/gameFuncTextIdx.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/RecipeTbl.hpp"
#include "game/gameflow/Table/zefaMgNameText.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/model/ktModelUtil.hpp"

CONTENT(zefaMGName, VEC_POS_BOARD, VEC_SCA_BOARD, m_objLabel, m_prefab_Board);

void zefaMGName::start()
{
    if (m_prefab_Board) {
        m_objBoard        = copy(m_prefab_Board, object, VEC_POS_BOARD);
        m_objBoard->scale = VEC_SCA_BOARD;
        ktModelUtil::SetLayer(m_objBoard, ktModelUtil::GetLayer(object));
        m_objBoard->setActive(false);
    }
    m_compLabel = m_objLabel->need<ktFontText>();

    m_vec3Sca          = object->scale;
    object->position.z = defineApl::LAST_Z_MGNAME;
}

void zefaMGName::SetAnim_OutIn(GAME_NO_DEF eGameNo, int sGameParaNo)
{
    if (eGameNo == m_eGameNo && sGameParaNo == m_sGameParaNo) return;

    m_eGameNo     = eGameNo;
    m_sGameParaNo = sGameParaNo;
    change();
}

void zefaMGName::SetAnim_OutIn(RECIPE_NO_DEF eRecipeNo)
{
    if (eRecipeNo == m_eRecipeNo) return;

    m_eRecipeNo   = eRecipeNo;
    m_bRecipeMode = true;
    change();
}

void zefaMGName::SetAnim_In(GAME_NO_DEF eGameNo, int sGameParaNo)
{
    m_eGameNo     = eGameNo;
    m_sGameParaNo = sGameParaNo;
    grow();
}

void zefaMGName::SetAnim_In(RECIPE_NO_DEF eRecipeNo)
{
    m_eRecipeNo   = eRecipeNo;
    m_bRecipeMode = true;
    grow();
}

void zefaMGName::SetAnim_Out()
{
    m_bAnim_InOut = false;    // or it would come back when told to go in the middle of a change
    m_objLabel->setActive(false);
    scale(eMGNAME_MODE_DEF::OUT, vec3(0));
}

void zefaMGName::change()
{
    if (m_eMode != eMGNAME_MODE_DEF::NONE && m_eMode != eMGNAME_MODE_DEF::OUT_WAIT) {
        SetAnim_Out();
        // Set after SetAnim_Out(), which clears it.
        m_bAnim_InOut = true;
        return;
    }
    // The first time it has to grow from nothing; after OUT_WAIT it is at 0 already. The depth
    // stays, as scale() never changes it.
    if (m_eMode == eMGNAME_MODE_DEF::NONE) object->scale = {0, 0, object->scale.z};
    if (m_objBoard) m_objBoard->setActive(true);
    grow();
}

void zefaMGName::grow() { scale(eMGNAME_MODE_DEF::IN, m_vec3Sca); }

void zefaMGName::scale(eMGNAME_MODE_DEF mode, vec3 size)
{
    scaleTo(object, {size.x, size.y, KEEP}, FADE_SCALE_TIME, Ease::SINE_IN_OUT, {this, &zefaMGName::callBack_ScaleEnd});
    m_bAnimOn = true;
    m_eMode   = mode;
}

void zefaMGName::callBack_ScaleEnd()
{
    m_bAnimOn = false;
    // A width of 0 means that it has shrunk, so a size given to SetSca() needs an x other than 0.
    if (object->scale.x != 0) showName();
    else if (std::exchange(m_bAnim_InOut, false)) grow();
    else m_eMode = eMGNAME_MODE_DEF::OUT_WAIT;
}

void zefaMGName::showName()
{
    m_objLabel->setActive(true);
    m_compLabel->SetText(name());
    m_eMode = eMGNAME_MODE_DEF::IN_WAIT;
}

std::string zefaMGName::name() const
{
    if (m_bRecipeMode) return RecipeTbl::GetName(m_eRecipeNo);
    return zefaMgNameText::GetTextMgName(zefaGameInfo::MG_GET_GAMENUM_TRUE(m_eGameNo),
                                         gameFuncTextIdx::GetMGFuncText_NameNo(m_eGameNo, m_sGameParaNo));
}
