#include "game/Menu/DailyPresent/DailyPresent_Main.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/input/ktInput.hpp"
#include "game/kitchen/zefaFunc_Menu.hpp"
#include "game/tasks/task_DispCoin.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"

CONTENT(DailyPresent_Main, inherited<Menu_Window>, m_resBlackBoard, m_resCoin, m_cmpLinkedFont_Title, m_cmpLinkedFont_Sentence,
        m_cmpLinkedPapaIcon, c_fSpd_PapaYureru, c_fPara_PapaYureru);

namespace {

constexpr vec4 c_colTitleText_Main{186 / 255.f, 77 / 255.f, 1, 1}, c_colTitleZefaText_Sub{1, 1, 1, 1};
constexpr vec4 c_colZefaText_Main{251 / 255.f, 118 / 255.f, 225 / 255.f, 1}, c_colZefaText_Sub{133 / 255.f, 84 / 255.f, 123 / 255.f, 1};

constexpr vec3  c_vec3Pos_BlackBoard{0, 0, 1}, c_vec3Pos_Coin{0, 1.6f, -5};
constexpr float c_fScl_Coin = 1.75f;

constexpr SE c_seAppBoard = SE::ZEFA4_MGCOM_GETTIME;
constexpr SE c_seDisApp   = SE::MENU_WIPE_OUT;

void write(const Ref<ktFontText>& label, eZEFA_TEXT text, vec4 letters, vec4 outline)
{
    label->SetText(zefaTextTable::Get(text));
    label->SetColor(letters);
    label->SetColor_Outline(outline);
}

}

Ref<DailyPresent_Main> DailyPresent_Main::Entry(Template<> res, Ref<Object> parent, float x, float y, float z)
{
    if (zefaSaveData::GET_SAVE_PLAY_ZEFACOIN() >= c_iNoAddCoinLimit) return {};

    const Ref<DailyPresent_Main> window = GetComponent(copy(res, parent, {x, y, z}));
    window->m_vec3Pos_Init              = {x, y, z};
    return window;
}

void DailyPresent_Main::Ready()
{
    if (m_resBlackBoard)
        m_objBlackBoard = zefaFunc_Menu::EntryZefa_BlackBoard(m_resBlackBoard, object->parent(), m_vec3Pos_Init + c_vec3Pos_BlackBoard,
                                                              eSYS_LAYER_DEF::eL_2D_COM);
    write(m_cmpLinkedFont_Title, eZEFA_TEXT::REQ_PRESENT, c_colTitleText_Main, c_colTitleZefaText_Sub);
    write(m_cmpLinkedFont_Sentence, eZEFA_TEXT::COM_ZEFACOIN, c_colZefaText_Main, c_colZefaText_Sub);
    task_ModelEffect_Yureru::Entry(m_cmpLinkedPapaIcon, eMODELEFFECT_MODE_DEF::ROT_Z, c_fSpd_PapaYureru, c_fPara_PapaYureru);
    SoundManager::playSE(c_seAppBoard);
    CallBack_AppCoin();
}

void DailyPresent_Main::CallBack_AppCoin()
{
    m_cmpDispCoin = task_DispCoin::SetInit(m_resCoin, object, c_vec3Pos_Coin, c_iAddCoinNum);
    m_cmpDispCoin->SetBaseSize(c_fScl_Coin);
    m_cmpDispCoin->SetInAnim();
    m_eProc = _WAIT_DIRECTION;
}

void DailyPresent_Main::Run()
{
    switch (m_eProc) {
    case _WAIT_DIRECTION:
        if (!m_cmpDispCoin->CheckAnimEnd()) break;
        m_cmpDispCoin->SetChangeAnim();
        m_cmpDispCoin->SetCoinNumDispOFF();
        m_eProc = _WAIT_TOUCH;
        break;
    case _WAIT_TOUCH:
        if (!m_cmpDispCoin->CheckAnimEnd() || !ktInput::IsTpDatJust()) break;
        SetOut();
        m_eProc = _END;
        break;
    default: break;
    }
}

void DailyPresent_Main::ChildOut()
{
    SoundManager::playSE(c_seDisApp);
    if (m_objBlackBoard) zefaFunc_Menu::CloseZefa_BlackBoard(m_objBlackBoard);
}

void DailyPresent_Main::Delete() { destroy(m_objBlackBoard); }
