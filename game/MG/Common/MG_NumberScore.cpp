#include "game/MG/Common/MG_NumberScore.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/tasks/task_Number.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(MG_NumberScore, m_resNumber, m_cmpLinkedButton);

void MG_NumberScore::LoadAndEntry(Ref<Object> in_objParent)
{
    if (!zefaGameInfo::CHK_MENU_MODE_CHALLENGE()) return;

    Release();
    c_NowScore = 0;
    zefaGameInfo::SET_CHALLENGE_SCORE(0);

    const auto board = ktFileIO::Load<MG_NumberScore>(_Felmoch_Folder::COM_PROP + "MG_NumberScore");
    s_cmpNumberScore = copy(board, in_objParent, {vec2(c_vec3Pos_Init), defineApl::LAST_Z_NORMA_ICON});

    const task_SpriteButton& button = *s_cmpNumberScore->m_cmpLinkedButton;
    for (const auto& label : {button.GetFontText(), button.GetFontText_On()})
        if (label) label->object->setActive(false);
}

void MG_NumberScore::AddScore(int in_iScore)
{
    if (!zefaGameInfo::CHK_MENU_MODE_CHALLENGE() || !s_cmpNumberScore) return;

    c_NowScore = std::min(c_NowScore + in_iScore, zefaGameInfo::CHALLENGE_SCORE_MAX);
    zefaGameInfo::SET_CHALLENGE_SCORE(std::max(c_NowScore, zefaGameInfo::GET_CHALLENGE_SCORE()));
    s_cmpNumberScore->show();
}

void MG_NumberScore::Release()
{
    if (const auto score = std::exchange(s_cmpNumberScore, {})) destroy(score->object);
}

void MG_NumberScore::show()
{
    if (m_cmpNumber) m_cmpNumber->Release();

    m_cmpNumber = task_Number::EntryAuto(c_NowScore, m_resNumber, object, c_vec3Pos_Number, eNUMBER_LAYOUT_DEF::_CENTER);
    m_cmpNumber->SetScale(c_vec3Scl_Number);
    m_cmpNumber->SetLayer(ktModelUtil::GetLayer(object));
}
