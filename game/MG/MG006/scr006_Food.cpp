#include "game/MG/MG006/scr006_Food.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelScaleEffect.hpp"

CONTENT(MG006_MG_DATA, m_resInFood, m_objInAfter, m_iBowlColor, m_eIngredNameNo);
CONTENT(MG006_Data, filled(m_clsMgData), c_fTimeLimit);
CONTENT(scr006_Food);

// ---- Making one

Ref<scr006_Food> scr006_Food::Entry(const MG006_MG_DATA& row, Ref<Object> parent, vec3 place)
{
    const auto container = makeContainer(row, parent);
    const auto food      = container->object->add<scr006_Food>();
    food->m_row          = row;
    food->m_vec3Place    = place;
    food->m_scrInIngred  = container;
    food->object->setActive(false);
    return food;
}

Ref<Object> scr006_Food::Get_Instans(const MG006_MG_DATA& row, Ref<Object> parent) { return makeContainer(row, parent)->object; }

// It only stands there until it is told to pour.
Ref<MG_InIngredAnim> scr006_Food::makeContainer(const MG006_MG_DATA& row, Ref<Object> parent)
{
    const auto container = MG_InIngredAnim::Entry(row.m_resInFood, vec3(0));
    container->Set_InOutMove(false);
    container->Set_AnimStart(false);
    container->Set_Active(true);
    container->SetParent(parent);
    container->object->scale = vec3(SIZE);
    if (row.m_iBowlColor != eTOOL_CHG_COLOR_ONE::_MAX)
        Tool_Common::SetTextureOne(container->object, row.m_iBowlColor, Tool_Common::LoadTextureOne(row.m_iBowlColor));
    return container;
}

Ref<Object> scr006_Food::Get_Middle() const { return m_scrInIngred->Get_Locater(eIN_INGRED_ANIM_LOCATER::LINE); }

// ---- On the table

void scr006_Food::Set_MoveIn(Ref<Object> parent2D)
{
    object->setActive(true);
    object->position = m_vec3Place + vec3(0, MOVE_IN_HEIGHT, 0);
    act(func_MoveIn(parent2D));
}

Routine scr006_Food::func_MoveIn(Ref<Object> parent2D)
{
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    moveTo(object, m_vec3Place, MOVE_IN_FRAME / ktSysDef::_FPS_UPDATE, Ease::SINE_IN);
    co_await frames(MOVE_IN_FRAME);

    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    task_ModelScaleEffect::Entry(object);
    const auto question = MG_Line::EntryWithObject(parent2D, MG_Line::Load(MG_LINE_PAT_QUESTION));
    question->UseFreePass();
    question->Line_MdlPos(Get_Middle(), MG_LINE_PAT_QUESTION);
    co_await frames(LINE_FRAME);
    question->Release();
}

void scr006_Food::Set_MoveOut(float height)
{
    task_ModelCircleJump::Entry(object, m_vec3Place, height, MOVE_OUT_FRAME, eCIRCLE_JUMP_DIR_U_Y, true);
}

// ---- In the bowl by mistake

void scr006_Food::Set_Spat(Ref<Object> bowl) { act(func_Spat(bowl)); }

Routine scr006_Food::func_Spat(Ref<Object> bowl)
{
    constexpr float BITE_FRAME = 14, DIVE_FRAME = CHEW_FRAME - 2 * BITE_FRAME, HEIGHT = 26;
    constexpr vec3  CHEWING{1.15f, 0.7f, 1.15f}, SPITTING{0.84f, 1.35f, 0.84f};

    task_ModelCircleJump::Entry(object, bowl->position + vec3(0, 7, 0), 3, DIVE_FRAME, eCIRCLE_JUMP_DIR_U_Y, true);
    co_await frames(DIVE_FRAME);
    for (int bite = 0; bite < 2; ++bite) {
        SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
        task_ModelScaleEffect::Entry(bowl, BITE_FRAME, CHEWING);
        co_await frames(BITE_FRAME);
    }

    SoundManager::playSEone(SE::SE_CF1_MG088_BALLOON_BOYON);
    task_ModelScaleEffect::Entry(bowl, BITE_FRAME, SPITTING);
    const auto flight = task_ModelCircleJump::Entry(object, m_vec3Place, HEIGHT, MOVE_OUT_FRAME);
    flight->SetRotate({360, 0, 0});
    co_await until([flight] { return flight->IsEnd(); });
    flight->Release();
    object->angles = vec3(0);
    task_ModelScaleEffect::Entry(object);
    MG_Main::markMishap(Get_Middle());
}
