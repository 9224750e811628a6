/*
 * Chooses between two pairs of pictures when the component is created and makes the chosen pair a
 * button's released and pressed looks. created() decides and loads the sprites; start() builds an
 * object from each and hands both to the button before showing it. The choice is made once, so
 * signing in later changes neither the pictures nor IsPlatformPC().
 */
#include "game/tasks/task_SpriteButton_Platform.hpp"
#include "engine/content/Check.hpp"
#include "game/core/Folders.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Colider.hpp"
#include "game/services/func_GCButton.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(task_SpriteButton_Platform, m_compSPButton, m_bMode_SignChek);

constexpr float TOUCH_RADIUS = 46;

// Released, then pressed.
static AskedFor::Paths picturesOf(bool offersToSignIn)
{
    // With true the names end in button_GC_00_00 and button_GC_00_01, with false in
    // button_GC_02_00 and button_GC_02_01.
    const std::string name = _Vexa_Folder::PLATFORM + (offersToSignIn ? "button_GC_00" : "button_GC_02");
    return {name + "_00", name + "_01"};
}

static const AskedFor s_signInPictures(AskedFor::SPRITES, [] { return picturesOf(true); });
static const AskedFor s_trophyPictures(AskedFor::SPRITES, [] { return picturesOf(false); });

void task_SpriteButton_Platform::created()
{
    m_bUsePC = m_bMode_SignChek && !func_GCButton::IsSignIn();

    // The order matters: start() takes sprite 0 as released and 1 as pressed, so the first path
    // has to give exactly one.
    for (const std::string& path : picturesOf(m_bUsePC))
        for (const Sprite& sprite : ktSprite::Load(path)) m_sprReciprIcon_Array.push_back(sprite);
}

void task_SpriteButton_Platform::start()
{
    const Ref<Object> released = makePicture(0);
    const Ref<Object> pressed  = makePicture(1);
    m_compSPButton->SetButtonTex(released, pressed);
    m_compSPButton->object->setActive(true);
}

Ref<Object> task_SpriteButton_Platform::makePicture(int number)
{
    const Ref<Object> picture = ktSprite::EntrySprite(m_sprReciprIcon_Array, number);
    picture->moveInto(m_compSPButton->object);
    ktSprite::SetSpriteLayer(picture, ktModelUtil::GetLayer(m_compSPButton->object));
    ktModel_Colider::SetCollider_Sprite2D(picture, eCOLIDER_TYPE_DEF::eSPHERE);
    ktModel_Colider::SetCollider_Sprite_ParaSphere(picture, 0, 0, TOUCH_RADIUS);
    return picture;
}
