/*
 * Sets the same four flags on the sprite buttons below it, then turns pages: a touch on m_cmpTurn
 * hides the current page and shows the next, with the first after the last.
 */
#include "game/Look/Look_Pages.hpp"
#include "engine/content/Filled.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(Look_Pages, filled(m_objPages), m_cmpTurn);

void Look_Pages::created()
{
    for (const Ref<task_SpriteButton>& button : object->getAllBelow<task_SpriteButton>())
        button->m_bDef_Open = button->m_bDef_TouchOn = button->m_bTouchEndAnim = button->m_bFreeTouch = true;
}

void Look_Pages::frame()
{
    if (!m_cmpTurn->IsButtonTouch()) return;
    m_objPages[m_iPage]->setActive(false);
    m_iPage = (m_iPage + 1) % m_objPages.size();
    m_objPages[m_iPage]->setActive(true);
}
