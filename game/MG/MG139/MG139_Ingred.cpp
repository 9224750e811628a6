/*
 * Shapes batter as a ring of petals, each stretched outward on its own, and turns its flaps over.
 * Entry() makes it hidden, start() lays the petals round as short pools, SetSpreadLevel()
 * lengthens those within an arc, and SetCollapse() folds a flap.
 */
#include "game/MG/MG139/MG139_Ingred.hpp"
#include "engine/content/Filled.hpp"
#include "game/MG/Common/FoodScorch.hpp"
#include "game/core/ktSysDef.hpp"
#include <algorithm>
#include <cmath>

CONTENT(MG139_Ingred, m_objLinkedPetal, filled(m_objLinkedLooks, 4), m_objLinkedFlaps, m_objLinkedBakedOn);

Ref<MG139_Ingred> MG139_Ingred::Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, int picture)
{
    const auto ingred = copy(in_res, in_objParent, in_vec3Pos)->need<MG139_Ingred>();
    // With 3 pictures and number 1, for example, pieces 1, 4 and 7 of the list would stay on.
    for (int i = 0; i < std::ssize(ingred->m_objLinkedBakedOn); ++i) ingred->m_objLinkedBakedOn[i]->setActive(i % PICTURES == picture);
    ingred->show(BATTER);
    ingred->object->setActive(false);    // until it is poured
    return ingred;
}

void MG139_Ingred::show(eLook look)
{
    for (const Ref<Object>& other : m_objLinkedLooks) other->setActive(false);
    m_objLinkedLooks[look]->setActive(true);
}

void MG139_Ingred::SetProcScorch()
{
    constexpr vec4 CHARRED{0.34f, 0.27f, 0.34f, 1};

    showLook(object, {vec4(1), CHARRED}, 1);
}

// ---- Spreading

void MG139_Ingred::start()
{
    for (int i = 0; i < PETALS; ++i) {
        const Ref<Object> petal = i == 0 ? m_objLinkedPetal : copy(m_objLinkedPetal, m_objLinkedPetal->parent());
        petal->angles.y         = ktSysDef::KT_ROT_ONE * float(i) / PETALS;
        stretch(petal, POOL);
        m_objPetals.push_back(petal);
    }
}

void MG139_Ingred::stretch(const Ref<Object>& petal, float length) { petal->scale = {glm::mix(0.7f, 1.f, length), 1, length}; }

void MG139_Ingred::SetSpreadLevel(float heading, float turn, float share)
{
    const float reach = std::abs(turn) / 2 + ktSysDef::KT_ROT_ONE / PETALS;
    for (const Ref<Object>& petal : m_objPetals) {
        // The arc's middle lies half the turn back from the heading. The remainder takes the short
        // way round: with 360 to a turn, 350 and 10 are 20 apart.
        const float beside = std::abs(std::remainder(petal->angles.y - (heading - turn / 2), ktSysDef::KT_ROT_ONE));
        // The larger length wins, so a petal is not drawn back by a smaller share. A share of 0.5
        // brings it 0.75 of the way from the pool, and from about 0.71 it is full.
        if (beside < reach) stretch(petal, std::max(petal->scale.z, glm::mix(POOL, 1.f, std::min(share * 1.2f + 0.15f, 1.f))));
    }
}

// ---- Folding

void MG139_Ingred::SetCollapse(int flap, float share) { m_objLinkedFlaps[flap]->angles.x = -168 * share; }
