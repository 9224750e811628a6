#include "game/MG/MG001/MG001_Nikujiru.hpp"
#include "game/tasks/Counting.hpp"
#include <algorithm>
#include <glm/geometric.hpp>

CONTENT(MG001_Nikujiru, c_fMoveLenMax);

Ref<MG001_Nikujiru> MG001_Nikujiru::Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, Ref<Object> in_objHumburg)
{
    const auto juice          = copy(in_res, in_objParent, in_vec3Pos)->need<MG001_Nikujiru>();
    juice->m_objLinkedHumburg = in_objHumburg;
    return juice;
}

void MG001_Nikujiru::frame()
{
    countTo(m_fAppCounter, c_fAppFrame);
    countRound(m_fScaleCounter, c_fScaleCntMax);
    const float width = progress(m_fAppCounter, c_fAppFrame) + c_fScaleAdd * fullWave(m_fScaleCounter / c_fScaleCntMax);
    object->scale     = {width, 1, width};

    const vec3 from = object->position - m_vec3DefaultPosition, to = m_objLinkedHumburg->position;
    vec2       away(std::clamp(to.x, from.x - c_fMoveSpd, from.x + c_fMoveSpd), std::clamp(to.z, from.z - c_fMoveSpd, from.z + c_fMoveSpd));
    if (glm::length(away) > c_fMoveLenMax) away = glm::normalize(away) * c_fMoveLenMax;
    object->position = m_vec3DefaultPosition + vec3(away.x, 0, away.y);
}
