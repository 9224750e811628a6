/*
 * Builds a trophy button from a template and a sprite, and switches it between won and not won.
 * Entry() makes the parts in order, since the later calls go through the button component. After
 * that the owner polls IsTouch() and sets the tick, while frame() starts the sway.
 */
#include "game/Menu/Jisseki/Menu_JissekiButton.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(Menu_JissekiButton, m_objLinkedChecker, m_colNotWon);

Ref<Menu_JissekiButton> Menu_JissekiButton::Entry(Template<> res, Sprite sprite, Ref<Object> parent, float x, float y, float z)
{
    const auto made = copy(res, parent, {x, y, z})->need<Menu_JissekiButton>();
    made->spObject  = ktSprite::EntrySprite(sprite);
    made->spObject->moveInto(made->object);
    made->spObject->setActive(false);    // until its button comes, when the curtain is open

    made->m_cmpLinkedSpButton = task_SpriteButton::EntrySpriteButton_AddComp(made->object, made->spObject);
    made->m_cmpLinkedSpButton->SetPara_TouchEndAnim(true);
    made->m_cmpLinkedSpButton->SetButtonFreeTouch(true);
    // A trophy begins as not won. This has to come after the button component is made, because it
    // writes the tint into it.
    made->SetCheckerEnable(false);
    return made;
}

void Menu_JissekiButton::start() { m_cmpLinkedSpButton->SetOpne_Start(true); }

void Menu_JissekiButton::frame()
{
    // The sway waits until the button is idle, so that it does not run into the opening animation.
    // The check on m_cmpYureru lets it start only once.
    if (m_bIsAppChecker && !m_cmpYureru && m_cmpLinkedSpButton->IsButtonWait())
        m_cmpYureru = task_ModelEffect_Yureru::EntryRand(spObject, eMODELEFFECT_MODE_DEF::ROT_Z);
}

bool Menu_JissekiButton::IsTouch() const { return m_cmpLinkedSpButton->IsButtonTouch(); }
void Menu_JissekiButton::SetStop() { m_cmpLinkedSpButton->SetButtonTouchOn(false); }
void Menu_JissekiButton::SetReset() { m_cmpLinkedSpButton->SetButtonTouchOn(true); }

void Menu_JissekiButton::SetCheckerEnable(bool bEnable)
{
    m_bIsAppChecker = bEnable;
    m_objLinkedChecker->setActive(bEnable);
    m_objLinkedChecker->scale = c_vec3Scl_Checker;

    // White leaves the sprite in its own colours.
    m_cmpLinkedSpButton->COL_SELECT_OFF = bEnable ? vec4(1) : m_colNotWon;
    m_cmpLinkedSpButton->SetButtonTouch_DirectOnOff(false);
}
