#include "game/MG/MG160/scr014_Peel.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/alongFinger.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(scr014_Peel, PEEL_FORCE_WIDTH, PEEL_FORCE_HEIGHT, PEEL_RIG_DRAG, PEEL_MOVE_FRAME, LINE_ZGZG_POS, filled(p_Patches), RES_CURL);

float scr014_Peel::GetCommandEndRatio() const
{
    return float(std::ranges::count_if(m_Patches, [](const Patch& patch) { return patch.strips.empty(); })) /
           float(std::max<size_t>(m_Patches.size(), 1));
}

Routine scr014_Peel::play()
{
    for (const Ref<Object>& peel : p_Patches) {
        peel->add<Box>();
        m_Patches.push_back({peel, peel->children()});
    }
    const auto guide = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_ZIGZAG));
    guide->Line3D(object->worldPosition() + LINE_ZGZG_POS);

    bool isRubbing = false;
    co_await playerTo([&] {
        const bool wasRubbing = std::exchange(isRubbing, ktInput::IsTpDat(0));
        if (isRubbing != wasRubbing) guide->Change(isRubbing ? INST_OUT : INST_OUT_IN_WAIT);
        alongFinger([this] {
            for (Patch& patch : m_Patches) rub(patch);
        });
        return GetCommandEndRatio() == 1;
    });
    guide->Release();
}

void scr014_Peel::rub(Patch& patch)
{
    const bool isTouched = ktCommon::chkTPcell_Camera(patch.peel, m_Kitchen.camera);
    const bool slidOnto  = isTouched && !patch.isTouched && !ktInput::IsTpDatJust();
    patch.isTouched      = isTouched;
    if (!slidOnto || patch.strips.empty()) return;

    const vec2 finger  = ktInput::GetTpDat().m_vec3Touch;
    const auto nearest = std::ranges::min_element(patch.strips, {}, [finger](const Ref<Object>& strip) {
        return glm::distance(vec2(ktModel_Matrix::Get_ScreenTranse(strip, true)), finger);
    });
    throwCurl((*nearest)->worldPosition());
    destroy(*nearest);
    patch.strips.erase(nearest);
    SoundManager::playSEone(SE_PEEL);
}

void scr014_Peel::throwCurl(vec3 place) const
{
    constexpr float CURL_SIZE = 0.6f;

    const Ref<Object> curl = copy(RES_CURL, object);
    curl->setWorldPosition(place);
    curl->angles = {0, randomFloat(0, 360), 0};
    curl->scale  = vec3(CURL_SIZE);

    const vec3 way  = glm::normalize(vec3(randomFloat(-1, 1), 0, randomFloat(-1, 1)) + vec3(0, 0, 0.01f));
    const auto body = curl->add<Body>();
    body->drag      = PEEL_RIG_DRAG;
    body->velocity  = way * PEEL_FORCE_WIDTH + vec3(0, PEEL_FORCE_HEIGHT, 0);
    body->spin      = way * 9.f;
    task_CellFade::EntryTask_Kill(curl, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, PEEL_MOVE_FRAME, 1, 1, 0, true, true);
}
