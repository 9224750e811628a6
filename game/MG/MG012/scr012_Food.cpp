#include "game/MG/MG012/scr012_Food.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(scr012_Food, ANIM_SPEED_DEF, ROUGH_SUNK, LUMP_RAW, OBJ_GROUP, OBJ_FOOD, OBJ_ROUGH, OBJ_DONE, p_StartIngredData, p_InIngredData);

Ref<scr012_Food> scr012_Food::Entry(Ref<Object> in_objParent, Template<> in_res) { return copy(in_res, in_objParent)->need<scr012_Food>(); }

void scr012_Food::created()
{
    m_AnimTask      = object->getBelow<Animator>();
    OBJ_FOOD->scale = LUMP_RAW;
    OBJ_DONE->setActive(false);
    OBJ_GROUP->setActive(!p_StartIngredData);
}

void scr012_Food::blend(float length)
{
    OBJ_GROUP->setActive(true);
    task_CellFade::EntryTask_Kill(p_StartIngredData, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, length, 1, 1, 0, true, true);
}

void scr012_Food::Set_Anim(std::string_view state, float speedUp)
{
    m_AnimTask->setSpeed(ANIM_SPEED_DEF + speedUp);
    m_AnimTask->play(state);
    SoundManager::playSEone(SE::SE_KYOTSU_KONERU);
}

void scr012_Food::setKneaded(float share)
{
    constexpr float SECONDS = 0.3f;

    scaleTo(OBJ_FOOD, glm::mix(LUMP_RAW, vec3(1), share), SECONDS, Ease::SINE_OUT);
    scaleTo(OBJ_ROUGH, glm::mix(vec3(1), ROUGH_SUNK, share), SECONDS, Ease::SINE_OUT);
}

void scr012_Food::dent()
{
    constexpr vec3  PRESSED{1.04f, 0.86f, 1.04f};
    constexpr float SECONDS = 0.4f;

    OBJ_GROUP->scale = PRESSED;
    scaleTo(OBJ_GROUP, vec3(1), SECONDS, Ease::ELASTIC_OUT);
}

void scr012_Food::SetTextureChange()
{
    OBJ_FOOD->setActive(false);
    OBJ_ROUGH->setActive(false);
    OBJ_DONE->setActive(true);
}
