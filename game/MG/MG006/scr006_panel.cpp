#include "game/MG/MG006/scr006_panel.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelScaleEffect.hpp"

CONTENT(scr006_panel, JUMP_FRAME, METER_MAX, SCALE_FRAME, WARNING_MAX, SCALE_MIN, POS_START, filled(OBJ_PANEL), POS_FOOD);

void scr006_panel::created()
{
    POS_SET          = object->position;
    object->position = POS_START;
}

void scr006_panel::Change_Food(Ref<Object> model)
{
    destroy(m_objModel);
    m_objModel = model;
    m_objModel->moveInto(POS_FOOD);
}

bool scr006_panel::IsUp() const { return object->position == POS_SET; }

void scr006_panel::Set_FadeOut()
{
    Set_End();
    duck();
}

Routine scr006_panel::func_MoveIn()
{
    m_fTimer = 0;
    for (const Ref<Object>& petal : OBJ_PANEL) petal->scale = vec3(1);
    moveTo(object, POS_SET, JUMP_FRAME / ktSysDef::_FPS_UPDATE, Ease::CIRC_OUT);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    co_await frames(JUMP_FRAME);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    task_ModelScaleEffect::Entry(object);

    List<Ref<Object>> petals = OBJ_PANEL;
    shuffle(petals);
    for (; m_fTimer < METER_MAX; co_await nextFrame()) {
        if (m_bPlay) m_fTimer += ktSysDef::ktCOUNT_UP();
        wither(petals);
    }
    for (int left = WARNING_MAX; left > 0 || !m_bPlay; --left) {
        if (!m_bPlay) left = WARNING_MAX;    // its wish, held over the bowl, makes it forget them
        co_await warn();
    }

    SoundManager::playSEone(SE::SE_CF1_MG088_BALLOON_BOYON);
    duck();
    co_await frames(JUMP_FRAME);
}

// One after the other.
void scr006_panel::wither(const List<Ref<Object>>& petals) const
{
    constexpr float WITHERED = 0.3f;

    const float length = METER_MAX / float(petals.size());
    for (int i = 0; i < std::ssize(petals); ++i)
        petals[i]->scale = vec3(glm::mix(1.f, WITHERED, progress(m_fTimer - float(i) * length, length)));
}

Routine scr006_panel::warn()
{
    co_await until([this] { return m_bPlay; });
    SoundManager::playSEone(SE::SE_KIJI_NOBASU);
    task_ModelScaleEffect::Entry(object, SCALE_FRAME, SCALE_MIN);
    co_await frames(SCALE_FRAME);
}

void scr006_panel::duck() { moveTo(object, POS_START, JUMP_FRAME / ktSysDef::_FPS_UPDATE, Ease::SINE_IN); }
