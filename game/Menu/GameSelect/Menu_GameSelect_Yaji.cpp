/*
 * Keeps the marker over the screen position of the object it follows, while its sprite bobs by
 * itself.
 */
#include "game/Menu/GameSelect/Menu_GameSelect_Yaji.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"

CONTENT(Menu_GameSelect_Yaji, m_objYajiSprite, m_objParent, m_fOffsetY);

void Menu_GameSelect_Yaji::SetParent(Ref<Object> objParent, float fOffsetY)
{
    m_objParent = objParent;
    m_fOffsetY  = fOffsetY;
}

void Menu_GameSelect_Yaji::start() { task_ModelEffect_Yureru::EntryRand(m_objYajiSprite, eMODELEFFECT_MODE_DEF::TRANS_Y); }

void Menu_GameSelect_Yaji::lateFrame()
{
    // Without a parent the marker stays where it was last put.
    if (m_objParent) object->position = ktModel_Matrix::Get_ScreenTranse(m_objParent) + vec3(0, m_fOffsetY, 0);
}
